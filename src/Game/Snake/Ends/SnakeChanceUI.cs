using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>After the last crash: the medals can be multiplied, for a price or an ad.</summary>
public sealed class SnakeChanceUI : Component
{
    public ZNLabel m_descLabel;
    public SnakeChanceOffer m_adObj, m_x2Obj, m_x3Obj;
    public SnakeHintBadge m_adBadgeObj;

    static Settings Settings => MasterData.instance.Settings;

    /// <summary>Without a currency, doubling costs an ad.</summary>
    public static bool IsDoubleForAd => DoublePrice.CostType == "";

    static Setting DoublePrice => Settings["MG_MEDAL_CHANCE_RUBY_2X"];

    static Setting TriplePrice => Settings["MG_MEDAL_CHANCE_RUBY_3X"];

    SnakeGameMain Main => Object.GetAbove<SnakeGameMain>()!;

    /// <param name="continued">The run has gone on after a crash.</param>
    public void Init(int score, bool continued)
    {
        var (twice, thrice) = (Settings.Value("MG_MEDAL_CHANCE_MULTIPLE"), Settings.Value("MG_MEDAL_CHANCE_MULTIPLE3"));
        m_descLabel.SetKey("MG_POP_CHANCE_DESC", score);
        m_adBadgeObj.Show(SnakeHint.ForChance(score, score * thrice, continued));
        m_adObj.Object.Active = IsDoubleForAd;
        m_x2Obj.Object.Active = !IsDoubleForAd;
        m_adObj.Show(score, twice, DoublePrice);
        m_x2Obj.Show(score, twice, DoublePrice);
        m_x3Obj.Show(score, thrice, TriplePrice);
    }

    public void Clicked_x2()
    {
        if (CheckCost(DoublePrice))
            Main.End(isChance2x: true);
    }

    public void Clicked_x3()
    {
        if (CheckCost(TriplePrice))
            Main.End(isChance3x: true);
    }

    public void Clicked_Ad() => AdsManager.instance.ShowAd(FiveRewardType.MINIGAME_CHANCE, () => Main.End(isChance2x: true));

    public void Clicked_Ok() => Clicked_Close();

    public void Clicked_Close() => Main.End();

    /// <summary>The server takes the price with the report of the run.</summary>
    static bool CheckCost(Setting price) => Purse.Has(price.CostType, price.CostCount, returns: true);
}
