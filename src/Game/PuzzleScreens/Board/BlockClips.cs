using System.Text.Json.Nodes;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The clips of blocks and caps, found by what they show.</summary>
public sealed class BlockClips
{
    const string Rules = "atlas/ingameboard.clips";

    readonly SpriteClips clips;
    readonly SpriteClips? eventClips;
    readonly string eventBlockKind;
    readonly Dictionary<(EN_DOL, int, BlockAnimationState), SpriteClip?> blocks = [];
    readonly Dictionary<(BlockCap, int, CapsuleAnimationState), SpriteClip?> caps = [];

    /// <param name="eventBlocks">The pictures of the event's own block; null without any.</param>
    /// <param name="eventBlockKind">The name of that block in them.</param>
    public BlockClips(BuiltinResources resources, Atlas? eventBlocks, string eventBlockKind)
    {
        var rules = JsonNode.Parse(resources.ReadText(Rules)!)!.AsObject();
        clips = new SpriteClips(resources.FindAtlas("ingameboard")!, rules);
        eventClips = eventBlocks == null ? null : new SpriteClips(eventBlocks, rules);
        this.eventBlockKind = eventBlockKind;
    }

    /// <summary>With the block of the event that the stage belongs to: from its bundle, or else a built-in one.</summary>
    public static BlockClips For(Stage stage)
    {
        var kind = stage.start.Drops.ChurrosAtlas.ToUpperInvariant();
        var name = kind + "SpriteAnimation";
        var resources = World.Current.Resources;
        var pictures = kind == "" ? null : ResourceManager.instance.Load<Atlas>("EventBlocks/" + kind, name, piece: false) ?? resources.FindAtlas(name);
        return new(resources, pictures, kind);
    }

    /// <summary>"L4_MOVE", or "TITANIUM_5_FIRM" for kinds whose look tells their hit points.</summary>
    public static string NameOf(EN_DOL kind, int vital, BlockAnimationState state) => kind switch
    {
        EN_DOL.JUNK or EN_DOL.MUSICNOTE or EN_DOL.TITANIUM or EN_DOL.CRACKER_RED or EN_DOL.CRACKER_BLUE or EN_DOL.GHOST
            or EN_DOL.EATER or EN_DOL.GIMO or EN_DOL.REGEN => $"{kind}_{vital}_{state}",
        _ => $"{kind}_{state}",
    };

    /// <summary>"IceCap2_2_FIRM"; jelly has no level.</summary>
    public static string NameOf(BlockCap cap, int level, CapsuleAnimationState state) => $"{cap}_{level}_{state}";

    /// <summary>Null for what has no clip; then the block shows nothing.</summary>
    public SpriteClip? Find(EN_DOL kind, int vital, BlockAnimationState state)
    {
        if (!blocks.TryGetValue((kind, vital, state), out var clip))
        {
            blocks[(kind, vital, state)] = clip = kind == EN_DOL.CHURROS
                ? eventClips?.Find($"{eventBlockKind}_{state}")
                : clips.Find(NameOf(kind, vital, state));
        }
        return clip;
    }

    public SpriteClip? Find(Block block, CapsuleAnimationState state)
    {
        var level = block.iceStat + block.chainStat + block.paperBoxStat;
        if (!caps.TryGetValue((block.dolCap, level, state), out var clip))
            caps[(block.dolCap, level, state)] = clip = clips.Find(NameOf(block.dolCap, level, state));
        return clip;
    }

    public SpriteClip? Find(string name) => clips.Find(name);
}
