using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The clock of the timed stages: it counts real seconds down and feeds rows in, faster from step to step.</summary>
public sealed class StageTimer(Stage stage)
{
    const float Tolerance = 1e-4f;
    const float fastTimeScale = 1.3f;
    const float originalTimeScale = 1;

    /// <summary>Seconds of a fall by one cell, by speed step.</summary>
    static readonly float[] dropTimes = [0.3f, 0.26f, 0.23f, 0.2f, 0.17f, 0.15f, 0.12f];

    float timeSpan, timeSupplySpan;
    float timeSupplyCheck = 3;
    double playedSince;
    bool isPlayed;

    /// <summary>Turns game time into real time.</summary>
    public float invTimeScale { get; private set; } = 1;

    /// <summary>The time has run out; what comes later adds nothing.</summary>
    public bool b_TimeOverProcessing;

    /// <summary>Seconds gained from each time block.</summary>
    public readonly List<int> list_TimeBlock = [];

    /// <summary>The stage is played against the clock.</summary>
    public bool IsUsed => stage.start.IsTimed || stage.goal == EN_CND.SUPERSCORE;

    public void Start()
    {
        if (IsUsed)
            stage.Clock.Start(Cor_Run());
    }

    /// <summary>Adds up the seconds in which the stage is really played. Called whenever that may have changed.</summary>
    public void CountPlayTime()
    {
        var now = stage.Clock.Time;
        if (isPlayed)
            stage.statistics.IngamePlayTime += (float)(now - playedSince);
        playedSince = now;
        isPlayed = !stage.pausing.IsPaused && stage.gameState is >= GameState.GS_PLAY and <= GameState.GS_TUTOR;
    }

    /// <summary>Timed stages are played faster than real time.</summary>
    public void PlayFast() => setGameSpd(fastTimeScale);

    public void PlayNormally() => setGameSpd(originalTimeScale);

    void setGameSpd(float timeScale)
    {
        if (!stage.start.IsTimed)
            return;
        invTimeScale = 1 / timeScale;
        stage.View.GameSpeedChanged(timeScale);
    }

    public void AddTime(int seconds)
    {
        stage.statistics.RemainTimeTB += seconds;
        stage.statistics.playTimeTB += seconds;
        stage.View.TimeChanged();
    }

    IEnumerator<Wait> Cor_Run()
    {
        while (true)
        {
            yield return Wait.NextFrame;
            if (Runs)
                UpdateChallengeGame(1f / StageClock.TicksPerSecond);
        }
    }

    bool Runs => !stage.pausing.IsPaused && !stage.fever.IsComing && !b_TimeOverProcessing && stage.statistics.RemainTimeTB > 0
        && (stage.start.IsTimed ? stage.gameState is > GameState.GS_READY and < GameState.GS_LVLUP
            : stage.gameState == GameState.GS_PLAY);

    void UpdateChallengeGame(float seconds)
    {
        if (stage.goal != EN_CND.SUPERSCORE && stage.supplyRows.supplyType >= EN_SUPPLY.TIME_TOP)
            SupplyInTime(seconds);
        timeSpan += seconds * invTimeScale;
        if (timeSpan < 1 - Tolerance)
            return;
        timeSpan = 0;
        stage.statistics.MinusRemainTimeTB(1);
        stage.View.TimeChanged();
        if (stage.statistics.RemainTimeTB > 0)
            return;
        b_TimeOverProcessing = true;
        stage.ends.GameEnd(EndReason.NoTime);
    }

    /// <summary>Feeds a row in every few seconds of game time, and takes over a new speed step.</summary>
    void SupplyInTime(float seconds)
    {
        timeSupplySpan += seconds;
        if (timeSupplySpan > timeSupplyCheck + Tolerance)
        {
            timeSupplySpan = 0;
            stage.supply.SupplyLinesTop(1);
        }
        if (!stage.timeMission.GameSpeedChanged())
            return;
        stage.step.actionTime = stage.timeMission.getFallingTime;
        timeSupplyCheck = stage.timeMission.getSupplyTime;
        stage.motion.blockDropTime = stage.motion.supplyBlockTime = dropTimes[stage.timeMission.speedIdx];
    }
}
