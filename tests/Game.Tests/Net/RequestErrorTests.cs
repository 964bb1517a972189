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
        server.Accept("heartbeat", "quest", "exception");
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
        // A screen may keep the player away until it has its reply.
        using var guard = PopupManager.instance.FrontGuard.Take();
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
        Assert.True(Locked);
    }

    /// <summary>As when the shop has said something, and behind it points of the pass lead to their screen.</summary>
    [Fact]
    public void WhatWasToldBeforeCanBeReadWhileAScreenWaitsForAnotherTry()
    {
        server.Reply("quest", "{}", 502);
        Message.TellText("You have enough hearts");
        Message.TellText("Really");
        using var guard = PopupManager.instance.FrontGuard.Take();
        Network.sendPacket(new ToS_quest(), Hear, () => heard.Add("failed"));
        host.Advance(1);
        server.Reply("quest", new ToC_quest());
        for (var message = 0; message < 3; message++)
        {
            host.Press("BTN_OK");
            host.Advance(0.5f);
        }
        Assert.Equal(["ToC_quest"], heard);
        Assert.True(Locked);
    }

    [Fact]
    public void OneAnswerSendsAllAgainThatABrokenLineStopped()
    {
        server.Reply("quest", "{}", 502);
        server.Reply("heartbeat", "{}", 502);
        Network.sendPacket(new ToS_quest(), Hear, () => heard.Add("failed"));
        Network.sendPacket(new ToS_heartbeat(), Hear, () => heard.Add("failed"));
        host.Step(3);
        // What the line stopped is asked for again in the next scene, too.
        SceneManager.instance.ChangeScene("Episode");
        host.Step(4);
        server.Reply("quest", new ToC_quest());
        server.Reply("heartbeat", new ToC_heartbeat());
        Assert.Empty(heard);
        host.Press("BTN_OK");
        host.Step(3);
        Assert.Equal(["ToC_heartbeat", "ToC_quest"], heard.Order());
        Assert.False(Message.IsOpen || Locked && !host.Shows("PopupLoading"));
    }

    [Fact]
    public void ALineThatStaysBrokenLeadsToTheTitle()
    {
        server.Reply("stageinfo", "{}", 502);
        Network.sendPacket(new ToS_stageinfo(), Hear, () => heard.Add("failed"));
        for (var attempt = 0; attempt < 4; attempt++)
        {
            host.Step(3);
            Assert.Equal("", host.World.Scenes.Active);
            host.Press("BTN_OK");
        }
        host.Step(3);
        Assert.Equal(("Title", 4), (host.World.Scenes.Active, server.Requests.Count(static request => request.Operation == "stageinfo")));
        Assert.Equal(["failed"], heard);
    }

    [Theory]
    [InlineData(30001)]
    [InlineData(26004)]
    public void ASceneThatCannotOpenLeadsToAnother(int code)
    {
        PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.AZIT;
        server.Refuse("quest", code, "closed");
        SceneManager.instance.ChangeScene("Azit");
        host.Step(3);
        var screen = host.World.Scenes.Root!.Add<HeldLocks>();
        screen.HoldFrontGuard();
        screen.AskToOpen<ToC_quest>(new ToS_quest(), Hear);
        host.Step(3);
        Assert.Equal("Azit", host.World.Scenes.Active);
        host.Press("BTN_OK");
        host.Step(4);
        Assert.Equal(("Episode", false), (host.World.Scenes.Active, PopupManager.instance.FrontGuard.Up));
    }

    [Fact]
    public void AReplyToASenderWhoHasGoneReachesNobody()
    {
        var popup = PopupManager.instance.Open<PopupError>();
        popup.Ask<ToC_quest>(new ToS_quest(), Hear, () => heard.Add("failed"));
        popup.Object.Destroy();
        host.Step(3);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData("""{"error":{"errCode":30001,"errMsg":"userdata\":1"}}""", 200, "userdata\":1", "")]
    [InlineData("""{"error":"no record"}""", 200, "(-6)", "")]
    [InlineData("""{"data":{"specialQuests":3}}""", 200, "(-3)", "Title")]
    [InlineData("""{"data":null}""", 200, "(-3)", "Title")]
    [InlineData("{}", 200, "(-3)", "Title")]
    [InlineData("<html>", 200, "(-3)", "Title")]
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
        PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.AZIT;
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
