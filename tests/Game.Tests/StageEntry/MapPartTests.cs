using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>What stands on the map of an episode.</summary>
public sealed class MapPartTests : ScriptedGame
{
    static UserData User => GlobalDataManager.UserData;

    /// <param name="places">Where the friends stand side by side, in steps from the middle.</param>
    [Theory]
    [InlineData(1, "0")]
    [InlineData(3, "0 -1 1")]
    [InlineData(4, "0 -1 1 2")]
    [InlineData(5, "0 -2 -1 1 2")]
    public void FriendsStandSideBySideAfterATap(int count, string places)
    {
        PlayState.Now.curStageData = new() { stage = 3, friends = [.. Enumerable.Range(1, count).Select(static id => new StageFriendData { userId = id })] };
        var profile = Put<MyProfile>("map/MyProfile");
        profile.Set_Profile(2, skeletonHeight: 100);
        var strip = profile.obj_FriendProfile;
        strip.ClickedProfile();
        Assert.Equal(places, string.Join(' ', strip.list_Profile.Take(count).Select(static item => item.Object.Position.X / 58)));
        strip.ClickedProfile();
        Assert.Equal(8 * (count - 1), strip.list_Profile[count - 1].Object.Position.X);
        profile.Set_Profile(-1, skeletonHeight: 100);
        Assert.False(strip.Object.Active);
    }

    /// <summary>A tap asks for the next episode only when the last stage of all is cleared.</summary>
    [Theory]
    [InlineData(2, 2, 50, 2, "episodeopen")]
    [InlineData(2, 2, 50, 0, "")]
    [InlineData(1, 2, 50, 2, "")]
    [InlineData(59, 59, 1019, 3, "")]
    public void TheLockOpensTheNextEpisode(int focus, int highest, int stage, int stars, string expected)
    {
        (User.focusEpisode, User.userMaxEpisode, User.userMaxStage, GlobalDataManager.maxEpisodeCount) = (focus, highest, stage, 60);
        PlayState.Now.curStageData = new() { stage = stage + 1, star = stars };
        Server.Reply("episodeopen", new ToC_episodeopen());
        var hole = Put<EpisodeLock>("map/EpisodeLock");
        hole.Clicked_EpisodeLock();
        Host.Advance(0.5f);
        Assert.Equal(expected, NetworkManager.instance.lastReq.Contains("episodeopen") ? "episodeopen" : "");

        hole.Set_WormHoleOpen(open: true, animate: true, end: false);
        Assert.True(hole.obj_WormHoleOff.Active);
        Host.Advance(0.5f);
        Assert.Equal((true, false), (hole.obj_WormHoleOn.Active, hole.obj_WormHoleOff.Active));
    }

    [Fact]
    public void TheCharacterJumpsIntoTheLockAndIsGone()
    {
        (GlobalDataManager.mapType, UIManager.instance.maxStageInEpisode) = (1, 17);
        var figure = Put<MyCha>("map/MyCha");
        figure.JumpTo_Cha(fromStage: 16);
        Host.Advance(1.2f);
        Assert.Equal((new(-4, 1348), 0), (figure.Object.Position, figure.obj_Figure.Alpha));
    }

    T Put<T>(string layout) where T : Component => World.Layouts.Load(layout)!.Instantiate(World.Create("Map")).Get<T>()!;
}
