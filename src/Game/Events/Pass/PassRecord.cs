using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The player's pass and the tables of its season.</summary>
static class PassRecord
{
    public static ZnPassEvent? Now => UIManager.instance.znPassEventData;

    /// <summary>Of the season.</summary>
    public static long SecondsLeft => Now is { } pass ? Remaining.Of(pass.znpassRemainTime, pass.packetTime) : 0;

    public static bool IsPremium => Now is { znpassType: 1 };

    public static DBZnPassData? Season => MasterData.instance.znPassData.GetValueOrDefault(Now?.znpassId ?? 0);

    /// <summary>By their numbers.</summary>
    public static Dictionary<int, DBZnPassLevelData> Levels => MasterData.instance.GetZnPassLevelData(Season?.level_group ?? "") ?? [];

    public static BundlePath Atlas => Season is { } season ? UIManager.instance.GetZnPassBundlePath(season.znpass_atlas) : BundlePath.None;

    /// <summary>The server counts the levels that are done, the game the one that is under way.</summary>
    public static void Take(ToC_znpassscene reply)
    {
        var pass = UIManager.instance.znPassEventData ??= new();
        (pass.znpassId, pass.znpassRemainTime, pass.packetTime) = (reply.znpassId, reply.znpassRemainTime, reply.packetTime);
        (pass.znpassLevel, pass.znpassPoint, pass.znpassType) = (reply.znpassLevel + 1, reply.znpassPoint, reply.znpassType);
        pass.isSeasonStart = false;
    }

    /// <summary>Shows a level with its points: "Lv.3", "20/30".</summary>
    /// <returns>How full it is.</returns>
    public static float Show(int level, int points, ZNLabel levelLabel, ZNLabel countLabel)
    {
        if (Season is { } season && level > season.max_lv)
        {
            levelLabel.SetKey("BUDDY_LEVEL_MAX2");
            countLabel.SetKey("COM_COMPLETE");
            return 1;
        }
        var row = Levels.GetValueOrDefault(level);
        levelLabel.SetLiteral(row == null ? "Lv.-" : $"Lv.{level}");
        countLabel.SetLiteral(row == null ? "- / -" : $"{points}/{row.needpt}");
        return row is { needpt: > 0 } ? points / (float)row.needpt : 0;
    }
}
