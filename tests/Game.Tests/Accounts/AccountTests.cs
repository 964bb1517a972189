using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>A player moves between guest and social accounts, and between devices, and always finds the right game.</summary>
public sealed class AccountTests : IDisposable
{
    readonly ContentDevice device = new("Title");

    HeadlessHost Host => device.Host;

    static UserData User => GlobalDataManager.UserData;

    public void Dispose() => device.Dispose();

    [Fact]
    public void ALinkedGameIsFoundAgainAndNoOtherOneIsLostOnTheWay()
    {
        Enter("BTN_Guest");
        var first = User.gameId;
        Link("Ann");
        Assert.Contains("x20", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");
        Assert.Equal((first, LOGINTYPE.WEXA), (User.gameId, UIManager.instance.loginType));
        Assert.Equal(13, UIManager.instance.list_SNSFriendInfo.Count);
        PopupManager.instance.Open<PopupSetting>();
        Host.Advance(0.5f);
        Host.Press("BTN_Support");
        Assert.Equal("Ann", Host.Text("TXT_Account"));

        device.Restart();
        Until("Episode");
        Assert.Equal(first, User.gameId);

        // Another player of the same machine has a game of their own, which is further, and says no at first.
        device.Reinstall();
        Begin();
        Host.Press("BTN_Guest");
        Host.Press("BTN_Cancel");
        Host.Until(() => Host.Shows("BTN_OK"));
        Host.PressBack();
        Host.Advance(1);
        AccountValues.onResetUserData();
        Enter("BTN_Guest");
        var second = User.gameId;
        Assert.NotEqual(first, second);
        User.userMaxStage = 6;
        Link("ann", waits: false);
        Choose(ends: "In your account: stage 1", "BTN_Close");
        Assert.True(Host.Shows("PopupUserAccount"));
        Host.PressBack();
        Host.Advance(1);
        Assert.Equal(("Episode", second, LOGINTYPE.GUEST), (Host.World.Scenes.Active, User.gameId, UIManager.instance.loginType));
        device.Restart();
        Until("Episode");
        Assert.Equal(second, User.gameId);
        // Who left the first stage unfinished is led through it again, but nobody else.
        Host.World.Services.Preferences.SetInt(User.KeyOf("PrologueUnfinished"), 1);
        Link("ann", waits: false);
        Choose(ends: "On this device: stage 1", "BTN_OK");
        Until("Title");
        Until("Episode");
        Assert.Equal(first, User.gameId);

        // A new installation finds it at the title.
        device.Reinstall();
        Enter("BTN_Wexa", "Ann");
        Assert.Equal(first, User.gameId);
    }

    /// <summary>The files of the device are damaged or gone; the server of this computer still knows who played.</summary>
    [Fact]
    public void AGameThatTheDeviceForgotGoesOn()
    {
        Enter("BTN_Guest");
        var first = User.gameId;
        device.Reinstall();
        Begin();
        Host.Press("BTN_Guest");
        Assert.Equal($"Go on with {first},\nstage 1?", Host.Text("TXT_Desc"));
        Host.PressBack();
        Host.Advance(1);
        Host.Press("BTN_Guest");
        Host.Press("BTN_Confirm");
        Until("Episode");
        Assert.Equal(first, User.gameId);

        device.Restart();
        Until("Episode");
        Assert.Equal(first, User.gameId);
    }

    [Fact]
    public void WhoIsLoggedOutByAnotherDeviceReadsWhyAndGoesOnHere()
    {
        Enter("BTN_Guest");
        var player = User.gameId;
        using (var another = new HttpClient())
        {
            var login = new RequestPacketFrame { code = "guestlogin", data = new ToS_guestlogin { mid = User.mid } };
            another.Send(new(HttpMethod.Post, ZNBuildHelper.serverUrl + login.code) { Content = new ByteArrayContent(PacketJson.Write(login)) }).EnsureSuccessStatusCode();
        }
        NetworkManager.instance.sendPacket<ToC_heartbeat>(new ToS_heartbeat(), static _ => { });
        Host.Until(() => Host.Shows("TXT_Desc"));
        Assert.StartsWith("Your game was opened somewhere else.", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");
        Until("Title");
        Until("Episode");
        Assert.Equal(player, User.gameId);
    }

    [Fact]
    public void WhoDeclinesTheSignInIsAskedAgain()
    {
        Begin();
        Host.Press("BTN_Facebook");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupSignIn"));
        Host.Advance(0.5f);
        Assert.False(Host.Find("BTN_Agree").Get<Button>()!.IsEnabled);
        Host.PressBack();
        Host.Until(() => Host.Shows("BTN_Guest"));
        Host.Press("BTN_Guest");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("BTN_WOBLE"));
    }

    /// <summary>A lobby that can't open leads back to the title with all that it knew of its player.</summary>
    [Fact]
    public void ANewPlayerTakesOverNothingFromTheLastOne()
    {
        Begin();
        User.userMaxStage = 7;
        Host.Press("BTN_Guest");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("BTN_WOBLE"));
        Assert.Equal(-1, User.userMaxStage);
    }

    [Theory]
    [InlineData("Ann Lee", "AnnLee")]
    [InlineData("Zoe\u0301 🐝🐝!", "Zoe\u0301**!")]
    [InlineData("A\ud83d", "A")]
    [InlineData("김 하나", "김하나")]
    public void NamesAreShownWithWhatTheFontsHave(string name, string shown) => Assert.Equal(shown, SocialNames.ChangeAsterisk(name));

    /// <summary>To the buttons of the title.</summary>
    void Begin()
    {
        Host.World.Services.Preferences.SetInt("langSelect", 1);
        Host.World.Services.Preferences.SetInt("isTermShow", 1);
        Host.World.Services.Preferences.SetInt(StoryCut.ShownKey, 1);
        Host.Until(() => Host.Shows("BTN_Guest"));
        Host.Advance(0.5f);
    }

    void Enter(string button, string name = "")
    {
        Begin();
        Host.Press(button);
        Host.Press("BTN_OK");
        if (name != "")
            SignIn(name);
        Host.Until(() => Host.Shows("BTN_WOBLE") || Host.World.Scenes.Active == "Episode");
        if (Host.Shows("BTN_WOBLE"))
        {
            Host.Press("BTN_WOBLE");
            Host.Press("BTN_OK");
            Host.SkipFirstHour();
        }
        Until("Episode");
    }

    /// <summary>Links the game in the settings.</summary>
    /// <param name="waits">Until the lobby is there again, with the message about the gift.</param>
    void Link(string name, bool waits = true)
    {
        PopupManager.instance.Open<PopupSetting>();
        Host.Advance(0.5f);
        Host.Press("BTN_Support");
        Host.Press("BTN_Wexa");
        Host.Press("BTN_OK");
        SignIn(name);
        if (!waits)
            return;
        Until("Title");
        Until("Episode");
    }

    /// <summary>Takes the game that is chosen at first, and reads which one ends with that.</summary>
    void Choose(string ends, string answer)
    {
        Host.Until(() => Host.Shows("PopupUserAccount"));
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(1);
        Assert.StartsWith(ends, Host.Text("PopupSystem"));
        Host.Press(Host.Find("PopupSystem").FindBelow(found => found.Name == answer && found.ActiveInHierarchy)!);
        Host.Advance(1);
    }

    void SignIn(string name)
    {
        Host.Until(() => Host.Shows("PopupSignIn"));
        Host.Advance(0.5f);
        Host.Type("INP_Name", name);
        Host.Press("BTN_Agree");
    }

    void Until(string scene)
    {
        Host.Until(() => Host.World.Scenes.Active == scene && !SceneManager.instance.b_SceneLoading);
        if (scene == "Episode")
            Host.Until(static () => PopupManager.instance.loading == null && (UIManager.instance.isEndLoungePacket || Message.IsOpen));
        Host.Advance(0.5f);
    }
}
