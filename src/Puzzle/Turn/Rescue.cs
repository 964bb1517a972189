using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>GIMO makes room in a timed stage: he throws three bombs, and play goes on.</summary>
public sealed class Rescue(Stage stage)
{
    const int Bombs = 3;
    const float ArriveSeconds = 1.1f;
    const float NextBombSeconds = 0.25f;
    const float FlightSeconds = 0.6f;
    const float EndSeconds = 1;

    public IEnumerator<Wait> processNoSpaceVidazudBomb()
    {
        yield return Wait.Seconds(ArriveSeconds);
        for (var i = 0; i < Bombs; i++)
        {
            stage.Clock.Start(Cor_Throw(i));
            yield return Wait.Seconds(NextBombSeconds);
        }
        yield return Wait.Seconds(EndSeconds);
        stage.noRoom.b_ProcessingNoSpace = false;
        if (stage.gameState >= GameState.GS_LVLUP)
            yield break;
        stage.pausing.AllowInput();
        stage.timer.PlayFast();
    }

    /// <summary>Each bomb hits its own third of the board's height.</summary>
    IEnumerator<Wait> Cor_Throw(int number)
    {
        var to = stage.finder.FindBombPositionAFromToB(3 * number + 1, 3 * number + 2);
        stage.View.Sound("challenge_gimo_bullet_");
        stage.View.RescueBombFlies(number, to, FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);
        stage.blastWaves.ProcessLastBonusBomb(to);
    }
}
