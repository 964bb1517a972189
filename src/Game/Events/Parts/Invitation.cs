namespace Zuno.Game;

/// <summary>Tells a player for the first time of an event that has begun: its picture, a friend, the time left, and OK.</summary>
public abstract class Invitation : Popup
{
    public ZNLabel txt_Time;

    Action? read;

    /// <param name="seconds">How long the event still runs; null when that doesn't show.</param>
    /// <param name="then">Runs when the player has read it, also when the event ended meanwhile.</param>
    /// <param name="waits">Only OK closes it, not the end of the event.</param>
    protected void Show(long? seconds, Action then, bool waits = false)
    {
        read = then;
        if (waits)
            HoldBackKey();
        if (seconds is { } left)
            txt_Time.CountDown(left, over: waits ? null : Clicked_Close);
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref read)?.Invoke();
}
