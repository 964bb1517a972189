using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Opens the message popup in any style, filled as the game would, for pictures.</summary>
static class MessageTrial
{
    const string Decoration = "deco_hom_01_07_sofa";

    /// <param name="style">One of the samples below, or the key of any text.</param>
    public static void Open(string style) => Message.Show(popup =>
    {
        var (type, fill) = Samples(popup).GetValueOrDefault(style, (SYSTEMPOPUP_TYPE.SYSTEM_OK, () => popup.SetSystemText(style)));
        popup.Init(type);
        fill();
    }, replaces: true);

    static Dictionary<string, (SYSTEMPOPUP_TYPE Type, Action Fill)> Samples(PopupSystem popup) => new()
    {
        ["OK"] = (SYSTEMPOPUP_TYPE.SYSTEM_OK, () => popup.SetSystemText("POP_BUY_COMPLETE")),
        ["OK_CLOSE"] = (SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, () => popup.SetSystemText("PACKAGE_FIRST_CONFIRM")),
        ["QUESTION"] = (SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL, () => popup.SetSystemText("POP_USEHEART_GIFTBOX")),
        ["COST"] = (SYSTEMPOPUP_TYPE.SYSTEM_COST, () => popup.SetSystemCost("RUBY", 12, "POP_USEHEART_GIFTBOX")),
        ["REWARD"] = (SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, () => popup.SetGachaReward("POP_BUY_COMPLETE", "", "COIN", "", 1500)),
        ["CHARACTER"] = (SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, () => popup.SetGachaReward("POP_BUY_COMPLETE", "", "CHAR", "C_QJ02_004", 1)),
        ["GIFT"] = (SYSTEMPOPUP_TYPE.GACHA_REWARD_COIN, () => popup.SetGachaReward("POP_FRIEND_GIFT", GOHelper.GetRewardText("C_QX02_005"), "BOOST", "BS_SWAP", 1)),
        ["BOUGHT"] = (SYSTEMPOPUP_TYPE.INGAME_BUY_ITEM, () => { }),
        ["RUBY"] = (SYSTEMPOPUP_TYPE.INGAME_BUY_CASH, () => popup.SetBuyCash("RUBY")),
        ["HEART"] = (SYSTEMPOPUP_TYPE.INGAME_BUY_CASH, () => popup.SetBuyCash("HEART")),
        ["COIN"] = (SYSTEMPOPUP_TYPE.INGAME_BUY_CASH, () => popup.SetBuyCash("COIN")),
        ["WARNING"] = (SYSTEMPOPUP_TYPE.WARNING, () => popup.SetWarning("POP_WATCH_AD_FAIL")),
        ["BREAK"] = (SYSTEMPOPUP_TYPE.CHARACTERBREAK, () => popup.SetCharacterBreak(new CharacterData { charCode = "C_QJ02_004", tierNo = 2, level = 20 })),
        ["QUEST"] = (SYSTEMPOPUP_TYPE.QUEST_CHANGE, () => popup.SetQuestChange(showAd: false, "3")),
        ["QUEST_AD"] = (SYSTEMPOPUP_TYPE.QUEST_CHANGE, () => popup.SetQuestChange(showAd: true, "3")),
        ["DECORATION"] = (SYSTEMPOPUP_TYPE.DECO_BUY, () => popup.SetDecoBuy(Decoration, 15, 300)),
        ["TICKET"] = (SYSTEMPOPUP_TYPE.NEW_TICKET_DECO, () => popup.SetNewTicketDeco(2)),
    };
}
