/*
 * Plays the display for a swept board in timed steps, then either schedules the bonus points or,
 * in the wave events, waits without scoring.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The bonus for a board without any block.</summary>
public sealed class Sweep(Stage stage)
{
    const float StillSeconds = 0.5f;
    const float CharacterSeconds = 0.5f;
    const float WaveSeconds = 2.5f;
    const float ScoreSeconds = 1.5f;

    public IEnumerator<Wait> DisplaySweepRoutine()
    {
        var scores = stage.start.EventType
            is not (INGAME_EVENT_TYPE.WAVE or INGAME_EVENT_TYPE.WAVE2 or INGAME_EVENT_TYPE.WAVEDECO);
        yield return Wait.Seconds(StillSeconds);
        stage.View.BoardSwept(scores);
        yield return Wait.Seconds(CharacterSeconds);
        stage.View.Sound("vc_ui_good_job");
        // The clock adds the points 1.5 seconds later, so the routine ends without waiting for
        // them; the wave events hold it for 2.5 seconds instead.
        if (scores)
            stage.Clock.After(ScoreSeconds, AddScore);
        else
            yield return Wait.Seconds(WaveSeconds);
    }

    void AddScore()
    {
        stage.statistics.addScoreBySweep(stage.start.StartValue("blockallclear"));
        stage.View.ScoreChanged();
    }
}
