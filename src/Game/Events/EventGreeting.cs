using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How events greet the player in the lobby, and how they open.</summary>
public static class EventGreeting
{
    /// <summary>New players are invited; those who come from a play of it go on there.</summary>
    public static void InviteOrReturn(GameEvent row, EventVisit visit)
    {
        var (isNew, returns) = (row.IsNew(UIManager.instance), row.TakeReturn());
        if (isNew && row.Invite != null)
            row.Invite(() => row.Enter!(visit));
        else if (returns || isNew)
            row.Enter!(visit with { Returns = returns });
        else
            visit.Closed?.Invoke(false);
    }

    /// <summary>Asks the server for the event's screen and opens it.</summary>
    /// <param name="open">Opens it with the reply, and calls back when it has closed: with true when the player goes on elsewhere. Without a call, the lobby shows nothing more by itself.</param>
    public static Action<EventVisit> Ask<TReply>(Func<ToS_Base> request, Action<TReply, Action<bool>?> open) where TReply : ToC_Base => visit =>
        NetworkManager.instance.sendPacket<TReply>(request(), reply =>
        {
            visit.Opened?.Invoke();
            open(reply, visit.Closed);
        }, visit.Failed);

    /// <summary>Changes to the event's own scene. What was cleared before has no meaning there.</summary>
    public static Action<EventVisit> GoTo(string scene) => visit =>
    {
        (UIManager.instance.nextStageOpenFlag, UIManager.instance.lastClearStageIndex) = (0, -1);
        visit.Closed?.Invoke(true);
        SceneManager.instance.ChangeScene(scene);
    };
}
