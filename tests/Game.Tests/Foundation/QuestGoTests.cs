using System.Text.Json.Nodes;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>Where the buttons of quests lead, with three episodes of two stages and a player in the last one.</summary>
public sealed class QuestGoTests : ScriptedGame
{
    string opened = "";

    public QuestGoTests()
    {
        MissionType[] missions = [MissionType.CollectingIce, MissionType.CollectingIce, MissionType.CollectingBox, MissionType.CollectingBox, MissionType.CollectingBox, MissionType.CollectingChain];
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
            File.WriteAllBytes(StoredFiles.PathOf($"Episode{episode + 1}.ep"), file.WriteToByteArray());
        }
        World.Scenes.Add("Episode", () => new SceneObject("Episode"));
        World.Scenes.Load("Episode");
        UIManager.instance.maxStageInEpisode = 2;
        (GlobalDataManager.UserData.userMaxStage, GlobalDataManager.UserData.userMaxEpisode) = (4, 2);
        Server.Answers("mailbox", _ =>
        {
            opened = "mailbox";
            return new("{}", Status: 502);
        });
        Server.Answers("stageinfo", request =>
        {
            var asked = JsonNode.Parse(request.Text)!["data"]!;
            opened = $"{asked["stage"]} of {asked["episode"]}";
            return new("{}", Status: 502);
        });
    }

    [Theory]
    [InlineData("serverstage", 2, "2 of 1")]
    [InlineData("serverstage", 3, "3 of 2")]
    [InlineData("serverstage", 0, "")]
    [InlineData("maxstage", 0, "5 of 3")]
    [InlineData("targetstage", 0, "2 of 1")]
    [InlineData("targetstage", 0, "5 of 3", "MISSION_DESTROY_PAPER")]
    [InlineData("targetstage", 0, "", "MISSION_DESTROY_CHAIN")]
    [InlineData("targetstage", 0, "", "MISSION_NOTHING")]
    [InlineData("giftbox", 0, "mailbox")]
    public void QuestsLeadToTheirPlaces(string goType, int stage, string place, string quest = "MISSION_DESTROY_ICE")
    {
        GOHelper.QuestGo(quest, goType, stage);
        Host.Step(2);
        Assert.Equal(place, opened);
    }
}
