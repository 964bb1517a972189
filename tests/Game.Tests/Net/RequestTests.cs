using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Requests as screens send them, against a server that answers as the test says.</summary>
public sealed class RequestTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly ScriptedServer server = new();
    readonly List<string> heard = [];

    public RequestTests()
    {
        GameClient.Start(host.World, server.Address, scene: null);
        ZNBuildHelper.serverUrl = server.Address;
        server.Accept("heartbeat", "quest", "stageinfo", "stagestart", "sestart", "changelanguage", "exception");
    }

    static NetworkManager Network => NetworkManager.instance;

    static bool Locked => PopupManager.instance.FrontGuard.Up || PopupManager.instance.EscapeLock.Up;

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void AReplyUpdatesTheUserBeforeItsSenderHearsOfIt()
    {
        server.Reply("heartbeat", new ToC_heartbeat { freeCoin = 70 });
        Network.sendPacket(new ToS_heartbeat(), _ =>
        {
            heard.Add($"{GlobalDataManager.UserData.userCoin} coins, locked: {Locked}");
            Network.sendPacket(new ToS_quest(), Hear);
        });
        Assert.True(Locked);
        host.Step(2);
        // The second request keeps the screen covered.
        Assert.True(Locked);
        host.Step(2);
        Assert.Equal(["70 coins, locked: True", "ToC_quest"], heard);
        Assert.False(Locked);
    }

    [Fact]
    public void RequestsAreSignedByTheServersClockOnceThereIsAKey()
    {
        server.Reply("guestlogin", new ToC_guestlogin(), cookie: "ZUNOsid=abc; path=/; HttpOnly");
        Send(new ToS_guestlogin());
        Assert.DoesNotContain("signature", server.Last.Headers.Keys, StringComparer.OrdinalIgnoreCase);

        Network.BeginSession(Convert.ToBase64String([1, 2, 3]), 1_700_000_000);
        GlobalDataManager.UserData.userID = 7;
        GlobalDataManager.UserData.accessToken = "secret";
        host.Advance(100);
        Send(new ToS_changelanguage { language = "한국어", token = "push" });

        var asked = server.Last;
        Assert.Equal("1700000100", asked.Headers["timestamp"]);
        Assert.Equal(Crypto.Signature(asked.Body, "1700000100", [1, 2, 3]), asked.Headers["signature"]);
        Assert.Equal(("ZUNOsid=abc", "application/json"), (asked.Headers["Cookie"], asked.Headers["Content-Type"]));
        Assert.Contains("\"userId\":7,\"accessToken\":\"secret\"", asked.Text);
        Assert.Contains("\"clientVersion\":\"1.0.0\"", asked.Text);
        // What is kept for reports holds no secrets.
        Assert.Contains("\"accessToken\":\"\"", Network.lastReq);
        Assert.DoesNotContain("push", Network.lastReq);
        Assert.Contains("한국어", Network.lastReq);
    }

    [Fact]
    public void OtherServersMayWriteAddressesAndRepliesInTheirOwnWay()
    {
        ZNBuildHelper.serverUrl = server.Address.TrimEnd('/');
        server.Reply("heartbeat", "\uFEFF{\"data\":{\"freeCoin\":70}}");
        Send(new ToS_heartbeat());
        Assert.Equal(70, GlobalDataManager.UserData.userCoin);
    }

    [Fact]
    public void OnlyALongWaitShowsItsSign()
    {
        host.World.Background.Delay = 1;
        Network.sendPacket(new ToS_heartbeat());
        host.Advance(0.3f);
        Assert.False(host.Shows("WaitSign"));
        host.Advance(0.1f);
        Assert.True(host.Shows("WaitSign"));
        Assert.Equal(RenderLayer.Front, host.World.FindActive("WaitSign")!.Layer);
        host.Advance(2);
        Network.sendPacket(new ToS_heartbeat());
        host.Step();
        Assert.False(host.Shows("WaitSign"));
    }

    [Fact]
    public void ASecondTapSendsNothingButItsSenderHearsOfIt()
    {
        Network.sendPacket(new ToS_stageinfo(), Hear, () => heard.Add("dropped"));
        Network.sendPacket(new ToS_stageinfo(), Hear, () => heard.Add("dropped"));
        Network.sendPacket(new ToS_sestart(), Hear);
        host.Advance(4.1f);
        Network.sendPacket(new ToS_stageinfo(), Hear);
        host.Step(2);
        Assert.Equal(["dropped", "ToC_stageinfo", "ToC_sestart", "ToC_stageinfo"], heard);
        // Whoever starts a stage and at once begins anew is no second tap.
        Network.sendPacket(new ToS_stagestart());
        Network.sendPacket(new ToS_stageinfo(), Hear);
        host.Step(2);
        Assert.Equal(5, heard.Count);
    }

    [Fact]
    public void AfterALongSilenceTheServerHearsThatThePlayerIsThere()
    {
        GlobalDataManager.UserData.accessToken = "secret";
        Send(new ToS_quest());
        host.Pause(TimeSpan.FromSeconds(1000));
        host.Advance(2299);
        Assert.Equal("quest", server.Last.Operation);
        host.Advance(2);
        Assert.Equal("heartbeat", server.Last.Operation);
        // The line isn't back yet when the machine wakes: that is no reason to take anybody out of a stage.
        server.Reply("heartbeat", "{}", 502);
        host.Pause(TimeSpan.FromSeconds(4000));
        host.Step(3);
        Assert.Equal((3, false), (server.Requests.Count, Message.IsOpen));
    }

    void Hear(ToC_Base reply) => heard.Add(reply.GetType().Name);

    void Send(ToS_Base request)
    {
        Network.sendPacket(request);
        host.Step(3);
    }
}
