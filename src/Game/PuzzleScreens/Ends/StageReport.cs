using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tells the server how the play ended, once.</summary>
public sealed class StageReport : Component, IStagePart
{
    const int GivenUp = 1;
    const int LongestBonusSeconds = 60, LongestReportSeconds = 3;

    Stage stage = null!;
    bool isSent;

    /// <summary>The server knows how the play ended.</summary>
    public bool IsDone { get; private set; }

    public static StageReport Now => World.Current.FindActive<StageReport>()!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        World.Quit += ReportNow;
    }

    /// <summary>It is won, though its bonus isn't paid yet.</summary>
    public void StageCleared()
    {
        if (!PlayState.Now.isTestMode)
            UnreportedPlay.Keep(Fill(stopFlag: 0, isWon: true));
    }

    public void WavePointsKept(float points) => RunState.Now.waveDecoIngameTotalPoint = points;

    /// <summary>Reports the end of the play. A request that failed may be sent again; after a reply there is nothing more to tell.</summary>
    /// <param name="isGivenUp">Left or begun anew from the pause screen.</param>
    /// <param name="failed">The report didn't arrive, or went out before.</param>
    public void sendStageEnd(bool isGivenUp, Action<ToC_Base> done, Action failed)
    {
        if (isSent)
        {
            failed();
            return;
        }
        isSent = true;
        AfterPlay.Begin(isGivenUp ? "" : GameEvents.Current.KeyOf(StageMode.Now));
        var request = Fill(isGivenUp ? GivenUp : 0, stage.finish.IsWon);
        if (!isGivenUp && (stage.finish.IsWon || stage.start.IsTimed))
            request.requestId = UnreportedPlay.Keep(request);
        // What was bought during the play is no part of its reward.
        PlayState.Now.beforeGameStartMyCoin = GlobalDataManager.UserData.userCoin;
        NetworkManager.instance.sendPacket(request, reply =>
        {
            UnreportedPlay.Forget();
            TutorialManager.Reported((request as ToS_stageresult)?.tutorial);
            if (isGivenUp)
                stage.Clock.Stop();
            AddToRun();
            IsDone = true;
            done(reply);
            GlobalDataManager.ClearQuestEventData();
        }, () =>
        {
            isSent = false;
            failed();
        });
    }

    protected override void OnDestroyed() => World.Quit -= ReportNow;

    /// <summary>The window closes: what is won isn't lost. The rest of the bonus is paid at once, which leads to the report.</summary>
    void ReportNow()
    {
        if (!stage.ends.IsWinSure && stage.ends.endReason != EndReason.NoTime)
            return;
        stage.pausing.Release();
        if (!IsPaidSoon() && stage.start.IsTimed)
        {
            // More time is on offer: that is refused.
            stage.Clock.Start(stage.finish.processBonusTeamBattle());
            IsPaidSoon();
        }
        World.Background.Finish(TimeSpan.FromSeconds(LongestReportSeconds));
    }

    bool IsPaidSoon() => stage.Clock.JumpUntil(() => stage.finish.IsPaid, LongestBonusSeconds);

    /// <summary>What it brought counts for the next stages, too.</summary>
    void AddToRun()
    {
        if (!StageMode.Now.IsRun)
            return;
        RunState.Now.waveAllCoin += (int)stage.statistics.GainCoin;
        RunState.Now.waveMysteryBox += stage.statistics.GainKeyBoxCount;
    }

    ToS_Base Fill(int stopFlag, bool isWon)
    {
        var request = StageMode.Now.End();
        switch (request)
        {
            case ToS_teambattleend battle: Fill(battle, stopFlag); break;
            case ToS_stageresult result: Fill(result, stopFlag, isWon); break;
        }
        return request;
    }

    void Fill(ToS_stageresult report, int stopFlag, bool isWon)
    {
        var statistics = stage.statistics;
        var quests = GlobalDataManager.QuestEventData;
        var keeps = isWon && stopFlag == 0;
        report.episode = GlobalDataManager.UserData.userCurEpisode + 1;
        report.stopFlag = stopFlag;
        report.missionFlag = isWon ? 1 : 0;
        report.causeOfFail = (int)stage.ends.endReason;
        report.usedTurns = statistics.UsedTurnCount;
        report.rmnTurns = statistics.SendRemainTurnCount;
        report.lineCrushes = statistics.BurstCount;
        // A cheer-up tells its keys however it ends.
        report.key = !keeps && !stage.start.IsCheerUpStage ? 0 : RunState.Now.waveMysteryBox + statistics.GainKeyBoxCount;
        report.churros = keeps ? statistics.TotalGainChurrosCount : 0;
        report.score = (int)statistics.lastScore;
        report.acqHeart = statistics.GainHeartByRandomBox;
        report.acqCoin = RunState.Now.waveAllCoin + (int)statistics.GainCoin;
        report.skillFailCount = PlayState.Now.skillFailCount = stage.skills.skillFailCount;
        report.spaceFailCount = stage.noRoom.spaceFailCount;
        report.blackBomb = quests.CreateCubeBombCount;
        report.redBomb = quests.CreateSuperBombCount;
        report.fireBomb = quests.CreateThreeVertBombCount;
        report.nLineCrushes = [.. quests.LineBurstCountInGameByNLine];
        report.combos = Combos;
        report.topComboCount = statistics.TopComboCount;
        report.specialBlocks = quests.BurstSpecialBlockTotalCountInGame;
        report.skillOccurrences = quests.TotalChaSkillUseCount;
        report.missionCount = statistics.MissionCurCount;
        report.playTime = (int)statistics.IngamePlayTime;
        report.inSpecialQuest = PlayState.Now.isGameStartFromSpecialQuest;
        report.items = makeUsedItemList();
        report.tutorial = TutorialManager.HeardInStage;
        if (report is ToS_cheerupend round)
            round.mask = statistics.CurrentGainKavuMaskCount;
        FillCollected(report, statistics);
    }

    static void FillCollected(ToS_stageresult report, IngameStatistics statistics)
    {
        report.normalBlocks = statistics.CollectNormalBlock;
        report.note = statistics.CollectNoteBlock;
        report.ironPlate = statistics.CollectIronPlateBlock;
        report.lollipop = statistics.CollectLollipopBlock;
        report.blackhole = statistics.CollectBlackholeBlock;
        report.regen = statistics.CollectRegenBlock;
        report.light = statistics.CollectLight;
        report.ghost = statistics.CollectGhost;
        report.ufo = statistics.CollectUfo;
        report.gimoNeon = statistics.CollectGimoNeon;
        report.diamond = statistics.CollectDiamond;
        report.erasedBlackBomb = statistics.CollectBlackBomb;
        report.erasedBomb = statistics.CollectBlackRedBomb;
        report.qdBlock = statistics.CollectQDBlock;
        report.qzBlock = statistics.CollectQZBlock;
        report.ice = statistics.CollectIceCapsule;
        report.paper = statistics.CollectPaperCapsule;
        report.chain = statistics.CollectChainCapsule;
    }

    void Fill(ToS_teambattleend report, int stopFlag)
    {
        var statistics = stage.statistics;
        var quests = GlobalDataManager.QuestEventData;
        report.lineCrushes = statistics.BurstCount;
        report.acqCoin = (int)statistics.GainCoin;
        report.score = (int)statistics.lastScore;
        report.playTime = statistics.playTimeTB;
        report.skillFailCount = PlayState.Now.skillFailCount = stage.skills.skillFailCount;
        report.skillOccurrences = quests.TotalChaSkillUseCount;
        report.combos = Combos;
        report.topComboCount = statistics.TopComboCount;
        report.key = statistics.GainKeyBoxCount;
        report.churros = statistics.TotalGainChurrosCount;
        report.stopFlag = stopFlag;
        report.timeBlocks = [.. stage.timer.list_TimeBlock];
    }

    /// <summary>The last one may not be over.</summary>
    int Combos => GlobalDataManager.QuestEventData.TotalComboCountInGame + Math.Max(0, stage.combo.comboCount - 1);

    /// <summary>Null when nothing was used.</summary>
    List<ItemInfo>? makeUsedItemList() => stage.statistics.ItemUsed.Count == 0 ? null
        : [.. stage.statistics.ItemUsed.Select(static used => new ItemInfo { itemCode = used.Key, itemAmount = used.Value })];
}
