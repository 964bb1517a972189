using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Loads the lobby again on a new day when the game was left open, as soon as the player is back at its window:
/// the day's gift, its boxes and new events wait there.</summary>
public sealed class NewDay : Component, ILobbyPart
{
    Routine? waiting;
    bool isAway;
    DateTime loaded;

    DateTime Today => World.Time.UtcNow.LocalDateTime.Date;

    void ILobbyPart.Received(Protocol.ToC_lounge reply) => loaded = Today;

    void ILobbyPart.Opened() => this.Restart(ref waiting, ReloadTomorrow(loaded));

    protected override void OnCreated() => World.Input.FocusChanged += Follow;

    protected override void OnDestroyed() => World.Input.FocusChanged -= Follow;

    void Follow(bool focused) => isAway = !focused;

    IEnumerator<Wait> ReloadTomorrow(DateTime today)
    {
        yield return Wait.Until(() => Today != today && !isAway && LobbyPopups.IsPlayerBack && PopupManager.instance.guardCount == 0 && !GuidedTour.IsOn);
        EpisodeManager.Find<PanelEpisode>()?.Init(GlobalDataManager.UserData.focusEpisode, bridge: true);
    }
}
