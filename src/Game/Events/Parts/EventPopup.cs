using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>A popup from which the stages of an event are started. The lobby goes on with its greetings when it closes.</summary>
public abstract class EventPopup : Popup
{
    Action<bool>? closed;

    /// <summary>The player has gone on to a stage from here.</summary>
    protected bool isClickStart { get; set; }

    public override void Clicked_Close()
    {
        PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.NONE;
        base.Clicked_Close();
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke(isClickStart);

    /// <param name="closed">Runs once when it has closed: with true when the player has gone on to a stage.</param>
    protected void Begin(Action<bool>? closed) => (this.closed, isClickStart) = (closed, false);
}
