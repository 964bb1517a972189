using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>One thing that a mask box may hold.</summary>
public sealed class CheerUpMaskRewardItemItem : Component
{
    public SpriteView m_itemSprite, m_charSprite;
    public ZNLabel m_countLabel;

    public void Init(DBCheerUpKavuMaskData row)
    {
        RewardPicture.Show(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode }, m_itemSprite, m_charSprite);
        m_countLabel.Object.Active = m_itemSprite.Object.Active;
        m_countLabel.SetLiteral(GOHelper.GetRewardCnt(row.rewardtype, row.rewardcode, row.rewardcount));
    }
}
