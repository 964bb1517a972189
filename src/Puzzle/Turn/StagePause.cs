namespace Zuno.Puzzle;

/// <summary>Stops the clocks and the input of a stage. A cascade goes on behind the pause screen.</summary>
public sealed class StagePause(Stage stage)
{
    public bool IsPaused { get; private set; }

    /// <summary>Returns whether the stage takes the change: not while an item is in use, nor before play begins.</summary>
    public bool setPause(bool isPause)
    {
        if (isPause == IsPaused || stage.items.b_ItemUsing || stage.gameState <= GameState.GS_READY)
            return false;
        IsPaused = isPause;
        stage.timer.CountPlayTime();
        stage.fever.FlipPause();
        if (isPause)
        {
            stage.drawing.ResetDraw();
            stage.drawing.inputStatus = IN_STAT.BLOCK;
        }
        else
        {
            AllowInput();
        }
        return true;
    }

    /// <summary>The play stands still without a pause screen: its time is over.</summary>
    public void Hold()
    {
        IsPaused = true;
        stage.timer.CountPlayTime();
    }

    /// <summary>A continue lets the play go on.</summary>
    public void Release()
    {
        IsPaused = false;
        stage.timer.CountPlayTime();
    }

    /// <summary>Lets the player draw again, unless something else still holds the board.</summary>
    public void AllowInput()
    {
        if (!IsPaused && !stage.noRoom.IsAtWork && stage.gameState < GameState.GS_LVLUP)
            stage.drawing.inputStatus = IN_STAT.READY;
    }
}
