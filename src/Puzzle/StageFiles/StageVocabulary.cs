/*
 * Maps the words of the stage text to the enum values that a Level stores as bytes. StageText
 * starts from Letters, whose values are themselves words from Blocks and Tiles, and looks up the
 * words of a letter in Blocks, Tiles, Options and Caps, in this order. Goals, Lamps and the two
 * supply lists serve single commands. The tables are filled once, when the class is initialised,
 * and are shared by all readers, which only look things up in them.
 */
namespace Zuno.Puzzle;

/// <summary>The words and letters with which stages are drawn and described.</summary>
static class StageVocabulary
{
    /// <summary>The letters that every stage knows. A stage gives others a meaning with these words.</summary>
    public static readonly Dictionary<char, string> Letters = new()
    {
        ['.'] = "",
        ['#'] = "hole",
        ['*'] = "any",
        ['Q'] = "qz",
        ['W'] = "woble",
        ['K'] = "kavu",
        ['D'] = "dramp",
        ['P'] = "pumo",
        ['F'] = "fizzo",
        ['N'] = "nibbet",
        ['<'] = "belt-left",
        ['>'] = "belt-right",
        ['^'] = "belt-up",
        ['v'] = "belt-down",
    };

    /// <summary>
    /// Searched before the other tables, so a word added here hides the same word in Tiles, Options
    /// or Caps. "any-2" looks like a cap with a level but is found here first. Words can't contain
    /// blanks, since definitions are split at them. Goals may repeat a word, as "metal" does,
    /// because only the goal command searches there.
    /// </summary>
    public static readonly Dictionary<string, BlockType> Blocks = new()
    {
        ["any"] = BlockType.NormalBlock,
        ["qz"] = BlockType.Normal1,
        ["woble"] = BlockType.Normal2,
        ["kavu"] = BlockType.Normal3,
        ["dramp"] = BlockType.Normal4,
        ["pumo"] = BlockType.Normal5,
        ["fizzo"] = BlockType.Normal6,
        ["nibbet"] = BlockType.Normal7,
        ["any-2"] = BlockType.GroupBlock2,
        ["any-3"] = BlockType.GroupBlock3,
        ["any-4"] = BlockType.GroupBlock4,
        ["column-2"] = BlockType.VerticalGroup2,
        ["column-3"] = BlockType.VerticalGroup3,
        ["column-4"] = BlockType.VerticalGroup4,
        ["single"] = BlockType.SingleBlock,
        ["star"] = BlockType.StarBlock,
        ["thunder"] = BlockType.ThunderBlock,
        ["brick"] = BlockType.JunkBlock,
        ["note"] = BlockType.MusicNoteBlock,
        ["metal"] = BlockType.IronBlock,
        ["healing-metal"] = BlockType.RegenIronBlock,
        ["bubble"] = BlockType.DryIceBlock,
        ["lollipop"] = BlockType.CDBlock,
        ["black-hole"] = BlockType.BlackholeBomb,
        ["glass"] = BlockType.TransparentBlock,
        ["maker"] = BlockType.SummonsBlock,
        ["bomb"] = BlockType.CubeBomb,
        ["super-bomb"] = BlockType.CubeSuperBomb,
        ["column-bomb"] = BlockType.VerticalBomb,
        ["row-bomb"] = BlockType.HorizontalBomb,
        ["three-column-bomb"] = BlockType.ThreeVerticalBomb,
        ["rocket"] = BlockType.FireCracker,
        ["red-cracker"] = BlockType.CrackerYellow,
        ["wafer"] = BlockType.CrackerBlack,
        ["boss"] = BlockType.bossGerm,
        ["germ"] = BlockType.normalGerm,
        ["moving-germ"] = BlockType.movingGerm,
        ["hungry-germ"] = BlockType.predatorGerm,
        ["armoured-germ"] = BlockType.normalGermArmor,
        ["coin-box"] = BlockType.CoinBox,
        ["surprise-box"] = BlockType.RandomBox,
        ["time"] = BlockType.AddTime1,
        ["turns"] = BlockType.AddTurn1,
        ["ghost"] = BlockType.Ghost,
        ["muncher"] = BlockType.Eater,
        ["neon"] = BlockType.GimoBlock,
        ["coal"] = BlockType.CoalBlock,
        ["diamond"] = BlockType.DiamondBlock,
        ["snowball"] = BlockType.SnowBall,
        ["chain-ball"] = BlockType.ChainBunch,
        ["gap"] = BlockType.DeleteBlock,
        ["gap-2"] = BlockType.DeleteGroup2,
        ["gap-3"] = BlockType.DeleteGroup3,
        ["gap-4"] = BlockType.DeleteGroup4,
        ["faster"] = BlockType.SpeedFast,
        ["slower"] = BlockType.SpeedSlow,
    };

    /// <summary>
    /// The words written out here are joined by 60 made by PipesAnd: 2 families × 10 cap endings ×
    /// 3 directions. A cell has one tile, so of two tile words on a letter the last one counts.
    /// </summary>
    public static readonly Dictionary<string, TileType> Tiles = PipesAnd(new()
    {
        ["hole"] = TileType.EmptyTile,
        ["double-tile"] = TileType.Layer2Tile,
        ["triple-tile"] = TileType.Layer3Tile,
        ["crystal"] = TileType.CrystalTile,
        ["belt-up"] = TileType.ConveyUpTile,
        ["belt-down"] = TileType.ConveyDownTile,
        ["belt-left"] = TileType.ConveyLeftTile,
        ["belt-right"] = TileType.ConveyRightTile,
        ["belt-stop"] = TileType.StopTile,
        ["drops"] = TileType.TriggerFall,
        ["sets"] = TileType.TriggerFirm,
        ["pit"] = TileType.BlackHole,
        ["generator-1"] = TileType.Generator1,
        ["generator-2"] = TileType.Generator2,
        ["generator-3"] = TileType.Generator3,
        ["thunder-tower"] = TileType.ThunderTower,
        ["rocket-tower"] = TileType.FCrackerTower,
    });

    /// <summary>
    /// Cell combines these with a bitwise or in one byte of the block entry, so a letter can carry
    /// several: "keep or-goal" sets both KeepCount and RandomMission. Each value therefore has to
    /// fit into a byte.
    /// </summary>
    public static readonly Dictionary<string, BlockOpt> Options = new()
    {
        ["anywhere"] = BlockOpt.RandomPosition,
        ["every-other"] = BlockOpt.GenToggle,
        ["keep"] = BlockOpt.KeepCount,
        ["often"] = BlockOpt.RandomRemove,
        ["seldom"] = BlockOpt.RandomNone,
        ["or-any"] = BlockOpt.RandomNormal,
        ["or-goal"] = BlockOpt.RandomMission,
        ["or-brick"] = BlockOpt.RandomJunk,
    };

    /// <summary>Caps with their level at the end: "ice-2".</summary>
    public static readonly Dictionary<string, BlockCap> Caps = new()
    {
        ["ice"] = BlockCap.IceCap1,
        ["box"] = BlockCap.PaperBox1,
        ["chain"] = BlockCap.ChainCap1,
        ["gelatin"] = BlockCap.Gelatin1,
    };

    /// <summary>
    /// The value is stored as a byte in Level.mission, where CloseStage takes 0 for a missing goal;
    /// an entry with the value 0 could thus never be used. The keys are also what the player of the
    /// text sees as choices when a goal is misspelt, since Find lists them.
    /// </summary>
    public static readonly Dictionary<string, MissionType> Goals = new()
    {
        ["blocks"] = MissionType.CollectingNormalBlock,
        ["notes"] = MissionType.CollectingMusicNoteBlock,
        ["metal"] = MissionType.CollectingIronBlock,
        ["healing-metal"] = MissionType.CollectingRegenIronBlock,
        ["germs"] = MissionType.EliminateNormalGerm,
        ["bosses"] = MissionType.EliminateBossGerm,
        ["black-bombs"] = MissionType.BurstBlackBomb,
        ["bombs"] = MissionType.BurstAnyBomb,
        ["lollipops"] = MissionType.CollectingCDBlock,
        ["black-holes"] = MissionType.CollectingBlackholeBomb,
        ["glass"] = MissionType.CollectingTransparentBlock,
        ["stars"] = MissionType.CollectingNebuliumBlock,
        ["time"] = MissionType.TimeLimited,
        ["score"] = MissionType.SuperScore,
        ["lamps"] = MissionType.SwitchingLightOn,
        ["ufos"] = MissionType.ActivateUFO,
        ["ghosts"] = MissionType.RemovingGhost,
        ["munchers"] = MissionType.RemovingEater,
        ["neon"] = MissionType.CollectingGimo,
        ["diamonds"] = MissionType.CollectingDiamond,
        ["snowballs"] = MissionType.CollectingSnowBall,
        ["chain-balls"] = MissionType.CollectingChainBunch,
        ["ice"] = MissionType.CollectingIce,
        ["boxes"] = MissionType.CollectingBox,
        ["chains"] = MissionType.CollectingChain,
        ["qz"] = MissionType.CollectingQZ,
        ["woble"] = MissionType.CollectingWoble,
        ["kavu"] = MissionType.CollectingKavu,
        ["dramp"] = MissionType.CollectingDramp,
        ["pumo"] = MissionType.CollectingPumo,
        ["fizzo"] = MissionType.CollectingFizzo,
        ["nibbet"] = MissionType.CollectingNibbet,
    };

    /// <summary>
    /// One word stands for one lamp: "lamps one both one" makes an optionset of three bytes, in the
    /// order of the words.
    /// </summary>
    public static readonly Dictionary<string, OptionType> Lamps = new()
    {
        ["one"] = OptionType.A1,
        ["both"] = OptionType.A2,
        ["steel-one"] = OptionType.B1,
        ["steel-both"] = OptionType.B2,
    };

    /// <summary>Where new rows come in; the stage tells what brings them.</summary>
    public static readonly string[] SupplyPlaces = ["top", "falling", "bottom", "anywhere"];
    /// <summary>
    /// The order in both lists is part of the stored data, since ReadRows saves reason * 4 + place:
    /// "falling makers" is 1 * 4 + 1 = 5. Moving an entry, or adding a place, changes the meaning
    /// of stages already written. "lines" must stay first, as it stands in for a missing reason.
    /// </summary>
    public static readonly string[] SupplyReasons = ["lines", "makers", "clock"];

    /// <summary>Pipes: "pipe-down", with a cap "pipe-left-ice-2"; those that let the block fall on are chutes.</summary>
    static Dictionary<string, TileType> PipesAnd(Dictionary<string, TileType> tiles)
    {
        // The empty ending is the pipe without a cap. Levels end at 3 here, while TryCap allows 5
        // for blocks. The order must match that of the codes in TileType.
        string[] caps = ["", "-ice-1", "-ice-2", "-ice-3", "-box-1", "-box-2", "-box-3", "-chain-1", "-chain-2", "-chain-3"];
        // Codes are counted up from here and not looked up by name, so the 60 values in TileType
        // must follow one another without a gap. The direction changes fastest, then the cap, then
        // the family: "pipe-left-ice-2" is 2 * 3 + 1 = 7 above the start, and "chute-down" is 30
        // above it.
        var code = TileType.PipeFirmNone0Down;
        foreach (var family in (ReadOnlySpan<string>)["pipe", "chute"])
        {
            foreach (var cap in caps)
            {
                // Add throws on a word that is already there, so a clash with a handwritten tile
                // stops the class from initialising and doesn't silently replace the tile.
                foreach (var direction in (ReadOnlySpan<string>)["down", "left", "right"])
                    tiles.Add($"{family}-{direction}{cap}", code++);
            }
        }
        // The same dictionary that came in, now extended, so the call can wrap the initialiser of
        // Tiles.
        return tiles;
    }
}
