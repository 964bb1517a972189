using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Loads the lobby again on a new day when the game was left open: the day's gift, its boxes and new events wait there.</summary>
public sealed class NewDay : Component, ILobbyPart
{
    Routine? waiting;

    DateTime Today => World.Time.UtcNow.LocalDateTime.Date;

    void ILobbyPart.Opened() => this.Restart(ref waiting, ReloadTomorrow(Today));

    IEnumerator<Wait> ReloadTomorrow(DateTime today)
    {
        yield return Wait.Until(() => Today != today && LobbyPopups.IsPlayerBack && PopupManager.instance.guardCount == 0 && !GuidedTour.IsOn);
        EpisodeManager.Find<PanelEpisode>()?.Init(GlobalDataManager.UserData.focusEpisode, bridge: true);
    }
}
