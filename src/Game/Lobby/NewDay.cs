using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Loads the lobby again on a new day when the game was left open, as soon as the player is back at its window:
/// the day's gift, its boxes and new events wait there. The same when the clock was set back, since the lobby counts every time from its last reply.</summary>
public sealed class NewDay : Component, ILobbyPart
{
    static readonly TimeSpan smallCorrection = TimeSpan.FromMinutes(1);

    Routine? waiting;
    bool isAway;
    DateTime loaded;

    DateTime Now => World.Time.UtcNow.LocalDateTime;

    void ILobbyPart.Received(Protocol.ToC_lounge reply) => loaded = Now;

    void ILobbyPart.Opened() => this.Restart(ref waiting, ReloadTomorrow(loaded));

    protected override void OnCreated() => World.Input.FocusChanged += Follow;

    protected override void OnDestroyed() => World.Input.FocusChanged -= Follow;

    void Follow(bool focused) => isAway = !focused;

    IEnumerator<Wait> ReloadTomorrow(DateTime loaded)
    {
        yield return Wait.Until(() => (Now.Date != loaded.Date || Now < loaded - smallCorrection) && !isAway && LobbyPopups.IsPlayerBack && PopupManager.instance.guardCount == 0 && !GuidedTour.IsOn);
        EpisodeManager.Find<PanelEpisode>()?.Init(GlobalDataManager.UserData.focusEpisode, bridge: true);
    }
}
