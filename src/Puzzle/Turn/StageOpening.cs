using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Leads a stage from its set-up into play: boosters, what they leave behind, game-start skills.</summary>
public sealed class StageOpening(Stage stage)
{
    /// <summary>Boosters and skills are at work; play hasn't begun.</summary>
    public bool IsAtWork { get; private set; }

    /// <summary>Begins once the screen has shown the mission and its hints.</summary>
    public void Start() => stage.Clock.Start(Cor_Start());

    IEnumerator<Wait> Cor_Start()
    {
        IsAtWork = true;
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        stage.waveGauge.Init();
        yield return Wait.Run(stage.boosters.processBooster());
        stage.ChangeGameStatus(GameState.GS_READY);
        yield return Wait.Run(stage.superBomb.SetOff());
        yield return Wait.Run(stage.skills.StartSkills());

        IsAtWork = false;
        stage.ChangeGameStatus(GameState.GS_PLAY);
        stage.pausing.AllowInput();
        stage.timer.PlayFast();
        stage.statistics.RoundStartTime = stage.Clock.Time;
        stage.step.Start();
        stage.timer.Start();
        stage.superBlock.StartSuperScoreTimer();
        stage.ends.TestMission();
    }
}
