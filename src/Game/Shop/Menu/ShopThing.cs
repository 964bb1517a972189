using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a cell of the big shop offers: a thing with its number, or a friend whose card a tap shows.</summary>
public sealed class ShopThing : Component
{
    public SceneObject obj_Item, obj_Character;
    public SpriteView img_Icon, img_Char;
    public ZNLabel txt_Count;

    EventReward reward = new();

    public void Show(EventReward reward)
    {
        this.reward = reward;
        RewardPicture.Show(reward, img_Icon, img_Char);
        obj_Character.Active = img_Char.Object.Active;
        obj_Item.Active = !obj_Character.Active;
        txt_Count.SetLiteral(GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
    }

    public void Clicked_CharacterDetail() => PopupManager.instance.Open<PopupCharacterSummary>().Init(reward.rewardCode, breakCount: 0,
        PopupCharacterSummary.SummaryBtnType.GACHA, gachaCallBack: static () => PopupManager.instance.FindOpenPopup<PopupMenuShop>()?.Clicked_Close());
}
