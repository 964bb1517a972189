using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the map of the season told last, for its stages too.</summary>
public sealed class SeasonState
{
    /// <summary>The progress on the lobby's map; null while that isn't covered by the season's.</summary>
    int? normalStage;

    public static SeasonState Now => World.Current.State<SeasonState>();

    /// <summary>The number of stages after which the story ends.</summary>
    public static int StageCount => MasterData.instance.GetSeasonConfigData().GetValueOrDefault("SE_STAGE_MAX")?.se_value ?? 0;

    public string eventCode { get; private set; } = "";

    /// <summary>The index of the highest open stage.</summary>
    public int maxStage { get; private set; }

    public List<SeasonStageData> stages { get; private set; } = [];

    static UserData User => GlobalDataManager.UserData;

    public void Take(ToC_sescene reply)
    {
        (eventCode, maxStage, stages) = (reply.eventCode, reply.maxStage - 1, reply.stages ?? []);
        (User.userCharCode, User.playChaData) = (reply.curCharCode, reply.myBuddy ?? User.playChaData);
        User.slotCharDataListForStartPacket = reply.slotCharacters;
        UIManager.instance.heartCountInGiftBox = reply.heartInGiftbox;
        // Stages of the season can be entered as far as it is open, however far the player is in the lobby.
        if (normalStage == null)
        {
            normalStage = User.userMaxStage;
            SceneManager.instance.Leaving += GiveBack;
        }
        User.userMaxStage = maxStage;
    }

    /// <summary>A stage was cleared, and may be tried again before the map is told anew.</summary>
    public void Clear(ToC_seend reply) => stages.Find(data => data.stage == reply.stage)?.star = reply.star;

    /// <summary>A setting of the running season; null when it has none of this name.</summary>
    public string? Text(string key) => MasterData.instance.Settings.FindEventText(eventCode, key);

    /// <param name="part">Such as "scene" or "popup".</param>
    public BundlePath Skin(string part) => EventAtlas.Of(eventCode, "SE_ATLAS", "season", part);

    /// <summary>What the first clear of a stage brings.</summary>
    /// <param name="index">From 0.</param>
    public EventReward? FirstClear(int index) => MasterData.instance.GetSeasonClearRewardData(eventCode, index + 1) is { } row
        ? new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount }
        : null;

    /// <summary>On every way out of the season, the player is again as far as before.</summary>
    void GiveBack(string from, string to)
    {
        if (to is "Season" or "Ingame" || normalStage is not { } stage)
            return;
        // Who has logged out is nowhere.
        if (User.userMaxStage >= 0)
            User.userMaxStage = stage;
        normalStage = null;
        SceneManager.instance.Leaving -= GiveBack;
    }
}
