using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Draws the blocks that stand out while the screen is dimmed: those that a blast will hit.</summary>
public sealed class LiftedBlocks : Drawable, IStagePart
{
    readonly List<BlockPicture> lifted = [];
    Stage stage = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        Object.Layer = DimmedLayers.LiftedLayer;
    }

    public void BlastMarked(List<CellPos> cells) => Lift(cells);

    public void BlastHits(List<CellPos> cells) => LowerAll();

    public void CrackersMarked(List<CellPos> cells)
    {
        LowerAll();
        Lift(cells);
    }

    public void BombsOver() => LowerAll();

    public void BlockGone(Block block)
    {
        if (lifted.Count > 0)
            lifted.RemoveAll(picture => picture.Block == block);
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        foreach (var picture in lifted)
            picture.Draw(canvas, toWorld, alpha);
    }

    /// <summary>Lifts the block of a cell, or lets it down again.</summary>
    public void Lift(CellPos cell, bool up)
    {
        if (stage.board.getBlock(cell.X, cell.Y)?.Picture is not BlockPicture picture || picture.Lifted == up)
            return;
        picture.Lifted = up;
        if (up)
            lifted.Add(picture);
        else
            lifted.Remove(picture);
    }

    void Lift(List<CellPos> cells)
    {
        foreach (var cell in cells)
            Lift(cell, up: true);
    }

    void LowerAll()
    {
        foreach (var picture in lifted)
            picture.Lifted = false;
        lifted.Clear();
    }
}
