using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>FIZZO's booth: each blaster is a shot at a prize. Shots fill a gauge with gifts, their points bring a place in the league.</summary>
public sealed class PopupFizzoGunEvent : Popup
{
    const string GunIcon = "icon_btn_EV_FIZZO";

    public SpriteView img_TimeBg, img_GunRound, img_GunCounter, img_GaugeBg, img_GunGauge;
    public ZNLabel txt_Time, txt_Gun, txt_Gauge;
    public ZNButton btn_Gun;
    public BlasterButton btn_GetGun, btn_Shootx1, btn_Shootx9;
    public BubbleBooth booth;
    public ShotFilm film;
    public CollectGauge gauge;
    public BubbleLists lists;

    string eventType = "", eventCode = "";
    BundlePath skin;
    Action<bool>? closed;
    bool isOpen, isClosedByPlayer;
    int guns;
    /// <summary>The last shot, or what it has changed in the gauge.</summary>
    Routine? showing;

    static MasterData Data => MasterData.instance;

    public static void Ask() => BubbleBlasterEvent.Row.Enter!(new());

    /// <param name="visit">Ends when it has closed: with true when the player went on to a stage or to the gacha.</param>
    public void Init(ToC_qygunscene scene, EventVisit visit)
    {
        (closed, isClosedByPlayer) = (visit.Closed, false);
        BubbleBlasterEvent.Record.Now?.newParticipation = false;
        SoundManager.instance.importFizzoGunSound("fizzogun");
        Show(scene);
        if (scene.diffDownFlag)
            Message.Ask(TakeEasierStage, "ZG_CONFIRM_DOWNGRADE");
        else if (visit.Play is { GoesOn: true })
            ShowStartPopup();
    }

    /// <summary>Shows how things stand now, also after shots.</summary>
    public void Show(ToC_qygunscene scene)
    {
        (eventType, eventCode, isOpen) = (scene.eventType, scene.eventCode, scene.rmnTime > 0);
        Dress();
        film.Object.Active = false;
        booth.Show(eventCode);
        img_TimeBg.Object.Active = isOpen;
        if (isOpen)
            txt_Time.CountDown(scene.rmnTime, over: ShowEnd);
        ShowButtons();
        InitGunCount(scene.totalGun);
        lists.Show(scene);
        ShowGauge(scene);
    }

    public void Clicked_GetGun() => ShowStartPopup();

    public void Clicked_ShootGunx1() => ShootGun(btn_Shootx1.Shots);

    public void Clicked_ShootGunx9() => ShootGun(btn_Shootx9.Shots);

    public void Clicked_BuyGun()
    {
        PopupBuyItem.Open("EV_FIZZOGUN", bought: product => InitGunCount(guns + product.count));
        PopupManager.instance.FindOpenPopup<PopupBuyItem>()?.SetIcon(skin, GunIcon);
    }

    public override void Clicked_Close()
    {
        isClosedByPlayer = true;
        Close();
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke(!isClosedByPlayer && !byBackKey);

    void ShootGun(int count)
    {
        if (guns < count)
        {
            Clicked_BuyGun();
            return;
        }
        var guard = HoldFrontGuard();
        this.Ask<ToC_qygunshoot>(new ToS_qygunshoot { eventType = eventType, count = count }, shots => StartRoutine(ref showing, Shoot(shots, guard)), onFailure: guard.Dispose);
    }

    IEnumerator<Wait> Shoot(ToC_qygunshoot shots, InputGuard.Hold guard)
    {
        _ = int.TryParse(Data.Settings.FindEventText(eventCode, "ZG_GRADE_EFFECT"), out var bigGrade);
        var isBigHit = shots.rewards?.Exists(shot => shot.grade >= bigGrade) == true;
        using (guard)
            yield return Wait.Run(booth.Shoot(isBigHit));
        if (!booth.HasFigure)
            yield return Wait.Run(film.Play(isBigHit ? BubbleBlasterEvent.Skin(eventCode, "result") : BundlePath.None));
        PopupManager.instance.Open<PopupFizzoGunResult>().Init(shots, eventCode);
    }

    void ShowStartPopup()
    {
        if (isOpen)
            BubbleBlasterEvent.OpenStage(eventType);
    }

    void TakeEasierStage() => this.Ask<ToC_qygundiffidown>(new ToS_qygundiffidown { eventType = eventType }, _ => ShowStartPopup());

    void ShowEnd()
    {
        img_TimeBg.Object.Active = isOpen = false;
        ShowButtons();
        InitGunCount(guns);
        EventEnd.Stay(this, seen: Wait.Until(() => showing is not { Running: true } && PopupManager.instance.FindOpenPopup<PopupFizzoGunResult>() == null));
    }

    void ShowButtons()
    {
        foreach (var button in (ReadOnlySpan<BlasterButton>)[btn_GetGun, btn_Shootx1, btn_Shootx9])
            button.Show(isOpen, skin);
        btn_Gun.Object.Active = isOpen;
    }

    void InitGunCount(int count)
    {
        guns = count;
        txt_Gun.SetLiteral($"{guns}");
        btn_Gun.IsEnabled = guns == 0;
        btn_Shootx1.ShowCount(guns);
        btn_Shootx9.ShowCount(guns);
        BubbleBlasterEvent.Record.Now?.totalGun = guns;
        World.FindActive("FizzoGunEventBtn")?.Get<EventButton>()?.Mark();
    }

    void ShowGauge(ToC_qygunscene scene)
    {
        var gifts = Data.Settings.FindEventText(eventCode, "ZG_BANG_REWARD");
        img_GaugeBg.Object.Active = gifts != null;
        if (gifts == null)
            return;
        var most = int.Parse(Data.Settings.EventText(eventCode, "ZG_BANG_REWARD_MAX"));
        txt_Gauge.SetLiteral($"{scene.lastCollect}/{most}");
        gauge.Show(scene.oldCollect, scene.lastCollect, most);
        foreach (var row in Data.GetFizzoGunBangRewardData(gifts))
            gauge.Add(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount }, row.zg_stage_need, skin);
        StartRoutine(ref showing, Fill(scene.collectRewards));
    }

    /// <summary>Gifts are booked already: a player who left before they show would hear nothing of them.</summary>
    IEnumerator<Wait> Fill(List<EventReward>? gifts)
    {
        var hasGifts = gifts is { Count: > 0 };
        using (hasGifts ? HoldFrontGuard() : null)
            yield return Wait.Run(gauge.Grow());
        if (hasGifts)
            Rewards.ShowBooked("ZG_EVENT_NM", gifts!);
    }

    void Dress()
    {
        skin = BubbleBlasterEvent.Skin(eventCode, "main");
        BubbleBlasterEvent.Skin(eventCode, "start").Dress(img_TimeBg, "fizzo_time_bg");
        skin.Dress(img_GunRound, "bg_round");
        img_GunRound.Color = skin.Asset.Contains("fizzogun") ? Color.Parse("#4B87C1") : Color.White;
        skin.Dress(img_GunCounter, GunIcon);
        skin.Dress(img_GunGauge, GunIcon);
        skin.Dress(img_GaugeBg, "gage_bg");
    }
}
