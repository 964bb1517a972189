using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The stroke that draws a piece. Its tip reaches for the pointer in the same frame; where it may go on, cells are dashed.</summary>
public sealed class RouteView : Drawable, IStagePart
{
    /// <summary>How far the tip leaves the last cell.</summary>
    const float Reach = 22;

    /// <summary>A wrong stroke gets red, shakes and fades, a complete one only fades.</summary>
    const float FadeSeconds = 0.25f, WrongSeconds = 0.4f;
    const float Shake = 6;

    static readonly CellPos[] sides = [CellPos.Up, CellPos.Down, CellPos.Left, CellPos.Right];

    readonly List<Vector2> points = new(8);
    readonly List<Vector2> nextCells = new(4);
    readonly List<CellPos> tried = new(8);
    Stage stage = null!;
    StrokePainter stroke = null!;
    Sprite nextCell = null!;
    BoardEffects effects = null!;
    Effect? cursor;
    Color bright, dark;
    float fading, fadeSeconds;
    bool wrong;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        var atlas = World.Resources.FindAtlas("ingameboard")!;
        stroke = new StrokePainter(atlas);
        nextCell = atlas.Find("next_cell")!;
        effects = World.FindActive("BlockEffects")!.Get<BoardEffects>()!;
    }

    public void RouteChanged(Drawing drawing)
    {
        if (drawing.drawRoute.Count == 0)
        {
            End(placed: false);
            return;
        }
        (bright, dark) = RouteColors.Of(drawing.drawingBlocks[0].dolKind);
        fading = 0;
        points.Clear();
        foreach (var cell in drawing.drawRoute)
            points.Add(stage.board.idxToPosition(cell));
        FindNextCells(drawing);
        cursor ??= effects.Play("Create_block_effect", points[^1]);
        cursor!.Place = Matrix3x2.CreateTranslation(points[^1]);
    }

    public void PieceDrawn() => End(placed: true);

    protected override void OnAnimate(float seconds)
    {
        if (fading > 0 && (fading -= seconds) <= 0)
            points.Clear();
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        if (points.Count == 0)
            return;
        foreach (var cell in nextCells)
            canvas.Draw(nextCell, Matrix3x2.CreateTranslation(cell) * toWorld, Color.White.WithAlpha(alpha));
        if (fading > 0)
        {
            var shift = wrong ? Shake * MathF.Sin(fading / fadeSeconds * 3 * MathF.Tau) : 0;
            stroke.Draw(canvas, points, points[^1], bright, dark, Matrix3x2.CreateTranslation(shift, 0) * toWorld, Math.Min(1, 2 * fading / fadeSeconds));
        }
        else
        {
            stroke.Draw(canvas, points, Tip(), bright, dark, toWorld, strength: 1);
        }
    }

    void End(bool placed)
    {
        nextCells.Clear();
        effects.Stop(cursor);
        cursor = null;
        if (points.Count == 0 || fading > 0)
            return;
        wrong = !placed && points.Count > 1;
        fading = fadeSeconds = wrong ? WrongSeconds : FadeSeconds;
        if (wrong)
            (bright, dark) = RouteColors.Wrong;
    }

    Vector2 Tip()
    {
        var way = World.Input.Position - points[^1];
        return points[^1] + way * Math.Min(1, Reach / Math.Max(1, way.Length()));
    }

    void FindNextCells(Drawing drawing)
    {
        nextCells.Clear();
        foreach (var side in sides)
        {
            var cell = drawing.getPrevDrawIdx + side;
            if (drawing.drawRoute.Contains(cell) || !stage.board.AbleToDraw(cell) || stage.board.cells[cell].layer != stage.board.cells[drawing.getPrevDrawIdx].layer)
                continue;
            tried.Clear();
            tried.AddRange(drawing.drawRoute);
            tried.Add(cell);
            if (RouteCheck.Check(drawing.Kind, tried) != RouteResult.Wrong)
                nextCells.Add(stage.board.idxToPosition(cell));
        }
    }
}
