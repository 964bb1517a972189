using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Makes a stage of the map the one that is entered, and takes that back when the player doesn't play it.</summary>
sealed class EnteredStage
{
    (int Stage, int Episode)? before;

    static UserData User => GlobalDataManager.UserData;

    public void Take(ToC_stageinfo reply)
    {
        before = (User.userCurStage, User.userCurEpisode);
        User.userCharCode = reply.curCharCode;
        User.slotCharDataListForStartPacket = reply.slotCharacters;
        User.userCurEpisode = reply.episode - 1;
        User.userCurStage = reply.stage - 1;
        var play = PlayState.Now;
        var isSpecialQuest = play.isGameStartFromSpecialQuest;
        play.inChurrosEvent = isSpecialQuest ? 0 : reply.inChurrosEvent;
        play.clearTicketInGiftbox = User.userCurStage == User.userMaxStage && reply.star == 0 ? reply.clearTicketInGiftbox : 0;
        play.bestScore = reply.score;
        play.curStageData = new() { stage = User.userCurStage + 1, star = reply.star };
        TutorialManager.type2Tutorials = reply.tutorial ?? [];
        play.stageType = !isSpecialQuest && Enum.TryParse<STAGETYPE>(reply.stageType, ignoreCase: true, out var type) ? type : STAGETYPE.NORMAL;
        play.list_Item = reply.items ?? [];
        UIManager.instance.heartCountInGiftBox = reply.heartInGiftbox;
    }

    /// <summary>A stage that stands on no map.</summary>
    public void TakeOfEvent(List<ItemInfoPopup>? items)
    {
        before = (User.userCurStage, User.userCurEpisode);
        PlayState.Now.inChurrosEvent = 0;
        PlayState.Now.list_Item = [.. items ?? []];
    }

    public void GiveBack()
    {
        // The start popups of contests take no stage at all.
        if (before is { } stage)
            (User.userCurStage, User.userCurEpisode) = stage;
        before = null;
    }
}
