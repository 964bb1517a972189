using System.Numerics;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What sparks, glows or floats around certain blocks for as long as they lie there.</summary>
sealed class BlockLoops(BoardEffects effects)
{
    public static string? NameOf(EN_DOL kind) => kind switch
    {
        EN_DOL.BOMB_CUBE or EN_DOL.BOMB_VERT or EN_DOL.BOMB_HORZ => "Cubebomb_spark",
        EN_DOL.BOMB_SUPER => "Superbomb_spark",
        EN_DOL.BOMB_THREEVERT => "SbsBomb_spark",
        EN_DOL.BONUS => "Star360_create",
        EN_DOL.MUSICNOTE => "Particle_noteitem_bubble",
        EN_DOL.SNOWBALL => "Particle_IceDbblock",
        EN_DOL.GIMO => "Block_Gimoneon_steo01",
        EN_DOL.FIRECRACKER => "Item_Rocket_Basic",
        EN_DOL.RANDOMBOX => "Particle_randombox",
        _ => null,
    };

    /// <summary>Keeps what belongs to the block as it is now, at its place.</summary>
    public void Follow(BlockPicture picture)
    {
        var wanted = picture is { Shown: true, Gone: false } ? Wanted(picture.Block) : null;
        if (wanted != picture.LoopName)
        {
            effects.Stop(picture.Loop);
            picture.LoopName = wanted;
            picture.Loop = wanted == null ? null : effects.Play(wanted, picture.Position);
        }
        picture.Loop?.Place = Matrix3x2.CreateScale(picture.Scale) * Matrix3x2.CreateTranslation(picture.Position);
    }

    public void Stop(BlockPicture picture)
    {
        effects.Stop(picture.Loop);
        picture.Gone = true;
    }

    /// <summary>Cardboard hides it, caps put fuses out, and lit neon doesn't flicker.</summary>
    static string? Wanted(Block block)
    {
        var hidden = block.paperBoxStat > 0 || block is { dolKind: EN_DOL.GIMO, vitalStat: <= 1 }
            || block is { isSparkBlock: true, isCapsulaState: true };
        return hidden ? null : NameOf(block.dolKind);
    }
}
