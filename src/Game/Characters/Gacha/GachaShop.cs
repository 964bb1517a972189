using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The controls around the gacha machine. They hop in when the machine has landed.</summary>
public sealed class GachaShop : Component
{
    const string LimitedKey = "G_LIMITED";
    const string HelpPages = "TutorialType3/Gacha";

    /// <summary>Where the limited draw stands alone, and beside the special one.</summary>
    const float Alone = 0, Beside = -147;

    public DrawButton btn_Normal, btn_Premium;
    public SceneObject obj_Limited, obj_LimitedInfoBadge, btn_Special, obj_SpecialDesc;
    public ZNLabel txt_LimitedPrice, txt_SpecialPrice, txt_SpecialGachaCount;
    /// <summary>One text in three layers that make it glow.</summary>
    public List<ZNLabel> txt_SpecialTimers;
    public SpriteView img_BannerSpecial;

    (string Address, Localizer.Locale Language) banner;
    Routine? timer, download;

    static UIManager Lobby => UIManager.instance;

    static int? LimitedPrice =>
        MasterData.instance.gachaConfigData.GetValueOrDefault(LimitedKey) is { } limited ? MasterData.instance.getGachaPriceData(limited.gacha_code)?.sellcount : null;

    long SpecialSecondsLeft => Lobby.specialGachaData?.SecondsLeft ?? 0;

    PopupGacha Gacha => Object.GetAbove<PopupGacha>()!;

    public void Show()
    {
        foreach (var control in Object.Children)
            control.Active = true;
        btn_Normal.Show(TicketDraw.Normal);
        btn_Premium.Show(TicketDraw.Premium);
        obj_Limited.Active = obj_LimitedInfoBadge.Active = LimitedPrice != null;
        txt_LimitedPrice.SetLiteral(StringHelper.toMonetaryString(LimitedPrice ?? 0));
        SetSpecialGacha();
        SetBanner();
    }

    public void Hide()
    {
        foreach (var control in Object.Children)
            control.Active = false;
    }

    public void Clicked_Normal() => TicketDraw.Normal.Ask(Gacha.RequestGettingGacha);

    public void Clicked_Premium() => TicketDraw.Premium.Ask(Gacha.RequestGettingGacha);

    public void Clicked_Limited()
    {
        var price = LimitedPrice ?? 0;
        if (Purse.Has("AMETHYST", price))
            Message.Ask(() => Gacha.RequestGettingGacha(PopupGacha.LimitedDraw), "CONFIRM_LIMITEDGACHA", price);
    }

    public void Clicked_Special() => TicketDraw.AskForSpecial(DrawSpecial, Lobby.specialGachaData?.gachaPrice ?? 0);

    public void Clicked_LimitedInfo() => this.Ask<ToC_buddylist>(new ToS_buddylist(), static reply =>
        PopupManager.instance.Open<PopupGachaLimitedCharacter>().Init(reply.buddyList ?? []));

    public void Clicked_Tutorial() => TextureScroller.Open(HelpPages);

    /// <summary>It may have ended while the player was being asked.</summary>
    void DrawSpecial()
    {
        if (SpecialSecondsLeft > 0)
            Gacha.RequestGettingGacha(PopupGacha.SpecialDraw);
        else
            Message.Tell("GACHA_SPECIAL_END");
    }

    void SetSpecialGacha()
    {
        var isOn = SpecialSecondsLeft > 0;
        btn_Special.Active = obj_SpecialDesc.Active = isOn;
        foreach (var control in new[] { obj_Limited, obj_LimitedInfoBadge })
            control.Position = control.Position with { X = isOn ? Beside : Alone };
        if (!isOn)
            return;
        var special = Lobby.specialGachaData!;
        txt_SpecialPrice.SetLiteral(StringHelper.toMonetaryString(special.gachaPrice));
        txt_SpecialGachaCount.SetLiteral($"{special.basicCount}+{special.bonusCount}");
        this.Restart(ref timer, CountDown());
    }

    /// <summary>Hours go on above 24.</summary>
    IEnumerator<Wait> CountDown()
    {
        for (long left; (left = SpecialSecondsLeft) > 0;)
        {
            foreach (var label in txt_SpecialTimers)
                label.SetLiteral($"{left / 3600:00}:{left / 60 % 60:00}:{left % 60:00}");
            yield return Wait.Seconds(1);
        }
        btn_Special.Active = obj_SpecialDesc.Active = false;
    }

    /// <summary>The machine's own sign stands until a picture for today has come.</summary>
    void SetBanner()
    {
        var today = Lobby.list_BannerInfo.Find(static banner => banner.bannerId == Lobby.gachaBanner);
        var wanted = (today?.imgUrl ?? "", Localizer.instance.getCurrentLocale());
        img_BannerSpecial.Object.Active = today != null && banner == wanted && img_BannerSpecial.Sprite != null;
        if (today == null || img_BannerSpecial.Object.Active)
            return;
        banner = wanted;
        this.Restart(ref download, NetworkManager.sendDownloadBannerCorutine(today.imgUrl, img_BannerSpecial, _localize: true));
    }
}
