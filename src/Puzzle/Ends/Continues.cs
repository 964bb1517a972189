namespace Zuno.Puzzle;

/// <summary>Brings a lost play back: with more turns, more time, or room made by the king hammer.</summary>
public sealed class Continues(Stage stage)
{
    public void AddTurns(int turns) => stage.Clock.Start(stage.gainBoosters.Cor_ProcessBoosterTurnPlus(turns, fromGameEnd: true));

    public void AddTime(int seconds) => stage.Clock.Start(stage.gainBoosters.Cor_ProcessBoosterTimePlus(seconds, fromGameEnd: true));

    public void UseKingHammer() => stage.Clock.Start(stage.kingHammer.BigKingHammer(fromGameEnd: true));

    /// <summary>Play goes on, unless the stage was won meanwhile.</summary>
    internal void Resume()
    {
        stage.pausing.Release();
        if (stage.gameState == GameState.GS_LVLUP)
            return;
        stage.ends.endReason = EndReason.NA;
        // Rows that burst when the time was over may still do so.
        stage.ChangeGameStatus(stage.cascade.b_WaitBurstLoopRoutine ? GameState.GS_BURST : GameState.GS_PLAY);
        stage.pausing.AllowInput();
        stage.timer.PlayFast();
        // Rows that burst after the end of the time may have filled the gauge.
        stage.fever.AddValue(0);
    }
}
