using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How events greet the player in the lobby, and how they open.</summary>
public static class EventGreeting
{
    /// <summary>New players are invited, when it is the event's turn; those who come from a play of it go on there.</summary>
    public static void InviteOrReturn(GameEvent row, EventVisit visit)
    {
        if (row.IsNew() ? Invitations.Take(row) : visit.Play != null)
            Enter(row, visit);
        else
            visit.Closed?.Invoke(false);
    }

    /// <summary>Leads to the event. Who is new reads first what it is about.</summary>
    public static void Enter(GameEvent row, EventVisit visit)
    {
        if (row.Invite == null || !row.IsNew())
        {
            row.Enter!(visit);
            return;
        }
        visit.Opened?.Invoke();
        row.Invite(joins =>
        {
            if (joins)
                row.Enter!(visit);
            else
                visit.Closed?.Invoke(false);
        });
    }

    /// <summary>Asks the server for the event's screen and opens it.</summary>
    /// <param name="open">Opens it with the reply, and tells the visit when it has closed. Without that, the lobby shows nothing more by itself.</param>
    public static Action<EventVisit> Ask<TReply>(Func<ToS_Base> request, Action<TReply, EventVisit> open) where TReply : ToC_Base => visit =>
        Asking.AskInScene<TReply>(request(), reply =>
        {
            visit.Opened?.Invoke();
            open(reply, visit);
        }, onFailure: () => visit.Closed?.Invoke(false));

    /// <summary>Changes to the event's own scene. Whoever comes from a play to the lobby was there already, or couldn't get there.</summary>
    public static Action<EventVisit> GoTo(string scene) => visit =>
    {
        if (visit.Play != null)
        {
            visit.Closed?.Invoke(false);
            return;
        }
        visit.Closed?.Invoke(true);
        SceneManager.instance.ChangeScene(scene);
    };
}
