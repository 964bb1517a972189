using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Something that a draw may bring.</summary>
public sealed class AmethystGachaRewardItem : Component
{
    public SpriteView img_Reward;
    public ZNLabel txt_Count;

    public void Init(DBAmethystGachaData reward)
    {
        GOHelper.SetRewardIcon(img_Reward, reward.resulttype, reward.resultcode);
        txt_Count.SetLiteral(GOHelper.GetRewardCnt(reward.resulttype, reward.resultcode, reward.resultcount));
    }
}
