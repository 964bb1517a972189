using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>What a new bomb or a new way of supply may ask of a stage.</summary>
public static class StageQueries
{
    const float ColumnsSeconds = 1;

    /// <summary>A bomb was registered since the burst began.</summary>
    public static bool ExistBurstBomb(this Stage stage) => stage.bombs.mBombHash.Count > 0;

    /// <summary>An open bomb that a blast sets off lies in this cell.</summary>
    public static bool CheckBombDolKind(this Stage stage, CellPos pos) =>
        stage.board.getCellInfo(pos) is { block: { isCapsulaState: false } block } && Bombs.Chains(block.dolKind);

    /// <summary>Feeds a row in from the top, out of turn.</summary>
    public static void processTimeSupply(this Stage stage) => stage.supply.SupplyLinesTop(1);

    /// <summary>Hits three columns without a bomb.</summary>
    public static IEnumerator<Wait> threeVertBombProcess(this Stage stage, CellPos center)
    {
        stage.View.Effect("Item_threevertbomb", center);
        new SplashPatterns(stage.bombs).Splash(center, EN_DOL.BOMB_THREEVERT);
        yield return Wait.Seconds(ColumnsSeconds);
    }
}
