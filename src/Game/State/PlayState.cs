using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>All that belongs to one play, from its start popup to its end. Each start begins a new one, so nothing is left of the play before.</summary>
public sealed class PlayState
{
    public INGAME_EVENT_TYPE ingameEventType;
    /// <summary>Contests against the clock have types of their own.</summary>
    public STAGETYPE stageType = STAGETYPE.NORMAL;
    public bool isTestMode;

    // What the player has reached in the stage
    public StageData? curStageData;
    /// <summary>Null where nobody remembers it.</summary>
    public int? bestScore;
    /// <summary>Tickets in the mailbox that clear it.</summary>
    public int clearTicketInGiftbox;

    // What friends teach in it
    public List<int> type2Tutorials = [];
    public int missionCount;

    /// <summary>Boosters and items that the stage offers. A play that begins without a start popup has those of the one before.</summary>
    public List<ItemInfoPopup> list_Item = [];
    /// <summary>The server chose the stage, for the special quest.</summary>
    public bool isGameStartFromSpecialQuest;

    // Boosters chosen for it; the stage uses them up when it begins
    public bool plus3, boosterDoubleBlk, swap, superBomb, addtime, scoreUp, feverCharge, bsCombo;
    /// <summary>Double blocks that came, and turns in which pieces may be swapped.</summary>
    public int boosterDoubleBlk_Count, swap_Count = 3;

    // Continues
    public int continueCount, maxContinueCount;
    /// <summary>None is left: the next failure ends the play.</summary>
    public bool b_ForceFail;
    public long adContinueCoolTime, adContinueStartTime;
    /// <summary>Seconds of the gift for a comeback, which pays a continue. The first one uses up what this play has of it.</summary>
    public long freeContinueBuffTime;
    public bool cbuIsFreeContinue;

    // Brought by the reply to its start
    public int inChurrosEvent = -1;
    public int skillFailCount;
    public int beforeGameStartMyCoin;

    // Brought by the reply to its end: what the event has of the player now
    public int totalFizzoGunCount, totalLikeCount;

    public static PlayState Now => World.Current.State<PlayState>();

    /// <summary>Begins a new play, and a new run of stages.</summary>
    /// <param name="firstOfRun">The stage with which a run begins; null for a play of a single one.</param>
    public static PlayState Begin(INGAME_EVENT_TYPE eventType, WaveStage? firstOfRun = null)
    {
        var items = Now.list_Item;
        End();
        (RunState.Now.waveStage, RunState.Now.waveStageCount) = (firstOfRun, firstOfRun?.stage_count ?? -1);
        (Now.ingameEventType, Now.list_Item) = (eventType, items);
        return Now;
    }

    /// <summary>The record of the stage with this index, when it is the one that is entered.</summary>
    public StageData? GetStageData(int stageIndex) => curStageData?.stage == stageIndex + 1 ? curStageData : null;

    /// <summary>The player is back in the lobby, where nothing is played.</summary>
    public static void End()
    {
        World.Current.DropState<PlayState>();
        World.Current.DropState<RunState>();
        GlobalDataManager.ClearQuestEventData();
    }
}
