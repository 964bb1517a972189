using Zuno.Engine;

namespace Zuno.Game;

/// <summary>One of the things that a league gives.</summary>
public sealed class CheerUpRewardSlot : Component
{
    public SpriteView m_bgSprite, m_itemSprite, m_itemShadow, m_charSprite;
    public ZNLabel m_countLabel;

    /// <param name="type">Empty when there is nothing.</param>
    public void Init(string type, string code, int count, bool isMyRank)
    {
        Object.Active = type != "";
        if (type == "")
            return;
        m_bgSprite.SpriteName = isMyRank ? "bg_list_03" : "bg_list_02";
        RewardPicture.Show(new() { rewardType = type, rewardCode = code }, m_itemSprite, m_charSprite, m_itemShadow);
        m_countLabel.Object.Active = m_itemSprite.Object.Active;
        m_countLabel.SetLiteral(GOHelper.GetRewardCnt(type, code, count));
    }
}
