using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Buttons of events at a side of the lobby. Those that don't run take no place.</summary>
public abstract class EventColumn : Component, ILobbyPart
{
    /// <summary>Between the middles of two buttons.</summary>
    protected const float Distance = 125;

    public SceneObject obj_Btns;

    /// <summary>The buttons that show.</summary>
    protected int Count { get; private set; }

    public void Received(ToC_lounge reply)
    {
        foreach (var row in GameEvents.Current.All)
        {
            if (row.Sign is { } sign && obj_Btns.Find(sign.Button) is { } button)
                button.GetOrAdd<EventButton>().Show(row);
        }
        foreach (var special in obj_Btns.GetAllBelow<ISpecialEventButton>())
            special.Show(reply);
        SortRightBtn();
    }

    public virtual void Opened() { }

    /// <summary>Takes a button away that has nothing more to show. The others close up.</summary>
    public static void Remove(Component button)
    {
        button.Object.Active = false;
        button.Object.GetAbove<EventColumn>()?.SortRightBtn();
    }

    public virtual void SortRightBtn()
    {
        Count = 0;
        foreach (var button in obj_Btns.Children.Where(static button => button.Active).OrderByDescending(static button => button.Get<ISpecialEventButton>()?.IsReady == true))
            button.Position = new(0, -Distance * Count++);
    }

    /// <param name="key">The event's, such as "EV_WAVE".</param>
    public void Enter(string key)
    {
        if (GameEvents.Current.Find(key)?.Sign is { SeenPart: { } part } sign)
            obj_Btns.Find(sign.Button)?.Find(part)?.Active = false;
        GameEvents.Current.Enter(key);
    }
}
