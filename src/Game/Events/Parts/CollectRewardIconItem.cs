using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A gift on a <see cref="CollectGauge"/>. It lights up when the gauge reaches it.</summary>
public sealed class CollectRewardIconItem : Component
{
    public SceneObject obj_Particle;
    public SpriteView img_Dot, img_Item, img_ItemShadow, img_Char;
    public ZNLabel txt_Count, txt_Need;

    public int Need { get; private set; }

    /// <param name="skin">Has the dot on which it stands.</param>
    public void Init(EventReward reward, int need, BundlePath skin, (Color Picture, Color Count)? outlines = null)
    {
        Need = need;
        if (outlines is { } colors)
            (img_ItemShadow.Color, txt_Count.Outline, txt_Need.Outline) = (colors.Picture, colors.Count, colors.Count);
        txt_Need.SetLiteral($"{need}");
        txt_Count.SetLiteral(GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
        RewardPicture.Show(reward, img_Item, img_Char, img_ItemShadow);
        txt_Count.Object.Active = !img_Char.Object.Active;
        skin.Dress(img_Dot, "gage_dot");
        obj_Particle.Active = false;
    }

    public void ShowParticle() => obj_Particle.Active = true;
}
