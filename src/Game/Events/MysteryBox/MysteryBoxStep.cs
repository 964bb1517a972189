using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>One of the five boxes of a day: its gift and the keys that it takes.</summary>
public sealed class MysteryBoxStep : Component
{
    /// <summary>Boxes that were opened before are pale.</summary>
    static readonly Color taken = Color.Parse("#747474");

    public ZNLabel txt_Title, txt_Count, txt_Keys;
    public SpriteView img_Chest, img_Mark, img_Item, img_Character;
    public SceneObject obj_Selected;

    /// <param name="grade">From 0.</param>
    /// <param name="present">The grade of the box that is next.</param>
    public void Show(int grade, int present, ZnBoxData? gift)
    {
        txt_Title.SetKey($"TODAYS_ZN_RWD_{grade + 1:D2}");
        txt_Keys.SetLiteral($"x{MysteryBoxButton.getRequireCount(grade)}");
        obj_Selected.Active = grade == present;
        var isOpen = grade < present;
        img_Chest.SpriteName = $"today_step{grade + 1}_{(isOpen ? "off" : "on")}";
        img_Mark.SpriteName = isOpen ? "today_mark_off" : "today_mark_on";
        if (gift == null)
            return;
        RewardPicture.Show(new() { rewardType = gift.resulttype, rewardCode = gift.resultcode }, img_Item, img_Character);
        img_Item.Color = img_Character.Color = isOpen ? taken : Color.White;
        txt_Count.SetLiteral(GOHelper.GetRewardCnt(gift.resulttype, gift.resultcode, gift.resultcount));
    }
}
