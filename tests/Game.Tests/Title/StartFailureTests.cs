using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Whatever fails on the way to the lobby: the player hears of it, and then goes on or leaves.</summary>
public sealed class StartFailureTests : IDisposable
{
    readonly ScriptedServer server = new();
    readonly ContentDevice device;

    public StartFailureTests()
    {
        device = new(gateway: server.Address);
        device.Host.World.Scenes.Add("Episode", static () => new SceneObject("Episode"));
        device.Host.World.Services.Preferences.SetInt("langSelect", 1);
        device.Host.World.Services.Preferences.SetInt("isTermShow", 1);
        AccountValues.Write(UIManager.guestPrefsKey, "known");
        AnswerAll();
    }

    HeadlessHost Host => device.Host;

    int Logins => server.Requests.Count(static request => request.Operation == "guestlogin");

    public void Dispose()
    {
        device.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("zunoendpoint", "", 502, "(-4)")]
    [InlineData("zunoendpoint", """{"error":{"errCode":29004}}""", 200, "(29004)")]
    [InlineData("zunoendpoint", """{"data":{"serverState":1,"dataLoaderUrl":"http://localhost:1/"}}""", 200, "Download failed")]
    [InlineData("guestlogin", "", 502, "(-4)")]
    public void TheStartGoesOnWhenTheFailureHasPassed(string operation, string answer, int status, string message)
    {
        server.Reply(operation, answer, status);
        StartUpTo(message);
        AnswerAll();
        Host.Press("BTN_OK");
        EnterLobby();
    }

    [Theory]
    [InlineData(1, 1, "BTN_OK", "https://game.example/market")]
    [InlineData(1, 0, "BTN_OK", "https://game.example/market")]
    [InlineData(0, 0, "BTN_Cancel", "https://game.example/notice?lang=en")]
    [InlineData(0, 0, "BTN_Confirm", null)]
    public void AnUpdateOrMaintenanceEndsTheStart(int update, int state, string button, string? opened)
    {
        server.Reply("zunoendpoint", new ToC_zunoendpoint
        {
            versionUpdate = update, serverState = state, marketUrl = "https://game.example/market", noticeUrl = "https://game.example/notice",
        });
        StartUpTo("");
        Host.Press(button);
        Assert.True(Host.World.Quitting);
        Assert.Equal(opened, Host.OpenedAddresses.SingleOrDefault()?.AbsoluteUri);
    }

    [Fact]
    public void ADamagedDownloadEndsTheStart()
    {
        var list = Path.Combine(device.Served, "info.json");
        File.WriteAllText(list, File.ReadAllText(list).Replace("\"gitsha\":\"", "\"gitsha\":\"0"));
        StartUpTo("File hash info is invalid");
        Host.Press("BTN_OK");
        Assert.True(Host.World.Quitting);
    }

    [Fact]
    public void ADamagedStoreIsDownloadedAgain()
    {
        device.Download();
        File.WriteAllText(StoredFiles.PathOf("[WVQ]CharData.db"), "no database");
        SceneManager.instance.ChangeScene("Title");
        EnterLobby();
    }

    [Fact]
    public void WithoutRoomForTheContentThePlayerMakesSomeAndGoesOn()
    {
        // Nothing can be stored where a file takes the folder's place.
        File.WriteAllText(StoredFiles.Folder, "");
        StartUpTo("Make room on the disk");
        File.Delete(StoredFiles.Folder);
        Host.Press("BTN_OK");
        EnterLobby();
    }

    [Fact]
    public void WithoutRoomForTheAccountTheStartEnds()
    {
        var key = Path.Combine(Host.World.Services.DataFolder, "account.key");
        File.Delete(key);
        File.Delete(key + ".copy");
        // Nothing can be stored where a folder takes the file's place.
        Directory.CreateDirectory(key + ".new");
        SceneManager.instance.ChangeScene("Title");
        Host.Until(() => Host.Shows("BTN_Guest"));
        Host.Press("BTN_Guest");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows(nameof(PopupSystem)));
        Assert.Contains("Make room on the disk", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");
        Assert.True(Host.World.Quitting);
    }

    [Fact]
    public void ContentThatStaysUnreadableEndsTheStart()
    {
        var (list, file) = (Path.Combine(device.Served, "info.json"), Path.Combine(device.Served, "[WVQ]CharData.db"));
        var sound = File.ReadAllBytes(file);
        var damaged = new byte[sound.Length];
        File.WriteAllBytes(file, damaged);
        File.WriteAllText(list, File.ReadAllText(list).Replace(BlobHash.Of(sound), BlobHash.Of(damaged)));

        StartUpTo("Download failed");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("TXT_Desc") && Host.Text("TXT_Desc").Contains("re-install"));
        Host.Press("BTN_OK");
        Assert.True(Host.World.Quitting);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithoutAPlaceToSaveTheStartEnds(bool isNoFolder)
    {
        // A server that can't open the player's progress has no address.
        using var host = new HeadlessHost(isNoFolder ? typeof(StartFailureTests).Assembly.Location : null);
        GameClient.Start(host.World, "");
        host.Step(2);
        Assert.Contains(host.World.Services.DataFolder, host.Text("TXT_Desc").Replace("\n", ""));
        host.Press("BTN_OK");
        Assert.True(host.World.Quitting);
    }

    [Fact]
    public void ARefusedAccountIsOnlyTriedWhenThePlayerWantsIt()
    {
        server.Refuse("guestlogin", 20001, "ERROR_20001");
        StartUpTo("(20001)");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("BTN_ResetUserData"));
        Host.Advance(10);
        Assert.Equal(1, Logins);

        AnswerAll();
        Host.Press("BTN_ResetUserData");
        Host.Press("BTN_OK");
        Host.Press("BTN_Guest");
        Host.Press("BTN_OK");
        EnterLobby();
        Assert.Contains("\"mid\":\"\"", server.Last.Text);
    }

    /// <summary>Whose game waits in an account isn't led into a new one.</summary>
    [Theory]
    [InlineData("BTN_TryAgain")]
    [InlineData("BTN_ResetUserData")]
    public void ARefusedPlayerOfALinkedGameTriesAgainOrLeavesIt(string button)
    {
        AccountValues.Remember((UIManager.snsFacebookIDPrefsKey, "ann"), (UIManager.snsFacebookTokenKey, "ann"));
        server.Refuse("login", 30000, "ERROR_30000");
        StartUpTo("doesn't work");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("BTN_TryAgain"));
        Assert.False(Host.Shows("BTN_Guest"));

        server.Reply("login", new ToC_login { userId = 7, mid = "known", prologFlag = 1, hmacKey = "AAAA" });
        Host.Press(button);
        if (button == "BTN_TryAgain")
        {
            EnterLobby();
            return;
        }
        Assert.Contains("Your progress stays", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");
        Assert.True(Host.Shows("BTN_Guest") && Host.Shows("BTN_Facebook"));
    }

    [Fact]
    public void AnAccountThatCannotBeReadIsReplacedOnlyWhenThePlayerWantsIt()
    {
        Host.World.Services.Preferences.SetString(UIManager.guestPrefsKey, "damaged");
        SceneManager.instance.ChangeScene("Title");
        Host.Until(() => Host.Shows("BTN_Guest"));
        Host.Advance(10);
        Assert.Equal(0, Logins);

        Host.Press("BTN_Guest");
        Assert.Contains("can't be read", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");
        EnterLobby();
    }

    void AnswerAll()
    {
        server.Reply("zunoendpoint", new ToC_zunoendpoint
        {
            serverState = 1, serverUrl = server.Address, dataLoaderUrl = device.ContentUrl, infoFilePath = "info.json",
        });
        server.Reply("guestlogin", new ToC_guestlogin { userId = 7, mid = "known", prologFlag = 1, hmacKey = "AAAA" });
    }

    void StartUpTo(string message)
    {
        SceneManager.instance.ChangeScene("Title");
        Host.Until(() => Host.Shows(nameof(PopupSystem)));
        Assert.Contains(message, Host.Text("TXT_Desc"));
    }

    void EnterLobby()
    {
        Host.Until(() => Host.World.Scenes.Active == "Episode");
        SceneManager.instance.closeLoadingPopup();
        Assert.Equal((0, 0, 0), (PopupManager.instance.disableEscapeKey, PopupManager.instance.guardCount, PopupManager.instance.frontGuardCount));
    }
}
