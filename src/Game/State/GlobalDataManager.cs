using System.Runtime.CompilerServices;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The player's account, and by its old names all that screens hand to one another. What belongs to a play, a run of stages or an event
/// lies in a class of its own and ends with it: <see cref="PlayState"/>, <see cref="RunState"/>, those in the folders of the events.</summary>
public static class GlobalDataManager
{
    public static UserData UserData => World.Current.State<UserData>();

    public static QuestEventData QuestEventData => World.Current.State<QuestEventData>();

    // Account and navigation
    public static ref bool isTestMode => ref PlayState.Now.isTestMode;
    /// <summary>0 until the first character is chosen.</summary>
    public static ref int prologFlag => ref Value(0);
    /// <summary>The tutorial to play next; empty for none.</summary>
    public static ref string tutorialPlayKey => ref Value("");
    public static ref string curSetId => ref Value("");
    /// <summary>The scene that is being loaded.</summary>
    public static ref string loadSceneName => ref Value("");
    public static ref bool clearFromFinale => ref Value(false);
    public static ref CharacterTableType charTabType => ref Value(CharacterTableType.MyBuddy);

    // The stage that is entered
    public static ref string episodeFilename => ref Value("Episode_JUN");
    /// <summary>The stage's number inside the episode file.</summary>
    public static ref int mapIndex => ref Value(4);
    public static ref int maxStageCount => ref Value(0);
    public static ref int maxEpisodeCount => ref Value(0);
    public static ref int mapType => ref Value(-1);
    public static ref StageData? curStageData => ref PlayState.Now.curStageData;
    public static ref int bestScore => ref PlayState.Now.bestScore;
    public static ref int clearTicketInGiftbox => ref PlayState.Now.clearTicketInGiftbox;
    public static ref int beforeGameStartMyCoin => ref PlayState.Now.beforeGameStartMyCoin;
    public static ref INGAME_EVENT_TYPE ingameEventType => ref PlayState.Now.ingameEventType;

    // Boosters chosen for it
    public static ref bool plus3 => ref PlayState.Now.plus3;
    public static ref bool boosterDoubleBlk => ref PlayState.Now.boosterDoubleBlk;
    public static ref int boosterDoubleBlk_Count => ref PlayState.Now.boosterDoubleBlk_Count;
    public static ref bool swap => ref PlayState.Now.swap;
    public static ref int swap_Count => ref PlayState.Now.swap_Count;
    public static ref bool superBomb => ref PlayState.Now.superBomb;
    public static ref bool addtime => ref PlayState.Now.addtime;
    public static ref bool scoreUp => ref PlayState.Now.scoreUp;
    public static ref bool feverCharge => ref PlayState.Now.feverCharge;
    public static ref bool bsCombo => ref PlayState.Now.bsCombo;

    // The play under way
    public static ref int continueCount => ref PlayState.Now.continueCount;
    public static ref int maxContinueCount => ref PlayState.Now.maxContinueCount;
    public static ref bool b_ForceFail => ref PlayState.Now.b_ForceFail;
    public static ref int skillFailCount => ref PlayState.Now.skillFailCount;
    /// <summary>The mystery box event runs: its key boxes may appear.</summary>
    public static ref bool keyBlockGen => ref Value(false);
    public static ref int keyBoxGrade => ref Value(0);
    public static ref int inChurrosEvent => ref PlayState.Now.inChurrosEvent;
    public static ref long adContinueCoolTime => ref PlayState.Now.adContinueCoolTime;
    public static ref long adContinueStartTime => ref PlayState.Now.adContinueStartTime;
    /// <summary>Buffs for players who came back after a long time. They last for several plays, and only some starts tell of them.</summary>
    public static ref long cbuTurnBuffTime => ref Value(0L);
    public static ref long cbuContinueBuffTime => ref Value(0L);
    public static ref bool cbuIsFreeContinue => ref PlayState.Now.cbuIsFreeContinue;

    // Rooms
    public static ref int roomEditId => ref Value(0);
    public static ref string roomBuyAreaId => ref Value("");
    public static ref string roomBuyDecoCode => ref Value("");
    public static ref List<RoomData>? roomList => ref Value<List<RoomData>?>(null);

    // Wave events
    public static ref WaveStage? waveStage => ref RunState.Now.waveStage;
    public static ref int waveStageCount => ref RunState.Now.waveStageCount;
    public static ref int waveAvailableHeartCount => ref RunState.Now.waveAvailableHeartCount;
    public static ref int waveInfinityHeartCount => ref WaveState.Now.waveInfinityHeartCount;
    public static ref int waveInfinityHeartMax => ref WaveState.Now.waveInfinityHeartMax;
    public static ref int waveAllCoin => ref RunState.Now.waveAllCoin;
    public static ref int waveMysteryBox => ref RunState.Now.waveMysteryBox;
    public static ref string waveCharType => ref WaveState.Now.waveCharType;
    public static ref Wave2StageInfo? wave2StageInfo => ref JigsawState.Now.wave2StageInfo;
    public static ref bool wave2IsAllClear => ref JigsawState.Now.wave2IsAllClear;
    public static ref int wave2ClearWaveOrder => ref JigsawState.Now.wave2ClearWaveOrder;
    public static ref int wave2PrevClearWaveOrder => ref JigsawState.Now.wave2PrevClearWaveOrder;
    public static ref int wave2IngameTurnCount => ref RunState.Now.carriedTurns;
    public static ref int waveDecoOrder => ref MakeoverState.Now.waveDecoOrder;
    public static ref int waveDecoIngameTurnCount => ref RunState.Now.carriedTurns;
    public static ref int waveDecoIngamePlusTurnCount => ref MakeoverState.Now.waveDecoIngamePlusTurnCount;
    public static ref float waveDecoIngameActivePoint => ref MakeoverState.Now.waveDecoIngameActivePoint;
    public static ref float waveDecoIngameTotalPoint => ref RunState.Now.waveDecoIngameTotalPoint;
    public static ref string m_wedCollectionSlot1 => ref MakeoverState.Now.m_wedCollectionSlot1;
    public static ref string m_wedCollectionSlot2 => ref MakeoverState.Now.m_wedCollectionSlot2;

    // Gun, hideout, cheer-up, team battle and challenges
    public static ref int totalFizzoGunCount => ref PlayState.Now.totalFizzoGunCount;
    public static ref int cur_AzitDay => ref HideoutState.Now.cur_AzitDay;
    public static ref int totalLikeCount => ref PlayState.Now.totalLikeCount;
    public static ref AzitStage? curAzitStage => ref HideoutState.Now.curAzitStage;
    public static ref string m_cheerUpTutoGroup => ref CheerUpState.Now.m_cheerUpTutoGroup;
    public static ref string m_cheerUpEventCode => ref CheerUpState.Now.m_cheerUpEventCode;
    public static ref string m_cheerLeaderType => ref CheerUpState.Now.m_cheerLeaderType;
    public static ref int m_cheerUpCurRound => ref CheerUpState.Now.m_cheerUpCurRound;
    public static ref int m_cheerUpLastScore => ref CheerUpState.Now.m_cheerUpLastScore;
    public static ref int m_cheerUpBestScore => ref CheerUpState.Now.m_cheerUpBestScore;
    public static ref int m_cheerUpMaskCount => ref CheerUpState.Now.m_cheerUpMaskCount;
    public static ref int m_cheerUpCurRival => ref CheerUpState.Now.m_cheerUpCurRival;
    public static ref List<CheerUpRoundChar>? m_cheerUpRoundCharList => ref CheerUpState.Now.m_cheerUpRoundCharList;
    public static ref int znChallengeCurPoint => ref BrandChallengeState.Now.znChallengeCurPoint;
    public static ref ZNCStage? znChallengeStageInfo => ref BrandChallengeState.Now.znChallengeStageInfo;
    public static ref int eventTplId => ref RankedChallengeState.Now.eventTplId;
    public static ref ToC_challengescene? challengeResponse => ref RankedChallengeState.Now.challengeResponse;
    public static ref ToC_challengescene? prevResponse => ref RankedChallengeState.Now.prevResponse;
    public static ref ToC_challengepopup? challengePopup => ref RankedChallengeState.Now.challengePopup;
    public static string tbEventCode => UIManager.instance.teamBattleData?.eventCode ?? "";

    // Left by a play for the lobby, which uses them up: the events that it goes on with, and a friend who has joined
    public static ref bool b_waveOpenPopup => ref Value(false);
    public static ref bool b_waveDecoOpenPopup => ref Value(false);
    public static ref bool b_fizzoGunOpenPopup => ref Value(false);
    public static ref bool b_miniGameOpenPopup => ref Value(false);
    public static ref CharacterData? waveFinishReward => ref Value<CharacterData?>(null);

    /// <summary>Takes over what a reply tells about the player's possessions.</summary>
    public static void processBaseData(ToC_UBase reply) => CommonUserFields.Apply(reply);

    /// <summary>Another player has logged in: nothing of the last one is left. What belongs to the device stays, and so does the kind of the login.</summary>
    internal static void ForgetPlayer()
    {
        PlayState.End();
        GameEvents.Current.Forget(ended: false);
        var world = World.Current;
        world.DropState<UserData>();
        world.DropState<QuestEventData>();
        world.DropState<Slots>();
        world.DropState<RankedChallengeState>();
        TutorialManager.Forget();
        Notificator.Renew();
        var login = UIManager.instance.loginType;
        UIManager.Renew().loginType = login;
        Purchaser.peekInstance?.ResetInitialize();
    }

    /// <summary>Forgets possessions and progress, which the next lobby tells anew. The player stays the same, and so does what waits to be shown.</summary>
    public static void ClearUserData()
    {
        UserData.Clear();
        var lobby = UIManager.instance;
        lobby.nextStageOpenFlag = 0;
        lobby.lastOpenStageIndex = 0;
        lobby.lastClearStageIndex = -1;
        clearFromFinale = false;
        lobby.b_EnterEpisodeFromInGame = false;
        b_waveOpenPopup = b_waveDecoOpenPopup = b_fizzoGunOpenPopup = b_miniGameOpenPopup = false;
        lobby.list_SellCoolTime.Clear();
        Purchaser.peekInstance?.ResetInitialize();
    }

    public static void ClearQuestEventData() => QuestEventData.Clear();

    /// <summary>The value of this name in the running world; it begins with the given one.</summary>
    static ref T Value<T>(T first, [CallerMemberName] string name = "")
    {
        var slots = World.Current.State<Slots>();
        if (!slots.TryGetValue(name, out var slot))
            slots[name] = slot = new Slot<T>(first);
        return ref ((Slot<T>)slot).Value;
    }

    sealed class Slots : Dictionary<string, object>;

    sealed class Slot<T>(T first)
    {
        public T Value = first;
    }
}
