using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>Where the buttons of quests lead, with three episodes of two stages and a player in the last one.</summary>
public sealed class QuestGoTests : IDisposable
{
    readonly HeadlessHost host = new();
    string opened = "";

    public QuestGoTests()
    {
        MissionType[] missions = [MissionType.CollectingIce, MissionType.CollectingIce, MissionType.CollectingBox, MissionType.CollectingBox, MissionType.CollectingBox, MissionType.CollectingChain];
        Directory.CreateDirectory(StoredFiles.Folder);
        for (var episode = 0; episode < 3; episode++)
        {
            var file = new ThemeFile();
            file.levels.AddRange(missions[(2 * episode)..(2 * episode + 2)].Select(mission => new Level
            {
                width = 1,
                height = 1,
                tiles = new byte[Level.offTile],
                blocks = new byte[Level.offBlock],
                mission = (byte)mission,
            }));
            File.WriteAllBytes(StoredFiles.PathOf($"Episode{episode + 1}.ep"), file.Write());
        }
        host.World.Scenes.Add("Episode", () => new SceneObject("Episode"));
        host.World.Scenes.Load("Episode");
        UIManager.instance.maxStageInEpisode = 2;
        (GlobalDataManager.UserData.userMaxStage, GlobalDataManager.UserData.userMaxEpisode) = (4, 2);
        var targets = host.World.State<QuestTargets>();
        targets.OpenStage = wanted => opened = $"{wanted.Stage} of {wanted.Episode}";
        targets.Add("gacha", () => opened = "gacha");
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("serverstage", 2, "1 of 0")]
    [InlineData("serverstage", 3, "2 of 1")]
    [InlineData("serverstage", 0, "")]
    [InlineData("maxstage", 0, "4 of 2")]
    [InlineData("targetstage", 0, "1 of 0")]
    [InlineData("targetstage", 0, "4 of 2", "MISSION_DESTROY_PAPER")]
    [InlineData("targetstage", 0, "", "MISSION_DESTROY_CHAIN")]
    [InlineData("targetstage", 0, "", "MISSION_NOTHING")]
    [InlineData("gacha", 0, "gacha")]
    [InlineData("room", 0, "")]
    public void QuestsLeadToTheirPlaces(string goType, int stage, string place, string quest = "MISSION_DESTROY_ICE")
    {
        GOHelper.QuestGo(quest, goType, stage);
        Assert.Equal(place, opened);
    }
}
