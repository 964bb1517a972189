namespace Zuno.Game;

/// <summary>Tells a player for the first time of an event that has begun. Whoever doesn't want to go there now finds it at its button.</summary>
public abstract class Invitation : Popup
{
    public ZNLabel txt_Time;

    Action<bool>? answered;
    bool joins;

    /// <param name="seconds">How long the event still runs; null when that doesn't show.</param>
    /// <param name="answered">Runs when it has closed, also when the event ended meanwhile: with true when the player wants to go there.</param>
    protected void Show(long? seconds, Action<bool> answered)
    {
        (this.answered, joins) = (answered, false);
        if (seconds is { } left)
            txt_Time.CountDown(left, over: Clicked_Close);
    }

    public void Clicked_Join()
    {
        joins = true;
        Close();
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref answered)?.Invoke(joins);
}
