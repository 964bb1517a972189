using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Reaches the panels of the lobby from anywhere. While another scene runs there are none, and nothing happens.</summary>
public static class EpisodeManager
{
    static MenuBadges? Badges => Find<MenuBadges>();

    /// <summary>The banner of good news.</summary>
    public static PushBoard? pushBoard => World.Current.State<Place>().PushBoard is { } board && board.Alive() ? board : null;

    /// <summary>Called by the lobby's main panel when its scene starts.</summary>
    public static void InitEpisodeManager(SceneObject lobby)
    {
        World.Current.State<Place>().Lobby = lobby;
        PopupManager.instance.initPopupManager();
        World.Current.State<Place>().PushBoard = PushBoard.Create();
        // Rooms play the same sounds, if they opened.
        if (SceneManager.instance.prevSceneName != "Room" || !SoundManager.instance.ContainBGM("bgm_lobby"))
            SoundManager.instance.importingEpisodeSound();
    }

    /// <summary>The lobby's panel of this class, hidden or not.</summary>
    public static T? Find<T>() where T : Component => World.Current.State<Place>().Lobby is { Destroyed: false } lobby ? lobby.GetBelow<T>() : null;

    public static void SetMailBoxBadge() => Badges?.SetMailBoxBadge();

    public static void SetMailBoxSpecialAnim(int specialCount) => Badges?.SetMailBoxSpecialAnim(specialCount > 0);

    public static void SetCharacterBadge(bool newFlag) => Badges?.SetCharacterBadge(newFlag);

    public static void SetQuestBadge(bool newFlag, bool specialTag) => Badges?.SetQuestBadge(newFlag, specialTag);

    public static void SetShopBadge(ShopBadge shop) => Badges?.SetShopBadge(shop);

    public static void SetCharacterPotionBadge() => Badges?.SetCharacterPotionBadge();

    public static void SetGachaCountBadge() => Badges?.SetGachaCountBadge();

    /// <summary>Lets the stamp book glow until the player looks into it.</summary>
    /// <param name="completeFlag">Above 0 when a reward of it waits; anything else leaves it as it is.</param>
    public static void SetStempComplete(int completeFlag)
    {
        if (completeFlag <= 0 || StampsEvent.Record.Now is not { } book)
            return;
        book.completeFlag = completeFlag;
        Find<StampsButton>()?.showStampRewardEffect(completeFlag);
    }

    sealed class Place
    {
        public SceneObject? Lobby { get; set; }

        public PushBoard? PushBoard { get; set; }
    }
}
