/*
 * Keeps three sets of cells and lays light over them in Draw. Hints and free cells stay until the
 * next ShowHint or NoRoomHelp call replaces them, and they share one pulse taken from the world's
 * clock. Flashes have an age of their own, which OnAnimate raises until they are over.
 */
using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Lights up cells: good places for the piece, free cells on a full board, and flashes where bonus bombs land.</summary>
public sealed class CellMarks : Drawable, IStagePart
{
    /// <summary>Half a round of the pulse.</summary>
    const float PulseSeconds = 0.8f;
    const float FlashHalf = 0.25f, FlashAlpha = 0.7f;

    /// <summary>The middle cell flashes first, then its sides, then the corners.</summary>
    const float FirstFlashSeconds = 0.1f, NextFlashSeconds = 0.15f;

    readonly List<CellPos> hinted = [], spaces = [];
    /// <summary>
    /// A negative age means that the flash still waits for its turn.
    /// </summary>
    readonly List<(CellPos Cell, float Age)> flashes = [];
    Stage stage = null!;
    Sprite lit = null!, dashes = null!;
    PlainTiles plainTiles = null!;
    Sprite? hint;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        var atlas = World.Resources.FindAtlas("ingameboard")!;
        (lit, dashes) = (atlas.Find("lit_cell")!, atlas.Find("next_cell")!);
        plainTiles = new PlainTiles(atlas);
    }

    /// <summary>Shows where the piece fits well; no cells end that.</summary>
    public void ShowHint(IReadOnlyList<CellPos> cells)
    {
        hinted.Clear();
        // Copies the cells, so the caller may go on using its list.
        hinted.AddRange(cells);
        hint = plainTiles.Find(EnumConverter.CnstToDol(stage.shapeManager.cnst0));
    }

    /// <summary>The free cells stand out while the current piece fits nowhere.</summary>
    public void NoRoomHelp(bool active)
    {
        spaces.Clear();
        // When active is false the loop doesn't run, and the call just clears the cells.
        for (var i = 0; active && i < IngameDefines.xSize * IngameDefines.ySize; i++)
        {
            var cell = new CellPos(i % IngameDefines.xSize, i / IngameDefines.xSize);
            if (stage.board.AbleToDraw(cell))
                spaces.Add(cell);
        }
    }

    public void BonusBombLands(CellPos at)
    {
        for (var x = at.X - 1; x <= at.X + 1; x++)
        {
            for (var y = at.Y - 1; y <= at.Y + 1; y++)
            {
                // The middle starts at -0.1, a side at -0.25 and a corner at -0.4 seconds. At the
                // rim of the board this also asks about cells outside it, such as x = -1.
                if (!stage.board.isEmptyCell(x, y))
                    flashes.Add((new(x, y), -FirstFlashSeconds - NextFlashSeconds * (Math.Abs(x - at.X) + Math.Abs(y - at.Y))));
            }
        }
    }

    protected override void OnAnimate(float seconds)
    {
        for (var i = flashes.Count - 1; i >= 0; i--)
        {
            var (cell, age) = flashes[i];
            flashes[i] = (cell, age + seconds);
            // A flash ends at an age of 0.5 seconds.
            if (age + seconds >= 2 * FlashHalf)
                flashes.RemoveAt(i);
        }
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        // Swings between 0.75 and 0.25 and back in 1.6 seconds. The remainder is taken before the
        // cast to float, which would lose precision with a large time.
        var pulse = 0.25f + 0.5f * (0.5f + 0.5f * MathF.Cos((float)(World.Time.Now % (2 * PulseSeconds)) / PulseSeconds * MathF.PI));
        foreach (var cell in hinted)
        {
            Draw(canvas, hint ?? lit, cell, (0.2f + pulse) * alpha, toWorld);
            Draw(canvas, dashes, cell, alpha, toWorld);
        }
        foreach (var cell in spaces)
            Draw(canvas, lit, cell, pulse * 0.7f * alpha, toWorld);
        // Rises evenly from 0 to 0.7 at age 0.25 and falls again to 0 at 0.5. Max keeps waiting
        // flashes invisible, as a negative age would give a negative alpha.
        foreach (var (cell, age) in flashes)
            Draw(canvas, lit, cell, FlashAlpha * Math.Max(0, 1 - MathF.Abs(age - FlashHalf) / FlashHalf) * alpha, toWorld);
    }

    void Draw(Canvas canvas, Sprite picture, CellPos cell, float alpha, in Matrix3x2 toWorld) =>
        canvas.Draw(picture, Matrix3x2.CreateTranslation(stage.board.idxToPosition(cell)) * toWorld, Color.White.WithAlpha(alpha));
}
