using System.Net;
using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>From the first picture to the lobby, as a player goes it.</summary>
public sealed class StartTests : IDisposable
{
    readonly ContentDevice device = new("Title");

    HeadlessHost Host => device.Host;

    bool InLobby => Host.World.Scenes.Active == "Episode";

    public void Dispose() => device.Dispose();

    [Fact]
    public async Task ANewPlayerIsAskedOnceAndKnownFromThenOn()
    {
        Host.Until(() => Host.Shows(nameof(PopupSettingLang)));
        Host.PressBack();
        Host.Press("Japan");
        Assert.Equal("言語", Host.Text("Ribbon"));
        Host.Press("BTN_OK");

        Host.Until(() => Host.Shows("BTN_Guest"));
        Host.Press("BTN_Guest");
        Host.PressBack();
        Host.Press("BTN_Guest");
        Host.Press("BTN_OK");
        Host.Press("BTN_View1");
        using (var browser = new HttpClient())
        {
            var page = await browser.GetStringAsync(Assert.Single(Host.OpenedAddresses));
            Assert.Contains("<details open><summary>プライバシー", WebUtility.HtmlDecode(page));
        }
        Host.Press("BTN_AgreeAll");

        Host.Until(() => Host.Shows("BTN_WOBLE"));
        Host.Press("BTN_Close");
        Host.Advance(1);
        Host.Press("BTN_Guest");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("BTN_WOBLE"));
        Host.Press("BTN_KAVU");
        Host.Press("BTN_WOBLE");
        Host.Press("BTN_OK");
        Host.SkipFirstHour();
        Host.Until(() => InLobby);
        Assert.Equal("C_QJ01_001", GlobalDataManager.UserData.userCharCode);
        var player = GlobalDataManager.UserData.gameId;
        Assert.NotEqual("", player);

        device.Restart();
        Host.Until(() => InLobby, seconds: 5);
        Assert.Equal((player, Localizer.Locale.JP), (GlobalDataManager.UserData.gameId, Localizer.instance.getCurrentLocale()));
    }

    [Fact]
    public void PicturesComeAsThePlayerChoseThem()
    {
        Host.World.Services.Preferences.SetInt("langSelect", 1);
        PopupManager.instance.Open<PopupQualityselect>();
        Host.Advance(0.5f);
        Host.Press("BTN_Low");
        Host.Press("BTN_OK");

        device.Restart();
        Host.Until(() => Host.Shows("TXT_LowQuality"));
        Assert.False(Host.World.Resources.HighQuality || ZNBuildHelper.b_HighFlag);
    }
}
