using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Helps when the current piece fits nowhere: a single block in turn stages, bombs in timed ones.</summary>
public sealed class NoRoomHelp(Stage stage)
{
    const float MessageSeconds = 1;
    const float TurnSeconds = 1;
    const float RescueSeconds = 2;

    /// <summary>The single block is being handed out.</summary>
    public bool b_ProcessNoRoomGiveSGBlock { get; private set; }

    /// <summary>Bombs are clearing a full board; what they burst doesn't score.</summary>
    public bool b_ProcessingNoSpace;

    /// <summary>The player waits until there is room again.</summary>
    public bool IsAtWork => b_ProcessNoRoomGiveSGBlock || b_ProcessingNoSpace;

    /// <summary>How often the board had no room.</summary>
    public int spaceFailCount { get; private set; }

    public IEnumerator<Wait> Cor_NoRoomGiveSGBlock()
    {
        if (b_ProcessNoRoomGiveSGBlock)
            yield break;
        b_ProcessNoRoomGiveSGBlock = true;
        spaceFailCount++;
        stage.drawing.ResetDraw();
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        stage.View.NoRoomHelp(active: true);
        stage.View.Sound("game_nospace");
        yield return Wait.Seconds(MessageSeconds);

        if (stage.statistics is { RemainTurnCount: > 1, HasTurnLimit: true })
        {
            stage.statistics.addRemainTurnCount(-1);
            stage.View.Sound("game_turn_subtract");
            stage.View.TurnTaken();
            stage.View.TurnsChanged();
            yield return Wait.Seconds(TurnSeconds);
        }

        GiveSingleBlock();
        b_ProcessNoRoomGiveSGBlock = false;
        stage.pausing.AllowInput();
    }

    /// <summary>A single block takes the place of the piece that fits nowhere.</summary>
    public void GiveSingleBlock()
    {
        stage.shapeManager.ShiftCnstQ();
        stage.shapeManager.NextBlockSet(EN_CNST.SG);
        stage.View.NoRoomHelp(active: false);
        stage.View.Sound("game_add_block");
    }

    /// <summary>A timed stage goes on after bombs have cleared some room.</summary>
    public void ProcessNoSpaceTeamBattle()
    {
        b_ProcessingNoSpace = true;
        stage.ends.endReason = EndReason.NA;
        stage.ChangeGameStatus(GameState.GS_PLAY);
        stage.Clock.Start(Cor_ProcessNoSpaceTeamBattle());
    }

    IEnumerator<Wait> Cor_ProcessNoSpaceTeamBattle()
    {
        yield return Wait.Seconds(RescueSeconds);
        stage.View.RescueArrives();
        yield return Wait.Run(stage.rescue.processNoSpaceVidazudBomb());
    }
}
