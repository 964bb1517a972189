using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A gift on the gauge of stars. It is a shadow until there are enough of them.</summary>
public sealed class SeasonStarRewardItem : Component
{
    static readonly Color shadow = new(0, 0, 0, 0.5f);

    public SpriteView img_Char, img_Item, img_Dot;
    public ZNLabel txt_Star;

    int need;

    public void SetInfo(DBSeasonStarRewardData data)
    {
        need = data.se_star_need;
        RewardPicture.Show(new() { rewardType = data.rewardtype, rewardCode = data.rewardcode, rewardCount = data.rewardcount }, img_Item, img_Char);
        txt_Star.SetLiteral($"{need}");
        SeasonState.Now.Skin("scene").Dress(img_Dot, "gage_dot");
    }

    public void SetStars(int stars) => img_Char.Color = img_Item.Color = stars >= need ? Color.White : shadow;
}
