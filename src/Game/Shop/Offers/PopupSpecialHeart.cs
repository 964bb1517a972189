using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Ways to the hearts that a stage of a wave event costs: from the mailbox, just enough of them, or half an hour without any.</summary>
public sealed class PopupSpecialHeart : Popup
{
    public ZNLabel txt_GiftCount, txt_NeedCount, txt_NeedPrice, txt_ThirtyPrice, txt_ThirtyCount;
    public SpriteView img_Heart, img_ThirtyHeart, img_ThirtyBtn;
    public SceneObject obj_ThirtyRuby, obj_ThirtyComplete, obj_ThirtyBubble, obj_ThirtyCheck;
    public ZNButton btn_Need;

    /// <summary>A purchase has succeeded, and its icon is on its way.</summary>
    bool m_isBuyHeartItem;

    static int NeedHeartCount => RunState.Now.waveAvailableHeartCount - GlobalDataManager.UserData.userHeart;

    static bool HasThirtyMinutes => WaveState.Now.waveInfinityHeartCount < WaveState.Now.waveInfinityHeartMax;

    static SellData? NeedHeartRow => MasterData.instance.GetSellDataByCode($"HEART_ADD_0{NeedHeartCount}");

    static SellData? ThirtyMinuteRow => MasterData.instance.GetSellDataByCode(StageMode.Now.HalfHourProduct);

    public void Init()
    {
        WaveState.Now.waveInfinityHeartMax = StageMode.Now.Setting("HEART_APPLY_COUNT")?.Value ?? 0;
        m_isBuyHeartItem = false;
        SetThirtyMinute();
        Refresh();
    }

    /// <summary>Shows how many hearts are missing and how many wait in the mailbox, where some may have been taken.</summary>
    public void Refresh()
    {
        SetGiftBox();
        SetNeedHeart();
    }

    void SetGiftBox() => txt_GiftCount.SetLiteral($"x{UIManager.instance.heartCountInGiftBox}");

    void SetNeedHeart()
    {
        txt_NeedCount.SetLiteral($"x{Math.Max(0, NeedHeartCount)}");
        btn_Need.IsEnabled = NeedHeartRow != null;
        txt_NeedPrice.SetLiteral($"{NeedHeartRow?.price}");
        if (NeedHeartCount <= 0)
            Message.Tell(Close, "WE_SHOP_ALERT_02");
    }

    /// <summary>Hearts that are taken there lead back to the start.</summary>
    public void Clicked_GiftBox() => Mailbox.sendMailbox(forceCloseCallBack: Close);

    public void Clicked_NeedCountHeart()
    {
        // Hearts may have come back while the offer was open.
        if (!m_isBuyHeartItem && NeedHeartCount <= 0)
        {
            SetNeedHeart();
            return;
        }
        if (m_isBuyHeartItem || HeartRefill.FreeSecondsLeft > 0 || NeedHeartRow is not { } row || !Purse.Has("RUBY", row.price))
            return;
        Message.AskToBuy(() =>
        {
            // A heart may have come back while the player was asked.
            if (NeedHeartRow == row)
                Buy(row, img_Heart);
            else if (NeedHeartCount <= 0)
                SetNeedHeart();
            else
                Message.Tell(SetNeedHeart, "WE_SHOP_ALERT_01");
        }, row.Thing, row.Tag);
    }

    public void Clicked_ThirtyMinute()
    {
        if (!m_isBuyHeartItem && HasThirtyMinutes && ThirtyMinuteRow is { } row && Purse.Has("RUBY", row.price))
            Message.AskToBuy(() => Buy(row, img_ThirtyHeart), row.Thing, row.Tag);
    }

    void SetThirtyMinute()
    {
        var isLeft = HasThirtyMinutes;
        obj_ThirtyCheck.Active = obj_ThirtyComplete.Active = !isLeft;
        obj_ThirtyBubble.Active = obj_ThirtyRuby.Active = txt_ThirtyPrice.Object.Active = isLeft;
        img_ThirtyBtn.SpriteName = isLeft ? "btn_global_01" : "btn_global_06";
        txt_ThirtyPrice.SetLiteral($"{ThirtyMinuteRow?.price}");
        txt_ThirtyCount.SetLiteral($"{WaveState.Now.waveInfinityHeartCount}/{WaveState.Now.waveInfinityHeartMax}");
    }

    void Buy(SellData row, SpriteView icon) => Purchaser.instance.SendPurchaseGoods(row.productcode, reply =>
    {
        if (reply.waveEvent is { } used)
            WaveState.Now.waveInfinityHeartCount = used.heartApplyCount;
        if (!this.Alive() || PopupManager.instance.panelUITop is not { } bar)
            return;
        m_isBuyHeartItem = true;
        bar.ShowFlyingIcon(row.producttype, icon.Object.WorldPosition, Close);
    });

    void Close() => base.Close();
}
