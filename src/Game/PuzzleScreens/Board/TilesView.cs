using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Draws belts, pipes, towers, block makers and pits on the cells of the board, and the arrows where new rows come in.</summary>
public sealed class TilesView : Drawable, IStagePart
{
    /// <summary>From the middle of a cell to the arrow at the board's edge.</summary>
    static readonly Vector2 arrowAbove = new(0, 41), arrowBelow = new(0, -46);

    readonly List<TilePicture> pictures = [];
    BlockClips clips = null!;
    BoardEffects effects = null!;
    Stage stage = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        clips = BlockClips.For(stage);
        effects = World.FindActive("BlockEffects")!.Get<BoardEffects>()!;
        for (var y = 0; y <= Zuno.Puzzle.Board.yMax; y++)
        {
            for (var x = 0; x <= Zuno.Puzzle.Board.xMax; x++)
            {
                if (stage.board.cells[x, y].tile is { } tile)
                    TileChanged(tile);
            }
        }
        ShowSupply();
        World.FindActive("BlockCreations")!.Add(new TileFronts(this));
    }

    public void TileChanged(Tile tile)
    {
        if (tile.Picture == null && TileLooks.Of(tile) == default)
            return;
        if (tile.Picture is not TilePicture picture)
        {
            tile.Picture = picture = new TilePicture(tile, stage.board.idxToPosition(tile.Cell.Pos), clips, effects);
            pictures.Add(picture);
        }
        picture.Refresh();
    }

    public void GeneratorHit(Tile generator) => Of(generator)?.PlayLoop($"BlockcreationAnima0{3 - generator.generatorStat}");

    public void TowerLoaded(Tile tower, bool loaded) => Of(tower)?.ShowsChild = loaded;

    public void ThunderTowerCharged(Tile tower) => Of(tower)?.ShowLayer("Step02_Lineclear", true);

    public void ThunderEnds(CellPos[] struck)
    {
        foreach (var cell in struck)
        {
            if (stage.board.cells[cell].tile is { } tile)
                Of(tile)?.ShowLayer("Step02_Lineclear", false);
        }
    }

    public void BlockPassing(Block block, CellPos to, EN_TILE pipe, List<CellInfo> pipes)
    {
        foreach (var cell in pipes)
            Of(cell.tile!)?.playPassingAnimation();
    }

    public void BlockDroppedIn(Block block, CellPos at, float seconds)
    {
        var tile = stage.board.cells[at].tile!;
        // The hop of each arrow bears the arrow's name.
        Of(tile)?.PlayLoop(TileLooks.Of(tile).Loop!);
    }

    protected override void OnAnimate(float seconds)
    {
        foreach (var picture in pictures)
            picture.Step(seconds);
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        foreach (var picture in pictures)
            picture.DrawBehind(canvas, toWorld, alpha);
    }

    internal void DrawFronts(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        foreach (var picture in pictures)
            picture.DrawFront(canvas, toWorld, alpha);
    }

    static TilePicture? Of(Tile tile) => tile.Picture as TilePicture;

    void ShowSupply()
    {
        var (board, rows) = (stage.board, stage.supplyRows);
        var (arrow, row, from) = rows.supplyType switch
        {
            EN_SUPPLY.FILL_TOP or EN_SUPPLY.ITEM_TOP or EN_SUPPLY.TIME_TOP => ("Input_up_UI", board.validTop, arrowAbove),
            EN_SUPPLY.FILL_FALL or EN_SUPPLY.ITEM_FALL or EN_SUPPLY.TIME_FALL => ("Input_Yellowup_UI", board.validTop, arrowAbove),
            EN_SUPPLY.FILL_BTM or EN_SUPPLY.ITEM_BTM or EN_SUPPLY.TIME_BTM => ("Input_down_UI", board.validBtm, arrowBelow),
            _ => ("", 0, default),
        };
        for (var x = 0; arrow != "" && x <= Zuno.Puzzle.Board.xMax; x++)
        {
            if (rows.extensionCols[x] && rows.validSupplyCols[x] && board.cells[x, row].tile != null)
                effects.Play(arrow, board.idxToPosition(x, row) + from);
        }
    }
}

/// <summary>Draws what of the tiles lies over the blocks: pipes, and the front of pits.</summary>
sealed class TileFronts(TilesView tiles) : Drawable
{
    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) => tiles.DrawFronts(canvas, toWorld, alpha);
}
