using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>Requests as screens send them, against a server that answers as the test says.</summary>
public sealed class RequestErrorTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly ScriptedServer server = new();
    readonly List<string> heard = [];

    public RequestErrorTests()
    {
        GameClient.Start(host.World, server.Address, scene: null);
        ZNBuildHelper.serverUrl = server.Address;
        foreach (var scene in new[] { "Title", "Episode", "Azit" })
            host.World.Scenes.Add(scene, () => new SceneObject(scene));
    }

    static NetworkManager Network => NetworkManager.instance;

    static bool Locked => PopupManager.instance.FrontGuard.Up || PopupManager.instance.EscapeLock.Up;

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void ATimeOutOffersToTryAgainForTheSameSender()
    {
        Send(new ToS_heartbeat());
        host.World.Background.Delay = 60;
        Network.sendPacket(new ToS_quest(), Hear, () => heard.Add("failed"));
        host.Advance(59.9f);
        Assert.True(Locked);
        host.Advance(0.2f);
        Assert.False(Locked);
        Assert.Contains("(-2)", MessageText);

        host.World.Background.Delay = 0;
        host.Press("BTN_OK");
        host.Step(2);
        Assert.Equal(["ToC_quest"], heard);
    }

    [Fact]
    public void AMessageThatReplacesTheOfferEndsTheRequest()
    {
        Send(new ToS_heartbeat());
        host.World.Background.Delay = float.PositiveInfinity;
        Network.sendPacket(new ToS_quest(), Hear, () => heard.Add("failed"));
        host.Advance(60.1f);
        Assert.Empty(heard);
        host.World.Background.Delay = 0;
        server.Refuse("heartbeat", 20006);
        Send(new ToS_heartbeat());
        Assert.Equal(["failed"], heard);
        host.Press("BTN_OK");
        host.Step(2);
        Assert.Equal(["failed"], heard);
    }

    [Theory]
    [InlineData("""{"error":{"errCode":30001,"errMsg":"userdata\":1"}}""", 200, "userdata\":1", "")]
    [InlineData("""{"error":"no record"}""", 200, "(-6)", "")]
    [InlineData("""{"data":{"specialQuests":3}}""", 200, "(-3)", "Title")]
    [InlineData("""{"data":null}""", 200, "(-3)", "Title")]
    [InlineData("{}", 200, "(-3)", "Title")]
    [InlineData("<html>", 200, "(-3)", "Title")]
    [InlineData("{}", 502, "(-4)", "Title")]
    public void AReplyThatIsNoneShowsAMessage(string body, int status, string text, string scene)
    {
        server.Reply("quest", body, status);
        Network.sendPacket(new ToS_quest(), Hear, () => heard.Add("failed"));
        host.Step(2);
        Assert.Contains(text, MessageText);
        Assert.Equal(["failed"], heard);
        host.Press("BTN_OK");
        host.Step(2);
        Assert.Equal(scene, host.World.Scenes.Active);
    }

    [Theory]
    [InlineData("ftp://127.0.0.1/")]
    [InlineData("")]
    public void AnAddressThatNobodyCanAskIsAFailureLikeOthers(string address)
    {
        ZNBuildHelper.serverUrl = address;
        Network.sendPacket(new ToS_quest(), Hear, () => heard.Add("failed"));
        host.Step(2);
        Assert.Equal(["failed"], heard);
        Assert.Contains("(-4)", MessageText);
        Assert.False(Locked);
    }

    [Fact]
    public void AFaultyScreenLeavesNoLockBehindAndIsReportedOnce()
    {
        host.StopsAtErrors = false;
        GlobalDataManager.UserData.accessToken = "secret";
        Network.sendPacket(new ToS_heartbeat(), _ => throw new InvalidOperationException("a screen's own fault"));
        Network.sendPacket(new ToS_heartbeat(), _ => throw new InvalidOperationException("another"));
        host.Step(3);
        Assert.False(Locked || host.Shows("PopupWait"));
        var report = Assert.Single(server.Requests, static request => request.Operation == "exception");
        Assert.Contains("a screen's own fault", report.Text);
        Assert.DoesNotContain("secret", report.Text);
        host.Press("BTN_OK");
        Assert.True(host.World.Quitting);
    }

    [Theory]
    [InlineData(20003, "KNOWN", "A known text(20003)", "Title")]
    [InlineData(20012, "", "Update!(20012)", "Title")]
    [InlineData(21006, "KNOWN", "A known text", "")]
    [InlineData(22102, "KNOWN", "A known text", "Episode")]
    [InlineData(26004, "KNOWN", "A known text", "Azit")]
    [InlineData(30000, "KNOWN", "A known text", "")]
    [InlineData(30000, "MISSING", "(30000)", "")]
    [InlineData(30001, "KNOWN", "KNOWN", "")]
    [InlineData(77777, "KNOWN", "A known text(77777)", "")]
    public void EachErrorHasItsTextAndItsWayOn(int code, string key, string text, string scene)
    {
        LoadTexts();
        GlobalDataManager.ingameEventType = INGAME_EVENT_TYPE.AZIT;
        server.Refuse("quest", code, key);
        Send(new ToS_quest());
        Assert.Equal(text, MessageText);
        host.Press("BTN_OK");
        host.Step(2);
        Assert.Equal(scene, host.World.Scenes.Active);
    }

    [Theory]
    [InlineData("https://game.example/update", 1)]
    [InlineData("file:///etc/passwd", 0)]
    public void OnlyAddressesOfTheWebAreOpened(string address, int opened)
    {
        server.Refuse("zunoendpoint", 20013, "", address);
        Send(new ToS_zunoendpoint());
        host.Press("BTN_OK");
        Assert.Equal((opened, true), (host.OpenedAddresses.Count, host.World.Quitting));
    }

    [Fact]
    public void AForgottenAccountNeedsNoMessage()
    {
        AccountValues.Write(UIManager.guestPrefsKey, "mid");
        server.Refuse("quest", 20015);
        Send(new ToS_quest());
        Assert.Equal(("Title", false, false), (host.World.Scenes.Active, host.Shows("PopupSystem"), AccountValues.Has(UIManager.guestPrefsKey)));
    }

    static void LoadTexts()
    {
        MasterData.instance.isLoaded = true;
        MasterData.instance.stringTable = new()
        {
            ["KNOWN"] = new() { EN = "A known text" },
            ["ERROR_NEED_RESOURCE_UPDATE"] = new() { EN = "Update!" },
        };
    }

    string MessageText => host.Text("TXT_Desc");

    void Hear(ToC_Base reply) => heard.Add(reply.GetType().Name);

    void Send(ToS_Base request)
    {
        Network.sendPacket(request);
        host.Step(3);
    }
}
