using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One thing that the player got, its name and how many, in the reward popup.</summary>
public sealed class RewardSlot : Component
{
    const float PictureSize = 130;

    public SpriteView IMG_Item, IMG_Char;
    public SceneObject OBJ_Name;
    public ZNLabel TXT_Name, TXT_Name2, TXT_Cnt;

    /// <param name="scale">Fewer things are shown larger.</param>
    public void Show(EventReward reward, float scale)
    {
        var isCharacter = reward.rewardType == "CHAR";
        IMG_Char.Object.Active = isCharacter;
        IMG_Item.Object.Active = !isCharacter;
        if (isCharacter)
            ShowCharacter(reward, scale);
        else if (reward.rewardType == "DECO_ITEM")
            ShowDecoration(reward, scale);
        else
            ShowThing(reward, scale);
        ShowName(reward, isSingle: isCharacter || reward.rewardType is "HEART_FREE" or "HEART_FREE_APPLY" or "DECO_ITEM");
        OBJ_Name.Position = new(0, (1 - scale) * 65 - 70);
    }

    void ShowCharacter(EventReward reward, float scale)
    {
        GOHelper.SetRewardIcon(IMG_Char, reward.rewardType, reward.rewardCode);
        IMG_Char.Size = new(MathF.Truncate(133 * scale), MathF.Truncate(163 * scale));
        IMG_Char.Object.Position = new(0, reward.rewardCode.StartsWith("C_QF", StringComparison.Ordinal) ? 25 : 5);
    }

    void ShowDecoration(EventReward reward, float scale)
    {
        GOHelper.SetDecoIcon(IMG_Item, reward.rewardCode, makePixelPerpect: true);
        var own = IMG_Item.Size;
        var ratio = own.Y > 0 ? own.X / own.Y : 1;
        IMG_Item.Size = new(MathF.Truncate(100 * scale * ratio), MathF.Truncate(100 * scale));
    }

    void ShowThing(EventReward reward, float scale)
    {
        GOHelper.SetRewardIcon(IMG_Item, reward.rewardType, reward.rewardCode);
        IMG_Item.Size = new(MathF.Truncate(PictureSize * scale));
    }

    /// <summary>What there is only one of has a name without a number.</summary>
    void ShowName(EventReward reward, bool isSingle)
    {
        var name = GOHelper.GetRewardText(reward.rewardType, reward.rewardCode);
        TXT_Name.SetLiteral(isSingle ? "" : name);
        TXT_Name2.SetLiteral(isSingle ? name : "");
        TXT_Cnt.SetLiteral(isSingle ? "" : $"x{reward.rewardCount}");
    }
}
