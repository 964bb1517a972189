using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The displays at the end of a stage, up to the request that reports it.</summary>
public sealed class StageFinish(Stage stage)
{
    /// <summary>The stage is won and its bonuses are paid.</summary>
    public bool IsWon { get; private set; }

    /// <summary>The clear display of the stage's mode.</summary>
    public IEnumerator<Wait> displayClear()
    {
        stage.lastBonus.b_LastBonusProcessing = true;
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        stage.ChangeGameStatus(GameState.GS_LVLUP);
        IsWon = true;
        yield break;
    }

    /// <summary>The end of a timed stage.</summary>
    public IEnumerator<Wait> displayTimeOver() { yield break; }

    /// <summary>The board holds no block at all.</summary>
    public IEnumerator<Wait> DisplaySweepRoutine() { yield break; }

    /// <summary>Three bombs clear room in a timed stage, which then goes on.</summary>
    public IEnumerator<Wait> processNoSpaceVidazudBomb()
    {
        stage.noRoom.b_ProcessingNoSpace = false;
        yield break;
    }
}
