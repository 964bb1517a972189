using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tells a stage which boxes of running events may appear in it.</summary>
static class EventBoxes
{
    public static BoxDrops Read()
    {
        var user = GlobalDataManager.UserData;
        return new BoxDrops
        {
            KeyBoxes = GlobalDataManager.keyBlockGen,
            KeyBoxGrade = GlobalDataManager.keyBoxGrade,
            Churros = PlayState.Now.inChurrosEvent == 1 ? ChurrosNumbers() : null,
            ChurrosAtlas = ChurrosAtlas(ChurrosEvent.Record.Now?.eventCode),
            FurthestStage = user.userMaxStage,
            EpisodesBehind = Math.Max(0, user.userMaxEpisode - user.userCurEpisode),
            SpecialQuest = PlayState.Now.isGameStartFromSpecialQuest,
            TestPlay = PlayState.Now.isTestMode,
        };
    }

    /// <summary>The values of the churros configuration that are numbers.</summary>
    static Dictionary<string, float> ChurrosNumbers()
    {
        var numbers = new Dictionary<string, float>();
        foreach (var (name, row) in MasterData.instance.churrosConfigData ?? [])
        {
            if (float.TryParse(row.fc_value, out var number))
                numbers.Add(name, number);
        }
        return numbers;
    }

    static string ChurrosAtlas(string? eventCode) =>
        MasterData.instance.GetChurrosEventData(eventCode)?.GetValueOrDefault("FC_ATLAS")?.fc_value ?? "";
}
