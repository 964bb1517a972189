using System.Numerics;
using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Nobody buys or starts what has just come up below an impatient finger. Whoever looks first can press it.</summary>
public sealed class QuickTapTests : IDisposable
{
    const int Taps = 10, CalmFrames = 45;

    /// <summary>Below the last control of each way something comes up that costs. The words are those of <see cref="PopupWalk"/>.</summary>
    const string Ways = """
        Episode: BTN_StageStart without Booster1 Item2
        Episode: BTN_StageStart
        Episode: BTN_Quest IMG_BtnGo
        Episode: TodayZNBtn BTN_Ok
        Episode: EV_WAVE BTN_Start
        Episode: new:EV_CHEERUP BTN_Start
        Episode: ticket BTN_Buy
        Episode: shop BTN_CoinHeart
        Season: OBJ_SeasonStage1/Plate
        CheerUp: BTN_Start
        """;

    /// <summary>Frames from one tap to the next.</summary>
    public static readonly TheoryData<int> Paces = [6, 12, 18, 24, 30, 38];

    readonly PlayedGame game = new();
    readonly PopupWalk walk;

    public QuickTapTests()
    {
        walk = new(game);
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        foreach (var name in new[] { "EV_WAVE", "EV_SEASON", "EV_CHEERUP" })
            game.Server.OpenEvent(name);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Paces))]
    public void TapsInARowCostNothing(int pace) => Assert.Equal("", string.Join('\n', Ways.Split('\n').SelectMany(way => Follow(way, pace))));

    [Fact]
    public void WhoeverLooksFirstCanPressIt() => Assert.Equal([], Ways.Split('\n').Where(way => !Follow(way, CalmFrames).Any()));

    [Theory]
    [MemberData(nameof(Paces))]
    public void TapsThroughTheEndOfAPlayDontContinueIt(int pace)
    {
        Lose().Press("Btn_Next");
        game.Host.Until(() => game.Host.Shows("BTN_Continue"));
        var place = game.Host.Find("BTN_Continue").GetBelow<HitArea>()!.Middle;
        Lose();
        Assert.Equal([], Tap(place, pace));
        Assert.True(game.Host.Shows("BTN_Continue"));
    }

    /// <summary>The banner of a lost play passes by itself, perhaps just when it is tapped away.</summary>
    [Fact]
    public void ATapThatMissesTheBannerDoesntContinueThePlay()
    {
        Lose();
        game.Host.Until(() => game.Host.World.FindActive("BTN_Continue") != null);
        game.Host.Advance(0.6f);
        var place = game.Host.Find("BTN_Continue").GetBelow<HitArea>()!.Middle;
        Assert.Equal([], TapWatch.Tap(game.Host.World, place, 1, static () => 6, game.Host.Step));
        Assert.True(game.Host.Shows("BTN_Continue"));
    }

    ServedStage Lose()
    {
        var stage = new ServedStage(game, ServedStage.Short, PlayMode.Normal);
        stage.Draw();
        game.Host.Until(() => game.Host.Shows("Btn_Next"));
        return stage;
    }

    /// <summary>Of several rows each one is tapped.</summary>
    IEnumerable<string> Follow(string way, int pace)
    {
        for (var row = 0; Reach(way).ElementAtOrDefault(row) is { } control; row++)
        {
            foreach (var cost in Tap(control.Middle, pace))
                yield return $"{way}: {cost}";
        }
    }

    /// <returns>The last controls of the way.</returns>
    IEnumerable<HitArea> Reach(string way)
    {
        var (scene, presses) = way.Split(": ") is [var place, var rest] ? (place, rest.Split(' ')) : throw new FormatException(way);
        walk.Enter(scene);
        foreach (var press in presses[..^1])
        {
            walk.Press(press);
            game.Host.Advance(0.5f);
        }
        return game.Host.Pressable().Where(area => PopupWalk.LiesOn(area.Object, presses[^1].Split('/')));
    }

    IReadOnlyList<string> Tap(Vector2 place, int pace) => TapWatch.Tap(game.Host.World, place, Taps, () => pace, game.Host.Step);
}
