using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The message popup: questions, notices, prices and prompts in fifteen styles. <see cref="Message"/> opens it.
/// Call <see cref="Init"/> with the style and what its buttons do, then fill the style in with its own operation.</summary>
public sealed class PopupSystem : Popup, IBackKey
{
    const string Notice = "popup_notice";
    const string Equip = "popup_equip";

    public SystemMessagePanel obj_System;
    public GachaRewardPanel obj_GachaReward;
    public SceneObject obj_BuyIngame;
    public BuyCashPanel obj_BuyNoCash;
    public SceneObject obj_Warning;
    public ZNLabel txt_WarningDesc;
    public CharacterBreakPanel obj_CharacterBreak;
    public QuestChangePanel obj_QuestChange;
    public DecoBuyPanel obj_DecoBuy;
    public SceneObject obj_Reset;
    public ZNLabel txt_ResetDesc;
    public ZNLabel txt_ResetRubyCount;
    public SceneObject obj_NewTicketDeco;
    public ZNLabel txt_TicketCount;

    bool b_Closing;
    Action? m_closeBtnCallBack;

    public SYSTEMPOPUP_TYPE type { get; private set; }

    /// <summary>There is nothing to refuse.</summary>
    internal bool OnlyTells => type is SYSTEMPOPUP_TYPE.SYSTEM_OK or SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN or SYSTEMPOPUP_TYPE.WARNING;

    /// <summary>What the next message is about; its opening sound tells. Set it before <see cref="Init"/>.</summary>
    public ATTACH_TYPE soundType { get; set; }

    public Action<SceneObject>? onClickedOk { get; set; }

    public Action<SceneObject>? onClickedClose { get; set; }

    public Action<SceneObject>? onClickedMoveFriend { get; set; }

    public Action<SceneObject>? onClickedQuestChangeAd { get; set; }

    public Action? onClickedDecoBuyFromRuby { get; set; }

    public Action? onClickedDecoBuyFromDeco { get; set; }

    public Action? onClickedReset { get; set; }

    /// <summary>Runs once when the message goes without an answer: another one takes its place, or the scene ends. Set after <see cref="Init"/>.</summary>
    internal Action? onUnanswered { get; set; }

    /// <param name="autoClose">Closes it after some seconds; neither callback runs then.</param>
    /// <param name="closeCallback">Runs after the close button or the back key closed it.</param>
    /// <param name="okCallback">Runs after OK closed it.</param>
    /// <param name="closeButtonCallback">Runs when the close button is pressed, before it closes.</param>
    public void Init(SYSTEMPOPUP_TYPE type = SYSTEMPOPUP_TYPE.SYSTEM_OK, bool autoClose = false, float closeDelay = 3, Action? closeCallback = null,
        Action<SceneObject>? okCallback = null, bool sound = true, Action? closeButtonCallback = null)
    {
        EndUnanswered();
        LiftFrontGuard(false);
        b_Closing = false;
        PopupManager.instance.BeginMessage(Object);
        PopupManager.instance.BeginOffer();
        if (autoClose)
            PopupManager.instance.Close(Object, closeDelay, () => b_Closing = true);
        m_closeBtnCallBack = closeButtonCallback;
        onClickedOk = okCallback;
        onClickedClose = closeCallback == null ? null : _ => closeCallback();
        this.type = type;
        SetPopupStyle(type);
        if (sound)
            PlaySound();
    }

    public void SetPopupStyle(SYSTEMPOPUP_TYPE type)
    {
        var shown = PanelOf(type);
        foreach (var style in Enum.GetValues<SYSTEMPOPUP_TYPE>())
        {
            if (PanelOf(style) != shown)
                PanelOf(style)!.Active = false;
        }
        if (shown == null)
            return;
        shown.Active = true;
        if (shown == obj_System.Object)
            obj_System.SetStyle(type);
    }

    public void PlaySound()
    {
        SoundManager.instance.PlaySound(type switch
        {
            SYSTEMPOPUP_TYPE.EQUIP_CHARACTER => Equip,
            SYSTEMPOPUP_TYPE.SYSTEM_OK or SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE or SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL => soundType switch
            {
                ATTACH_TYPE.AT_NONE => Notice,
                ATTACH_TYPE.AT_COIN => "coin_add",
                ATTACH_TYPE.AT_RUBY => "ruby_add",
                ATTACH_TYPE.AT_CHARACTER => Equip,
                _ => "item_add",
            },
            _ => Notice,
        });
        soundType = ATTACH_TYPE.AT_NONE;
    }

    /// <summary>Shows a text of the string table.</summary>
    public void SetSystemText(string key, params object?[] arguments) => obj_System.SetText(key, arguments);

    /// <summary>Shows a text as it is, for what the string table doesn't have.</summary>
    public void IgnoreSetSystemText(string text, params object?[] arguments) =>
        obj_System.SetLiteral(arguments.Length == 0 ? text : StringHelper.Format(text, arguments));

    public void SetSystemCost(string costType, int cost, string key, params object?[] arguments)
    {
        obj_System.SetCost(costType, cost);
        SetSystemText(key, arguments);
    }

    /// <summary>Tells that a currency doesn't suffice: "RUBY", "HEART" or "COIN".</summary>
    public void SetBuyCash(string currency, Action<SceneObject>? moveToFriends = null)
    {
        onClickedMoveFriend = moveToFriends;
        obj_BuyNoCash.Show(currency);
    }

    public void SetGachaReward(string comment, string commentParam, string rewardType, string rewardCode, int count, bool usingStrTable = true) =>
        obj_GachaReward.Show(comment, commentParam, rewardType, rewardCode, count, usingStrTable);

    /// <param name="textureKey">A key of the event's configuration that names the picture.</param>
    public void SetGachaReward(string comment, string commentParam, string textureKey, int count, bool usingStrTable = true) =>
        obj_GachaReward.Show(comment, commentParam, textureKey, count, usingStrTable);

    public void SetWarning(string key) => txt_WarningDesc.text = key;

    /// <summary>Offers to break the level limit of a character.</summary>
    public void SetCharacterBreak(CharacterData? data)
    {
        if (data == null)
            Clicked_Close();
        else
            obj_CharacterBreak.Show(data);
    }

    public void SetQuestChange(bool showAd, string rubyPrice, Action<SceneObject>? watchAd = null)
    {
        onClickedQuestChangeAd = showAd ? watchAd : null;
        obj_QuestChange.Show(showAd, rubyPrice);
    }

    public void SetDecoBuy(string decoCode, int rubyPrice, int decoPrice, Action? buyWithRuby = null, Action? buyWithDeco = null)
    {
        onClickedDecoBuyFromRuby = buyWithRuby;
        onClickedDecoBuyFromDeco = buyWithDeco;
        obj_DecoBuy.Show(decoCode, rubyPrice, decoPrice);
    }

    public void SetReset(string key, string param, int rubyPrice, Action? reset = null)
    {
        onClickedReset = reset;
        txt_ResetDesc.Format(key, param);
        txt_ResetRubyCount.SetLiteral(StringHelper.toMonetaryString(rubyPrice));
    }

    public void SetNewTicketDeco(int ticketCount) => txt_TicketCount.SetLiteral($"x{ticketCount}");

    public void Clicked_Ok() => CloseThen(() => onClickedOk?.Invoke(Object));

    public override void Clicked_Close()
    {
        if (b_Closing)
            return;
        OnceOnly.Take(ref m_closeBtnCallBack)?.Invoke();
        CloseThen(() => onClickedClose?.Invoke(Object));
    }

    public void Clicked_Friend() => CloseThen(() => onClickedMoveFriend?.Invoke(Object));

    public void Clicked_ShowAd() => CloseThen(() => onClickedQuestChangeAd?.Invoke(Object));

    public void Clicked_DecoBuyFromRuby() => CloseThen(() => onClickedDecoBuyFromRuby?.Invoke());

    public void Clicked_DecoBuyFromDeco() => CloseThen(() => onClickedDecoBuyFromDeco?.Invoke());

    public void Clicked_Reset() => CloseThen(() => onClickedReset?.Invoke());

    public void Clicked_Gacha() => Close(static () =>
    {
        // It shows what the sets were worth before the draw.
        if (PopupManager.instance.FindOpenPopup<PopupWaveDecoCollection>() != null)
            PopupManager.instance.closeAllPopup();
        PopupGacha.Open();
    });

    bool IBackKey.ClosesByBackKey()
    {
        if (OnlyTells)
            return false;
        // The back key is an answer.
        onUnanswered = null;
        return true;
    }

    void IBackKey.ClosedByBackKey() => onClickedClose?.Invoke(Object);

    /// <summary>A second press while it closes does nothing.</summary>
    void CloseThen(Action raise)
    {
        if (b_Closing)
            return;
        b_Closing = true;
        onUnanswered = null;
        Close(raise);
    }

    /// <summary>The message can be answered although a screen keeps all touches away, since that screen waits for the answer. Call it after <see cref="Init"/>.</summary>
    internal void LiftFrontGuard(bool lift = true) => PopupManager.peekInstance?.FrontGuard.IsLifted = lift;

    protected override void OnHidden()
    {
        LiftFrontGuard(false);
        EndUnanswered();
    }

    void EndUnanswered()
    {
        var unanswered = onUnanswered;
        onUnanswered = null;
        unanswered?.Invoke();
    }

    SceneObject? PanelOf(SYSTEMPOPUP_TYPE type) => type switch
    {
        SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN => obj_GachaReward.Object,
        SYSTEMPOPUP_TYPE.INGAME_BUY_ITEM => obj_BuyIngame,
        SYSTEMPOPUP_TYPE.INGAME_BUY_CASH => obj_BuyNoCash.Object,
        SYSTEMPOPUP_TYPE.WARNING => obj_Warning,
        SYSTEMPOPUP_TYPE.CHARACTERBREAK => obj_CharacterBreak.Object,
        SYSTEMPOPUP_TYPE.QUEST_CHANGE => obj_QuestChange.Object,
        SYSTEMPOPUP_TYPE.DECO_BUY => obj_DecoBuy.Object,
        SYSTEMPOPUP_TYPE.RESET => obj_Reset,
        SYSTEMPOPUP_TYPE.NEW_TICKET_DECO => obj_NewTicketDeco,
        < 0 or > SYSTEMPOPUP_TYPE.NEW_TICKET_DECO => null,
        _ => obj_System.Object,
    };
}
