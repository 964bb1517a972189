using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Chooses the tips that fit what the player is about to see.</summary>
static class LoadingTips
{
    /// <summary>The unlocked tips for a scene. Those for a stage speak of something that lies on its board, if there are any.</summary>
    public static List<TipData> For(string scene, Level? stage, List<TipData> unlocked)
    {
        if (scene == "Character")
            return unlocked.FindAll(static tip => tip.sorting == "CHARACTER");
        if (scene == "Ingame" && stage != null && ForStage(stage, unlocked) is { Count: > 0 } fitting)
            return fitting;
        return unlocked.FindAll(static tip => tip.sorting == "COMMON");
    }

    static List<TipData> ForStage(Level stage, List<TipData> unlocked)
    {
        var names = new HashSet<string>();
        for (var y = 0; y < stage.height; y++)
        {
            for (var x = 0; x < stage.width; x++)
            {
                names.Add(EnumConverter.FileDataToBlock(stage.blockType(x, y), stage.blockGrade(x, y)).ToString());
                names.Add(((BlockCap)stage.blockCapsule(x, y)).ToString());
                names.Add(((TileType)stage.tileValue(x, y)).ToString());
            }
        }
        for (var y = 0; y < stage.extensionHeight; y++)
        {
            for (var x = 0; x < stage.width; x++)
            {
                names.Add(EnumConverter.FileDataToBlock(stage.extensionType(x, y), stage.extensionGrade(x, y)).ToString());
                names.Add(((BlockCap)stage.extensionCapsule(x, y)).ToString());
            }
        }
        return unlocked.FindAll(tip => tip.sorting == "INGAME" && names.Any(name => name.Contains(tip.details)));
    }
}
