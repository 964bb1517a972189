using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What happens after each reply, until the lobby is the player's: messages, a character that was won, and all popups that wait.</summary>
public sealed class LobbyStart : Component
{
    /// <summary>The store may take this long behind the loading screen; its prices come later then.</summary>
    const float LongestStoreWaitSeconds = 5;

    Routine? running;

    LobbyPopups popups => this.Get<LobbyPopups>()!;

    /// <summary>Begins anew when it is under way.</summary>
    public void Begin()
    {
        popups.HoldLobby();
        this.Restart(ref running, waitForInit());
    }

    IEnumerator<Wait> waitForInit()
    {
        var end = World.Time.RealNow + LongestStoreWaitSeconds;
        yield return Wait.Until(() => Purchaser.instance.m_IsInitialized || World.Time.RealNow >= end);
        yield return Wait.EndOfFrame;
        SceneManager.instance.closeLoadingPopup();
        // Nothing may cover what has just come and was paid for.
        if (!LobbyPopups.IsPlayerBack)
            yield return Wait.Until(static () => LobbyPopups.IsPlayerBack);
        yield return Wait.Run(StoryCut.ShowLastStoryCut(World));
        PopupManager.instance.showTopPanel(true);
        yield return Wait.Run(MassMessages.ShowMassMessage(until: () => popups.IsLate));
        yield return Wait.Run(ShowWaveCharReward());
        // Offers and news can wait until a new player knows the way.
        popups.SetEpisodePopupState(popups.Play.IsFinale || GuidedTour.IsOn ? EPISODEPOPUP_STATE.END : EPISODEPOPUP_STATE.FIRSTPACKAGE);
    }

    /// <summary>The character that a finished wave event gave.</summary>
    IEnumerator<Wait> ShowWaveCharReward()
    {
        if (popups.Play.Friend is not { } character)
            yield break;
        popups.Play.Friend = null;
        yield return Wait.Over(seen => PopupGacha.Welcome(character, seen));
    }
}
