using Zuno.Protocol;
using Zuno.Tables;
using static Zuno.Game.TableQueries;

namespace Zuno.Game;

/// <summary>Start values, tips, tutorial steps, quests, episode rewards and speech bubbles.</summary>
public static class LobbyQueries
{
    extension(MasterData data)
    {
        /// <summary>A number of the start table.</summary>
        /// <param name="missing">Stands in for one that isn't there, or not loaded yet.</param>
        public int StartValue(string key, int missing = 0) =>
            Row(data.startTable, key) is { } row && int.TryParse(row.startvalue, out var value) ? value : missing;

        /// <summary>The tips unlocked so far.</summary>
        public List<TipData> getTipData(int currentEpisode) => Rows(data.tipData, row => row.episode <= currentEpisode);

        public DBTutorialPlayData? GetTutorialPlayData(string stepKey) =>
            data.tutorialPlayData?.Values.FirstOrDefault(row => Is(row.tutokey, stepKey));

        public TutorialData? getTutorialData(int tutorialNumber) => data.tutorialTable.GetValueOrDefault(tutorialNumber);

        public Dictionary<string, DBQuestConfigData> GetQuestConfigData() => Keyed(data.questConfigData, static row => row.quest_key);

        /// <summary>The reward boxes of the map by stage.</summary>
        public Dictionary<int, DBEpisodeReward> GetEpisodeRewardData() => Keyed(data.episodeRewardData, static row => row.stage);

        /// <summary>What lies in the reward box of a stage. The stage must have one.</summary>
        public List<EventReward> GetEpisodeRewardItem(int stage) =>
            [.. data.GetEpisodeRewardData()[stage].Rewards()
                .Select(static reward => new EventReward { rewardType = reward.Type, rewardCode = reward.Code, rewardCount = reward.Count })];

        public Dictionary<string, DBBubbleConditionData> GetBubbleConditionData() =>
            Keyed(data.bubbleConditionData, static row => row.bb_condition_key);

        public Dictionary<string, DBBubbleConfigData> GetBubbleConfigData() => Keyed(data.bubbleConfigData, static row => row.bb_key);

        public DBMissionData? GetMissionData(string missionCode) => data.missionData?.Find(row => Is(row.missioncode, missionCode));
    }
}
