using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game.Tests;

/// <summary>League grades: the first ten, the best of the masters, then by score.</summary>
public sealed class GradeTests : IDisposable
{
    readonly HeadlessHost host = new();

    public GradeTests() => MasterData.instance.cheerUpLeagueGradeData =
    [
        Grade(1, 1, rank: 10), Grade(1, 2, rate: 1), Grade(1, 3, rate: 5), Grade(2, 1, score: 5000), Grade(3, 1, score: 3000), Grade(8, 1),
    ];

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(10, -1, 0, 0, "icon_Tier_Master_01")]
    [InlineData(11, 3, 200, 0, "icon_Tier_Master_03")]
    [InlineData(11, 30, 200, 4000, "icon_Tier_Ruby_01")]
    [InlineData(11, -1, 0, 6000, "icon_Tier_Diamond_01")]
    [InlineData(11, -1, 0, 10, "icon_Tier_none_01")]
    public void TheHighestGradeThatFitsCounts(int rank, int masterRank, int masters, int score, string emblem)
    {
        var sprite = host.World.Create("Emblem").Add<SpriteView>();
        GOHelper.SetCheerUpGradeIcon("L1", sprite, null, default, rank, masterRank, score, masters, enable: true);
        Assert.Equal(emblem, sprite.SpriteName);
    }

    [Theory]
    [InlineData(4000, 3, 2)]
    [InlineData(6000, 2, null)]
    public void AScoreTellsItsGradeAndTheNext(int score, int group, int? next)
    {
        MasterData.instance.cheerUpLeagueGradeData.RemoveAt(0);
        Assert.Equal(group, GOHelper.GetCheerUpGradeDataFromScore("L1", score)?.group);
        Assert.Equal(next, GOHelper.GetCheerUpGradeDataFromScore("L1", score, isNextGrade: true)?.group);
    }

    [Theory]
    [InlineData(0, 10, "-")]
    [InlineData(100, 10_000, "100")]
    [InlineData(101, 10_000, "2%")]
    [InlineData(9_950, 10_000, "99%")]
    [InlineData(101, 0, "99%")]
    public void PlacesBehindTheHundredthAreShares(int rank, int participants, string text)
    {
        var label = host.World.Create("Rank").Add<ZNLabel>();
        GOHelper.SetTeamBattleRank(label, rank, participants, topUsingStringKey: false, rateUsingStringKey: false);
        Assert.Equal(text, label.Printed);
    }

    static DBCheerUpLeagueGradeData Grade(int group, int order, int rank = 0, int rate = 0, int score = 0) =>
        new() { cu_league_grade = "L1", group = group, cu_order = order, rank = rank, rate = rate, score = score };
}
