using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Opens the offers to which only a ticket, a cleared stage or an event leads, for pictures.</summary>
static class ShopTrial
{
    /// <param name="offer">"ticket", "party" or "hearts".</param>
    public static void Open(string offer)
    {
        var popups = PopupManager.instance;
        switch (offer)
        {
            case "ticket":
                popups.Open<PopupDiscount>().initPopupDiscount("PG_RUBY_02", mailId: 0);
                break;
            case "party":
                popups.Open<PopupPromotion>().Init(MasterData.instance.GetPromotionData("PARTY_01")!, null);
                break;
            case "hearts":
                PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.WAVE;
                RunState.Now.waveAvailableHeartCount = GlobalDataManager.UserData.userHeart + 3;
                popups.Open<PopupSpecialHeart>().Init();
                break;
            default:
                throw new ArgumentException("there is no such offer");
        }
    }
}
