using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Offers a decoration for rubies or for deco points.</summary>
static class DecorationSale
{
    /// <param name="buy">Gets the currency, when there is enough of it.</param>
    public static void Offer(DBRoomDecoData row, Action<string> buy) => Message.Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.DECO_BUY);
        popup.SetDecoBuy(row.decocode, row.costcount1, row.costcount2,
            buyWithRuby: () =>
            {
                if (Purse.Has(row.costtype1, row.costcount1))
                    buy(row.costtype1);
            },
            buyWithDeco: () =>
            {
                if (Purse.Owned(row.costtype2) >= row.costcount2)
                    buy(row.costtype2);
                else
                    Message.Ask(GoToStages, "CONFIRM_DECO_GO");
            });
    });

    /// <summary>Stages give deco points.</summary>
    static void GoToStages() => Asking.AskInScene<ToC_stagelist>(new ToS_stagelist(),
        static reply => PopupManager.instance.Open<PopupStageSelect>().Init(reply, curStage: -1));
}
