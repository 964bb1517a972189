using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Something won flies from the middle of the lobby to the button of its event.</summary>
/// <param name="Button">The name of the event's button.</param>
public sealed record EventFlight(BundlePath Atlas, string Sprite, int Count, string Button)
{
    /// <summary>The middle of the screen when the button isn't there.</summary>
    public Vector2 To => World.Current.FindActive(Button)?.Find("Event_ing/IMG_Icon")?.WorldPosition ?? Vector2.Zero;

    public static void Start(EventFlight flight, Action landed)
    {
        World.Current.FindActive<PanelUIEventBtns>()?.Reveal(flight.Button);
        PopupManager.instance.Open<PopupFlyingObject>().Init(flight, landed);
    }
}
