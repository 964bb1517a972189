using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What is seen when single blocks come, settle, are hit or heal.</summary>
public sealed class BlockEffects : Component, IStagePart
{
    const int MetalStrength = 5;

    Stage stage = null!;
    BoardEffects effects = null!;

    /// <summary>The effect of a hit on a cap, which had this level before.</summary>
    public static string OfCap(BlockCap cap)
    {
        var level = (int)cap % 10;
        return ((int)cap / 10) switch
        {
            0 => $"Destroy_caps_ice{level}",
            1 => $"Particle_paperbox_HP0{level}",
            _ => $"Chainblock_step0{level}_destroy",
        };
    }

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        effects = World.FindActive("BoardEffects")!.Get<BoardEffects>()!;
    }

    public void BlockChanged(Block block, bool withSound)
    {
        if (block is { dolKind: EN_DOL.KEYBOX or EN_DOL.CHURROS, Cell: { } cell })
            effects.Play("Characterbox_create_effect", stage.board.idxToPosition(cell.Pos));
    }

    public void BlockSupplied(Block block, CellPos to, float seconds, bool firm)
    {
        if (!firm && !stage.start.IsTimed)
            effects.Play("Destroy_block_castanets", stage.board.idxToPosition(to), seconds);
    }

    /// <summary>A muncher that walks by itself leaves dust behind.</summary>
    public void BlockMoved(Block block, CellPos to, float seconds, bool moveAnim, bool changeDepth)
    {
        if (block is not { dolKind: EN_DOL.EATER, Cell: { } cell } || !moveAnim || changeDepth || effects.Play("MoveEater", stage.board.idxToPosition(cell.Pos)) is not { } effect)
            return;
        var way = stage.board.idxToPosition(to) - stage.board.idxToPosition(cell.Pos);
        effect.Place = Matrix3x2.CreateRotation(MathF.Atan2(way.X, -way.Y)) * effect.Place;
    }

    public void BlockSettled(Block block)
    {
        var walks = block is { dolKind: EN_DOL.EATER, isBlockMoving: true, chainStat: 0 };
        if (!walks && block is { Cell: { } cell, dolKind: not (EN_DOL.BONUS or EN_DOL.MUSICNOTE or EN_DOL.HARDEN or EN_DOL.GHOST) })
            effects.Play("Particle_block_dim", stage.board.idxToPosition(cell.Pos), block.MoveSecondsLeft);
    }

    public void BlockDamaged(Block block, int damage)
    {
        if (block.vitalStat <= 0 || block.Cell is not { } cell)
            return;
        var place = stage.board.idxToPosition(cell.Pos);
        if (block.dolKind == EN_DOL.JUNK)
            effects.Play("Brick_destroy_step", place);
        else if (block.dolKind == EN_DOL.TITANIUM)
            ShowPlate("Iron_destroy_step", place, block.vitalStat);
        else if (block.dolKind == EN_DOL.REGEN)
            ShowPlate("RegenIron_destroy_step", place, block.vitalStat);
    }

    public void BlockRegenerated(Block block)
    {
        if (block.Cell is { } cell)
            ShowPlate("RegenIron_regen_step", stage.board.idxToPosition(cell.Pos), Math.Max(1, block.vitalStat - 1));
    }

    public void CapDamaged(Block block, BlockCap before)
    {
        if (block.Cell is { } cell)
            effects.Play(OfCap(before), stage.board.idxToPosition(cell.Pos));
    }

    /// <summary>Each of the five plates of a metal block has a layer of its own.</summary>
    void ShowPlate(string name, Vector2 at, int plate)
    {
        if (effects.Play(name, at) is not { } effect)
            return;
        for (var i = 1; i <= MetalStrength; i++)
            effect.Find($"Particle_spake0{i}")?.Shown = i == plate;
    }
}
