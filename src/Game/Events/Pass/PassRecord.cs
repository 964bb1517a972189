using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The player's pass and the tables of its season.</summary>
static class PassRecord
{
    public static ZnPassEvent? Now => PassEvent.Record.Now;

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
        var pass = PassEvent.Record.Now ??= new();
        (pass.znpassId, pass.znpassRemainTime, pass.packetTime) = (reply.znpassId, reply.znpassRemainTime, reply.packetTime);
        (pass.znpassLevel, pass.znpassPoint, pass.znpassType) = (reply.znpassLevel + 1, reply.znpassPoint, reply.znpassType);
        pass.isSeasonStart = false;
        CountGifts(reply.levelRewardList ?? []);
    }

    /// <summary>Missions have brought points.</summary>
    public static void Take(ZnPassMissionReward progress)
    {
        if (Now is not { } pass)
            return;
        var present = pass.znpassLevel;
        (pass.znpassLevel, pass.znpassPoint) = (progress.znpassLevel + 1, progress.znpassPoint);
        Mark(pass.levelReward || HasGifts(present, []));
    }

    /// <summary>The button in the lobby calls as long as a gift waits.</summary>
    /// <param name="taken">All that was taken in this season.</param>
    public static void CountGifts(List<ZnPassLevelReward> taken) => Mark(HasGifts(first: 1, taken));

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

    /// <summary>Whether a level that is done, from the first one on, has something to take.</summary>
    static bool HasGifts(int first, List<ZnPassLevelReward> taken) => Levels.Values.Any(row =>
    {
        var done = taken.Find(level => level.level == row.lv);
        return row.lv >= first && row.lv < Now!.znpassLevel
            && (row.free_rw_type != "" && done is not { freeReward: 1 } || IsPremium && row.premium_rw_type != "" && done is not { premiumReward: 1 });
    });

    static void Mark(bool hasGifts)
    {
        Now!.levelReward = hasGifts;
        EpisodeManager.Find<PassButton>()?.Mark();
    }
}
