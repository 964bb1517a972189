using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Zuno.Game.Tests.LongestFirst", "Zuno.Game.Tests")]

namespace Zuno.Game.Tests;

/// <summary>Classes run side by side. Those that take longest begin first, so that nobody waits for one of them at the end.</summary>
public class LongestFirst : ITestCollectionOrderer
{
    static readonly string[] longest =
    [
        nameof(EveryPopupTests), nameof(FirstHourTests), nameof(RoadTests), nameof(PlayedStageTests), nameof(AttackTests),
        nameof(BadLineTests), nameof(QuickTapTests), nameof(EventEndTests), nameof(PaymentWalkTests),
    ];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderByDescending(static one => longest.Contains(one.DisplayName[(one.DisplayName.LastIndexOf('.') + 1)..]));
}
