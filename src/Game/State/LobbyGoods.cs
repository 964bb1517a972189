using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Fills the list of goods that the shop shows. A running bonus sale has goods of its own.</summary>
public static class LobbyGoods
{
    extension(UIManager lobby)
    {
        public void GetRubySellDataList() => Fill("RUBY", lobby.rubyBonusEvent);

        public void GetCoinSellDataList() => Fill("COIN", lobby.coinBonusEvent);
    }

    static void Fill(string productType, SellBonusEvent? sale)
    {
        var data = MasterData.instance;
        if (sale is { SecondsLeft: > 0 })
            data.GetListEventSellData(productType, data.GetEventSellProductGroup(sale.eventCode));
        else
            data.GetListSellData(productType, isPurchaseAddProduct: false);
    }
}
