using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells a player for the first time of an event that has begun: its picture, a friend, the time left, and OK.</summary>
public abstract class Invitation : Popup
{
    public ZNLabel txt_Time;

    Action? read;

    /// <param name="seconds">How long the event still runs.</param>
    /// <param name="then">Runs when the player has read it, also when the event ended meanwhile.</param>
    protected void Show(long seconds, Action then)
    {
        read = then;
        txt_Time.CountDown(seconds, over: Clicked_Close);
    }

    public void onPopupClose(bool byBackKey)
    {
        var then = read;
        read = null;
        then?.Invoke();
    }
}
