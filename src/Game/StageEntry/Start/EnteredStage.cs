using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Makes a stage of the map the one that is entered, and takes that back when the player doesn't play it.</summary>
sealed class EnteredStage
{
    (int Stage, int Episode)? before;

    static UserData User => GlobalDataManager.UserData;

    static UIManager Lobby => UIManager.instance;

    public void Take(ToC_stageinfo reply, bool isNotFocusEpisode)
    {
        before = (User.userCurStage, User.userCurEpisode);
        User.userCharCode = reply.curCharCode;
        User.slotCharDataListForStartPacket = reply.slotCharacters;
        User.userCurEpisode = reply.episode - 1;
        User.userCurStage = reply.stage - 1;
        var isSpecialQuest = Lobby.isGameStartFromSpecialQuest;
        PlayState.Now.inChurrosEvent = isSpecialQuest ? 0 : reply.inChurrosEvent;
        PlayState.Now.clearTicketInGiftbox = User.userCurStage == User.userMaxStage && reply.star == 0 ? reply.clearTicketInGiftbox : 0;
        PlayState.Now.bestScore = reply.score;
        PlayState.Now.curStageData = new() { stage = User.userCurStage + 1, star = reply.star };
        TutorialManager.type2Tutorials = reply.tutorial ?? [];
        Lobby.stageType = !isSpecialQuest && Enum.TryParse<STAGETYPE>(reply.stageType, ignoreCase: true, out var type) ? type : STAGETYPE.NORMAL;
        Lobby.list_Item = reply.items ?? [];
        Lobby.isHeartInGiftbox = reply.heartInGiftbox > 0;
        Lobby.isNotFocusEpisode = isNotFocusEpisode;
        Lobby.stageDataFromNotFocusEpisode = isNotFocusEpisode ? new() { stage = reply.stage, star = reply.star } : null;
    }

    /// <summary>A stage that stands on no map.</summary>
    public void TakeOfEvent(List<ItemInfoPopup>? items)
    {
        before = (User.userCurStage, User.userCurEpisode);
        PlayState.Now.inChurrosEvent = 0;
        Lobby.stageType = STAGETYPE.NORMAL;
        Lobby.list_Item = [.. items ?? []];
    }

    public void GiveBack()
    {
        Lobby.isGameStartFromSpecialQuest = Lobby.isNotFocusEpisode = false;
        Lobby.stageDataFromNotFocusEpisode = null;
        // The start popups of contests take no stage at all.
        if (before is { } stage)
            (User.userCurStage, User.userCurEpisode) = stage;
        before = null;
    }
}
