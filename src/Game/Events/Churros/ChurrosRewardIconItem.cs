using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A gift on the churros gauge. It lights up when the gauge reaches it.</summary>
public sealed class ChurrosRewardIconItem : Component
{
    public SceneObject m_itemObj, m_getParticle;
    public SpriteView m_dotSprite, m_itemLine, m_itemSprite, m_charSprite;
    public ZNLabel m_countLabel, m_needLabel;

    public int Need { get; private set; }

    public void Init(DBChurrosRewardData row, BundlePath skin)
    {
        Need = row.fc_churros_need;
        skin.Dress(m_dotSprite, "churros_dot");
        m_needLabel.SetLiteral($"{Need}");
        m_countLabel.SetLiteral(GOHelper.GetRewardCnt(row.rewardtype, row.rewardcode, row.rewardcount));
        m_itemObj.Active = row.rewardtype != "CHAR";
        RewardPicture.Show(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode }, m_itemSprite, m_charSprite, m_itemLine);
    }

    public void ShowParticle() => m_getParticle.Active = true;
}
