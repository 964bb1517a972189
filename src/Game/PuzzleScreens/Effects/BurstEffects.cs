using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What is seen when rows and blocks burst.</summary>
public sealed class BurstEffects : Component, IStagePart
{
    const float CellsInEffect = 67;

    /// <summary>The widths of the row's light and stroke over eight cells.</summary>
    static readonly (string Layer, float Width)[] rowWidths = [("Destroy_linegrow", 556), ("Destroy_whitegrow", 570)];

    static readonly string[] rowParticles =
        ["Block_destroy_Particle_blue", "Block_destroy_Particle_violet", "Block_destroy_Particle_blue2", "Block_destroy_Particle_star"];

    Stage stage = null!;
    BoardEffects effects = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        effects = World.FindActive("BoardEffects")!.Get<BoardEffects>()!;
    }

    public void Effect(string name, CellPos at) => effects.Play(name, stage.board.idxToPosition(at));

    public void RowsBurst(List<int> rows, CellList cells)
    {
        foreach (var row in rows)
        {
            var (left, right) = computeBurstWidth(cells, row);
            ShowRow(row, left, right);
        }
    }

    public void NuclearStrikes(List<int> rows)
    {
        foreach (var row in rows)
            ShowRow(row, stage.board.validLeft, stage.board.validRight);
    }

    public void BlockBurst(Block block, CellPos at, EN_BSTSQ seq, int score)
    {
        var place = stage.board.idxToPosition(at);
        if (NameOf(block, seq) is { } name)
            effects.Play(name, place, delay: seq == EN_BSTSQ.SINGLE ? BlocksView.PopDelaySeconds * at.X : 0);
        if (block.dolKind == EN_DOL.COIN_BOX)
            effects.PlayGain("Block_coinbox_pop", place, $"+{stage.start.StartValue("coinblock_value")}");
        if (stage.goal == EN_CND.SUPERSCORE && score >= 0)
            effects.PlayGain("Block_SuperScore", place, $"+{stage.statistics.getScoreByMissionSuperBlock}");
        if (stage.fever.IsFeverTime)
            ShowFeverHit(place, seq, score);
    }

    /// <summary>In fever time every block that was tapped tells its score: at its place, or where a cheer-up has one for all.</summary>
    void ShowFeverHit(Vector2 at, EN_BSTSQ seq, int score)
    {
        if (seq == EN_BSTSQ.SPLASH)
            effects.Play("Fever_magicstick_UI", at);
        if (score <= 0 || seq is not (EN_BSTSQ.SPLASH or EN_BSTSQ.FEVERSPLASH or EN_BSTSQ.KILL))
            return;
        if (stage.start.IsCheerUpStage)
            stage.View.CheerUpScored(score);
        else
            effects.PlayGain("FeverStar_pop", at - new Vector2(0, 40), $"+{score}");
    }

    public void SuperBlockBurst(CellPos at) => Effect("Particle_linedestroy_light", at);

    public void ThunderStrikes(CellPos at) =>
        Effect(stage.board.cells[at].tileKind == EN_TILE.THUNDERTOWER ? "Tile_thundertower_bomb" : "Item_castanetsbomb", at);

    public void BlockShot(CellPos from, CellPos to)
    {
        var (start, end) = (stage.board.idxToPosition(from), stage.board.idxToPosition(to));
        var way = end - start;
        if (effects.Play("BlockCreationLineEffect", start) is { } line)
            line.Place = Matrix3x2.CreateScale(way.Length() / 474, 1) * Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(start);
        Effect("Characterbox_create_effect", to);
    }

    /// <summary>The first and the last column that burst in a row.</summary>
    public static (int Left, int Right) computeBurstWidth(CellList cells, int row)
    {
        var (left, right) = (Zuno.Puzzle.Board.xMax, 0);
        for (var i = 0; i < cells.Count; i++)
        {
            if (cells[i].Y == row)
                (left, right) = (Math.Min(left, cells[i].X), Math.Max(right, cells[i].X));
        }
        return (left, right);
    }

    /// <summary>Narrows the effect to the part of the row that bursts.</summary>
    void ShowRow(int row, int left, int right)
    {
        var missing = IngameDefines.xSize - (right - left + 1);
        if (effects.Play("Destroy_block_line_1", stage.board.idxToPosition((left + right) / 2f, row)) is not { } effect)
            return;
        foreach (var (layer, width) in rowWidths)
            effect.Find(layer)!.Width = width - missing * CellsInEffect;
        foreach (var layer in rowParticles)
            effect.Find(layer)!.EmissionScale = 1 - missing / (float)IngameDefines.xSize;
    }

    /// <summary>The kind has the last word, then what hit the block.</summary>
    public static string? NameOf(Block block, EN_BSTSQ seq) => block.dolKind switch
    {
        EN_DOL.GHOST => "Particle_ghost_destroy",
        EN_DOL.EATER => "Destroy_eater_pop",
        EN_DOL.GIMO => "Destroy_Gimoneon",
        EN_DOL.COAL => "Destroy_Blackstone",
        EN_DOL.DIAMOND => "Destroy_Diastone",
        EN_DOL.BLACKHOLE when seq == EN_BSTSQ.SPLASH => "Particle_blackhole_destroy",
        EN_DOL.MUSICNOTE when block.vitalStat >= 2 => $"Particle_BlockNote{Math.Min(block.vitalStat, 3)}_crush",
        EN_DOL.SNOWBALL => "Destroy_IceDbBlock",
        EN_DOL.CHAINBUNCH => "Particle_chainbunch_pop",
        EN_DOL.BUBBLE => "Particle_bubble_crush",
        EN_DOL.COIN_BOX => null,
        EN_DOL.CRACKER_RED => block.vitalStat switch { 2 => "Particle_CrackerY03_Block", 1 => "Particle_CrackerY02_Block", _ => "Particle_CrackerY_Block" },
        EN_DOL.CRACKER_BLUE => block.vitalStat switch { 2 => "Particle_Wafer03_Block", 1 => "Particle_Wafer02_Block", _ => "Particle_Wafer01_Block" },
        EN_DOL.HARDEN => "particle_blockharden_crush",
        _ => seq switch
        {
            EN_BSTSQ.SINGLE => "Particle_linedestroy_light",
            EN_BSTSQ.SPLASH or EN_BSTSQ.KILL => "Destroy_block_basic",
            EN_BSTSQ.COLORBOMB => "Item_colorbomb_block_end",
            _ => null,
        },
    };
}
