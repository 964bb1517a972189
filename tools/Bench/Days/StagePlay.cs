using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Bench.Days;

/// <summary>One play of a stage by the bot, and the report that the server gets of it.</summary>
sealed class StagePlay(MasterTables tables) : IStageView
{
    readonly int[] bombs = new int[5];
    int specialBlocks;
    Stage stage = null!;
    RandomSource random = null!;

    public bool IsWon => stage.finish.IsWon;

    /// <summary>For the next stage of a run.</summary>
    public int TurnsLeft => stage.waveFinish.TurnsLeft;

    public int Score => (int)stage.statistics.lastScore;

    /// <summary>What the stages before brought in the same run.</summary>
    public int CoinsBefore { get; set; }

    public int KeysBefore { get; set; }

    public int Coins => (int)stage.statistics.GainCoin;

    public int Keys => stage.statistics.GainKeyBoxCount;

    /// <summary>What the friend adds to the coins of a won stage.</summary>
    public int ClearCoins => IsWon ? stage.start.StartValue("clear_coin") * stage.skills.ClearCoinPercent / 100 : 0;

    public int SkillUses => stage.skills.TotalChaSkillUseCount;

    public int SkillFails => stage.skills.skillFailCount;

    public int Masks => stage.statistics.CurrentGainKavuMaskCount;

    public void Run(StageStart start, Func<Stage, bool> goesOn)
    {
        random = new(start.Seed);
        stage = StagePlays.Play(start, this, goesOn);
    }

    public T Report<T>() where T : ToS_stageresult, new()
    {
        var statistics = stage.statistics;
        return new()
        {
            missionFlag = IsWon ? 1 : 0,
            causeOfFail = (int)stage.ends.endReason,
            usedTurns = statistics.UsedTurnCount,
            lineCrushes = statistics.BurstCount,
            key = IsWon ? KeysBefore + Keys : 0,
            churros = IsWon ? statistics.TotalGainChurrosCount : 0,
            score = Score,
            acqHeart = statistics.GainHeartByRandomBox,
            acqCoin = CoinsBefore + Coins,
            skillFailCount = 1,
            blackBomb = bombs[2],
            redBomb = bombs[3],
            fireBomb = bombs[4],
            topComboCount = statistics.TopComboCount,
            specialBlocks = specialBlocks,
        };
    }

    public ToS_teambattleend ReportBattle() => new()
    {
        lineCrushes = stage.statistics.BurstCount,
        acqCoin = Coins,
        score = Score,
        topComboCount = stage.statistics.TopComboCount,
        key = Keys,
        churros = stage.statistics.TotalGainChurrosCount,
    };

    void ITurnView.QuestBombCreated(int rows) => bombs[Math.Min(rows, bombs.Length - 1)]++;

    void ITurnView.QuestSpecialBlock() => specialBlocks++;

    RandomBoxResult? ITurnView.DrawRandomBox(bool exceptHeart)
    {
        var kind = Pick(tables.gachaInfoData.FindAll(row => row.gachacode == "G_RBOX_01" && (!exceptHeart || row.resulttype != "HEART")), static row => row.constant);
        var box = Pick(tables.randomBoxData.FindAll(row => row.resulttype == kind.resulttype), static row => row.constant);
        return new(box.resultcode, box.resultcount);
    }

    T Pick<T>(List<T> rows, Func<T, int> weight)
    {
        var drawn = random.Next(rows.Sum(weight));
        return rows.First(row => (drawn -= weight(row)) < 0);
    }
}
