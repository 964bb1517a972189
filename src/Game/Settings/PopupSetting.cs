using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How the game plays on this device; on a second page the account, help and what else there is about the game.</summary>
public sealed class PopupSetting : Popup
{
    const string LastUpdate = "1.0.0";

    public WindowTab tab_Game, tab_Support;
    public SceneObject obj_Game, obj_Support;
    public Toggle btn_Bgm, btn_Sfx, btn_Resolution, btn_Battery;
    public SceneObject obj_Push, obj_PushHeart, obj_PushCollection, obj_PushEvent;
    public SceneObject obj_Guest, obj_Google, obj_Facebook, obj_Wexa, obj_Friend;
    public SceneObject btn_Coupon, btn_Invite;
    public ZNLabel txt_Google, txt_Facebook, txt_Wexa;
    public ZNLabel txt_LoginReward, txt_GameId, txt_Version, txt_Update;

    public enum SettingTabType { GAME = 0, SUPPORT }

    static SoundManager Sound => SoundManager.instance;

    /// <param name="couponEnable">Offers to type a coupon code in place of the invitation.</param>
    public void Init(bool couponEnable)
    {
        btn_Coupon.Active = couponEnable;
        btn_Invite.Active = !couponEnable;
    }

    public void Clicked_TabGame() => Set_Tap(SettingTabType.GAME);

    public void Clicked_TabSupport() => Set_Tap(SettingTabType.SUPPORT);

    public void Clicked_Bgm()
    {
        Sound.setBgmEnable(btn_Bgm.IsOn);
        Sound.PlayBGM();
    }

    public void Clicked_Sfx()
    {
        Sound.setSfxEnable(btn_Sfx.IsOn);
        Sound.PlaySound("tap");
    }

    /// <summary>The pictures are read anew behind the title, so the player is asked first.</summary>
    public void Clicked_Resolution()
    {
        var isHigh = ZNBuildHelper.b_HighFlag;
        btn_Resolution.IsOn = isHigh;
        Message.Ask(() =>
        {
            SetQualitySelectType.Choose(!isHigh);
            SceneManager.instance.ChangeScene("Title");
        }, isHigh ? "RES_DL_LOW_DESC" : "RES_DL_HIGH_DESC");
    }

    public void Clicked_Battery() => PicturePace.SaveBattery(btn_Battery.IsOn);

    public void Clicked_PushHeart() => Turn(PushChoice.Hearts);

    public void Clicked_PushCollectionProd() => Turn(PushChoice.Collection);

    /// <summary>The server writes about events, so it has to agree.</summary>
    public void Clicked_PushEvent()
    {
        var wanted = !PushChoice.Wants(PushChoice.Events);
        this.Ask<ToC_togglesubscribe>(PushChoice.Subscription(wanted), _ =>
        {
            PushChoice.Set(PushChoice.Events, wanted);
            ShowPush();
        });
    }

    public void Clicked_Language() => PopupManager.instance.Open<PopupSettingLang>().Init(
        closeCallBack: static () => { }, onConfirmAction: static () => Send<ToC_changelanguage>(PushChoice.NewLanguage(), static _ => { }), isTitle: false);

    public void Clicked_PhrchaseInfo() => PopupManager.instance.Open<PopupSettingPurchase>().SetInfo();

    public void Clicked_Notice() => PopupManager.instance.Open<PopupNotice>().Init(null, PopupNotice.All);

    public void Clicked_Help()
    {
        if (ZNBuildHelper.HelpPage($"faq/?lang={Localizer.instance.getCurrentLocale()}") is { } page)
            World.Services.OpenAddress(page);
    }

    public void Clicked_Coupon() => PopupCoupon.Ask();

    public void Clicked_Invite() => GameLink.Share();

    public void Clicked_WexaLogin() => AccountLink.Begin(LOGINTYPE.WEXA);

    public void Clicked_FaceBookLogin() => AccountLink.Begin(LOGINTYPE.FACEBOOK);

    public void Clicked_GoogleLogin() => AccountLink.Begin(LOGINTYPE.GPGS);

    /// <summary>Opens all stages, for developers; no button leads here.</summary>
    public void onOpen() => Send<ToC_openallstage>(new ToS_openallstage { star = 3 }, static _ => { });

    protected override void OnShown()
    {
        Set_Tap(SettingTabType.GAME);
        btn_Bgm.IsOn = Sound.bgmEnable;
        btn_Sfx.IsOn = Sound.sfxEnable;
        btn_Resolution.IsOn = ZNBuildHelper.b_HighFlag;
        btn_Battery.IsOn = PicturePace.SavesBattery;
        obj_Push.Active = World.Services.Notify != null;
        ShowPush();
        Set_LoginBtn();
        txt_GameId.SetLiteral(GlobalDataManager.UserData.gameId);
        txt_Update.Format("SCE_UPDATE_STR_01", LastUpdate);
        StartRoutine(ClientVersion.getClientVersion(version => txt_Version.Format("SCE_VERSION_STR_01", version)));
    }

    void Set_Tap(SettingTabType tab)
    {
        var isGame = tab == SettingTabType.GAME;
        tab_Game.Choose(isGame);
        tab_Support.Choose(!isGame);
        obj_Game.Active = isGame;
        obj_Support.Active = !isGame;
    }

    void Turn(string kind)
    {
        PushChoice.Set(kind, !PushChoice.Wants(kind));
        ShowPush();
    }

    void ShowPush()
    {
        obj_PushHeart.Active = PushChoice.Wants(PushChoice.Hearts);
        obj_PushCollection.Active = PushChoice.Wants(PushChoice.Collection);
        obj_PushEvent.Active = PushChoice.Wants(PushChoice.Events);
    }

    /// <summary>Shows who is logged in, and the accounts that the game can move to.</summary>
    void Set_LoginBtn()
    {
        var login = UIManager.instance.loginType;
        obj_Guest.Active = login is LOGINTYPE.GUEST or LOGINTYPE.APPLE_SIGNIN;
        obj_Google.Active = login == LOGINTYPE.GPGS;
        obj_Facebook.Active = login == LOGINTYPE.FACEBOOK;
        obj_Wexa.Active = login == LOGINTYPE.WEXA;
        // There he holds the sign.
        obj_Friend.Active = !obj_Wexa.Active;
        var name = UIManager.instance.list_SNSFriendInfo.Find(static friend => friend.snsId == GlobalDataManager.UserData.userSnsID)?.name ?? "";
        foreach (var label in new[] { txt_Google, txt_Facebook, txt_Wexa })
            label.SetLiteral(name);
        txt_LoginReward.SetLiteral($"x{MasterData.instance.Value("facebookloginrwd")}");
    }
}
