using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Something won flies from the middle of the lobby to the button of its event.</summary>
/// <param name="Button">The name of the event's button.</param>
public sealed record EventFlight(BundlePath Atlas, string Sprite, int Count, string Button)
{
    public Vector2 From => Vector2.Zero;

    public Vector2 To => World.Current.FindActive(Button)?.Find("Event_ing/IMG_Icon")?.WorldPosition ?? Vector2.Zero;

    public static void Start(EventFlight flight, Action landed)
    {
        if (LobbyScreens.Current.Has("PopupFlyingObject"))
            LobbyScreens.Current.Open("PopupFlyingObject", flight, _ => landed());
        else
            landed();
    }
}
