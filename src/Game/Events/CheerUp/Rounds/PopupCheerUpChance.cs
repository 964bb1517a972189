using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Sells a new try of a round with all boosters, once.</summary>
public sealed class PopupCheerUpChance : Popup, IBackKey
{
    public ZNLabel m_priceLabel, m_percentLabel;
    public List<SceneObject> m_boosters;
    public List<SpriteView> m_boosterSprites;

    List<ItemInfoPopup> offered = [];
    Action<List<ItemInfoPopup>>? bought;
    Action? refused;
    int price;

    /// <param name="retryRuby">The price of the try itself.</param>
    /// <param name="ok">Gets the boosters that the player lacks.</param>
    /// <param name="close">Runs when the player passes the offer up.</param>
    public void Init(int retryRuby, Action<List<ItemInfoPopup>> ok, Action close)
    {
        (bought, refused) = (ok, close);
        var settings = MasterData.instance.Settings;
        offered = PlayState.Now.list_Item.FindAll(static item => ItemStock.Of(item.itemCode) == 0);
        price = retryRuby + offered.Sum(item => settings["CU_RETRY_CHANCE_" + item.itemCode].CostCount);
        for (var i = 0; i < m_boosters.Count; i++)
        {
            m_boosters[i].Active = i < offered.Count;
            if (i < offered.Count)
                GOHelper.SetIcon(m_boosterSprites[i], offered[i].itemCode);
        }
        m_boosters[0].Parent!.Get<GridLayout>()!.Reposition();
        m_priceLabel.SetLiteral($"{price}");
        m_percentLabel.SetLiteral($"{settings.Value("CU_RETRY_CHANCE_DISCOUNT")}%");
    }

    public void Clicked_Buy()
    {
        if (!Purse.Has("RUBY", price))
            return;
        OnceOnly.Take(ref bought)?.Invoke(offered);
        Close();
    }

    public override void Clicked_Close() => Message.Ask(() =>
    {
        OnceOnly.Take(ref refused)?.Invoke();
        Close();
    }, "CU_CONFIRM_RETRYCHANCE");

    bool IBackKey.ClosesByBackKey()
    {
        Clicked_Close();
        return false;
    }
}
