using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Gifts for medals. The first row gives medals for an ad.</summary>
public sealed class PopupMiniGameSnakeGift : Popup
{
    public UITableView m_gifts;

    List<DBMiniGameGiftData> gifts = [];
    Action<bool>? closed;

    /// <summary>Medals were won by the ad.</summary>
    public bool IsMedalTrade { get; set; }

    /// <param name="closed">Hears whether medals were won.</param>
    public void Init(Action<bool> closed)
    {
        this.closed = closed;
        IsMedalTrade = false;
        gifts = [.. SnakeState.Current.Gifts];
        m_gifts.SetCellCount(gifts.Count + 1);
        m_gifts.SetFocusCellItemIndex(0);
    }

    public void ShowGift(int index, SceneObject cell)
    {
        var row = cell.Get<MiniGameSnakeGiftItem>()!;
        if (index == 0)
            row.InitAd(wonMedals: () => IsMedalTrade = true);
        else
            row.Init(gifts[index - 1]);
    }

    public override void onPopupClose(bool byBackKey) => closed?.Invoke(IsMedalTrade);
}
