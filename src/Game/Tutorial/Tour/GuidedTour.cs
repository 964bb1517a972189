using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>How far a new player has come in the guided tour. Its steps are the rows of "tutorial_data"; the server remembers the last one of each block.</summary>
static class GuidedTour
{
    const string First = "TUTO_PLAY_01", End = "TUTO_END";

    /// <summary>The clears of the first stages lead straight into the next one, until this stage is won.</summary>
    const int LastOfFirstWalk = 3;

    /// <summary>The buttons of the lobby's menu, and the steps that open them.</summary>
    static readonly (string Button, string Opening)[] menu =
        [("gacha", "TUTO_GACHA_OPEN"), ("character", "TUTO_CHARACTER_OPEN"), ("quest", "TUTO_QUEST_OPEN"), ("shop", "TUTO_SHOP_OPEN")];

    static string UnseenGift => GlobalDataManager.UserData.KeyOf("TourGift");

    static Preferences Preferences => World.Current.Services.Preferences;

    static ref string Key => ref GlobalDataManager.tutorialPlayKey;

    public static bool IsOn => Key != "";

    /// <summary>The present step; null when the tour is over.</summary>
    public static DBTutorialPlayData? Row => IsOn ? MasterData.instance.GetTutorialPlayData(Key) : null;

    public static TourStep Step => TourSteps.Of(Key);

    /// <summary>The stage that was just won leads on to the next one by itself.</summary>
    public static bool WalksOn => Key == First && GlobalDataManager.UserData.userCurStage + 1 < LastOfFirstWalk;

    /// <summary>The player has come to a scene. Whoever left the way, as after a lost stage, finds it again in the lobby.</summary>
    /// <returns>Whether the tour goes on here.</returns>
    public static bool Arrive(string scene)
    {
        if (IsOn && Step.LeadsTo == scene)
            GoOn();
        while (scene == TourStep.Lobby && !Step.StartsInLobby && Row is { } row)
            Key = RowAt(row.tutoindex - 1)?.tutokey ?? "";
        return IsOn && Step.Scene == scene;
    }

    /// <summary>A new login finds the tour behind its last report, or at a gift that the player hasn't seen: the server tells of it once more.</summary>
    public static void Resume(int reported)
    {
        var gift = Preferences.GetString(UnseenGift);
        Key = gift != "" ? gift : RowAt(reported + 1)?.exit_start ?? "";
    }

    /// <summary>A gift is on its way. Whoever ends the game before the step behind it is done sees it once more.</summary>
    public static void AwaitGift(DBTutorialPlayData row) => Preferences.SetString(UnseenGift, row.tutokey);

    /// <summary>The present step is done.</summary>
    public static void GoOn()
    {
        var done = Row;
        if (done?.rewardtype == "")
            Preferences.Delete(UnseenGift);
        Key = done == null ? "" : RowAt(done.tutoindex + 1)?.tutokey ?? "";
    }

    /// <summary>The last step of a block is reported, and may bring a gift.</summary>
    public static bool IsCheckpoint(DBTutorialPlayData row) => row.tutokey == End || RowAt(row.tutoindex + 1)?.exit_start != row.exit_start;

    /// <summary>Locks what the tour hasn't come to, and hides what would only lead astray until then.</summary>
    public static void TrimLobby()
    {
        if (EpisodeManager.Find<LobbyMenu>() is not { } lobby)
            return;
        foreach (var (button, opening) in menu)
            lobby.SetEnableBtn(button, IsPast(opening));
        if (!IsPast("TUTO_CHANGE_CHARACTER"))
            EpisodeManager.Find<PanelShortCut>()?.Object.Active = false;
        if (!IsPast("TUTO_QUEST_OPEN"))
            EpisodeManager.Find<PanelUIBottom>()?.obj_Deco.Hide();
    }

    static bool IsPast(string step) => Row is not { } row || row.tutoindex > MasterData.instance.GetTutorialPlayData(step)?.tutoindex;

    static DBTutorialPlayData? RowAt(int index) => MasterData.instance.tutorialPlayData.GetValueOrDefault(index);
}
