using System.Net;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The options, the news and the reminders, on the real server.</summary>
public sealed class SettingsTests() : PlayedTests(PlayedGame.InLobby())
{
    [Fact]
    public async Task EachOptionDoesWhatItSays()
    {
        PopupManager.instance.Open<PopupSetting>().Init(couponEnable: false);
        Host.Advance(0.5f);
        Host.Press("BTN_Bgm");
        Host.Press("BTN_Sfx");
        Assert.False(SoundManager.instance.bgmEnable || SoundManager.instance.sfxEnable);
        Host.Press("BTN_Battery");
        Assert.Equal(30, Host.World.Time.FrameRate);
        Host.Press("BTN_Battery");
        Assert.Equal(60, Host.World.Time.FrameRate);
        Host.Press("BTN_PushHeart");
        Host.Press("BTN_PushEvent");
        Host.Until(() => !PushChoice.Wants(PushChoice.Events));
        Assert.Equal((false, true), (PushChoice.Wants(PushChoice.Hearts), PushChoice.Wants(PushChoice.Collection)));

        game.Server.Faults.Set(Fault.Refused, 1);
        Host.Press("BTN_PushEvent");
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Press("BTN_OK");
        game.Server.Faults.Reset();
        Assert.False(PushChoice.Wants(PushChoice.Events));

        Host.Press("BTN_Language");
        Host.Advance(0.5f);
        Host.Press("Espanol");
        Host.Press("BTN_OK");
        Host.Advance(0.5f);
        Assert.Equal("AJUSTES", Host.Text("Ribbon"));

        Host.Press("BTN_Support");
        Host.Press("BTN_Help");
        Host.Press("BTN_Invite");
        Host.Advance(0.5f);
        Host.Press("BTN_OK");
        Assert.StartsWith("¡Ven a jugar", Host.World.Services.Clipboard);
        Host.Press("BTN_Purchase");
        Host.Advance(0.5f);
        Assert.Equal("50", Host.Text("TXT_RubyFree"));
        using var browser = new HttpClient();
        Assert.Contains("No me quedan corazones", WebUtility.HtmlDecode(await browser.GetStringAsync(Assert.Single(Host.OpenedAddresses))));
    }

    [Fact]
    public void NewsComeWithTheirPicturesAndGoWithTheirEvent()
    {
        game.Server.OpenEvent("EV_SEASON");
        game.EnterLobby();
        PopupManager.instance.Open<PopupNotice>().Init(null, PopupNotice.All);
        Host.Until(() => Host.Find<NoticeItem>().img_Banner.Sprite != null);
        Assert.Equal(3, UIManager.instance.list_Banner.Count);
        Host.Press("TB_Notice", row: 0, "BTN_Banner");
        Host.Until(() => Host.Find<PopupNotice>().img_Detail.Sprite != null);
        Assert.Contains("d ", Host.Text("TXT_Timer"));
        Assert.False(Host.Shows("BTN_Buy"));
        Host.Press("BTN_Back");
        Host.Pause(TimeSpan.FromDays(15));
        Host.Advance(2);
        Assert.Equal(2, UIManager.instance.list_Banner.Count);

        Host.Press("BTN_Today");
        Host.Press("BTN_Close");
        Assert.True(NoticeDays.IsToday(NoticeDays.List));
    }

    [Fact]
    public void FriendsCallOnlyWhileThePlayerIsElsewhere()
    {
        var user = GlobalDataManager.UserData;
        (user.userHeart, user.userHeartCoolTime) = (3, 600);
        Host.World.Input.SetWindowFocus(false);
        Host.Step();
        WaitAway(minutes: 39);
        Assert.Empty(Host.Notifications);
        WaitAway(minutes: 2);
        Assert.StartsWith("Your hearts are full!", Assert.Single(Host.Notifications));
        WaitAway(minutes: 3 * 24 * 60);
        Assert.StartsWith("We miss you!", Host.Notifications[1]);
        Host.World.Input.SetWindowFocus(true);
        Host.Step();
        WaitAway(minutes: 5 * 24 * 60);
        Assert.Equal(2, Host.Notifications.Count);

        void WaitAway(int minutes)
        {
            Host.LetPass(TimeSpan.FromMinutes(minutes));
            Host.Step();
        }
    }
}
