using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One kind of potion and how many of it to use. Plus and minus go on while they are held.</summary>
public sealed class PotionUseItem : Component
{
    const float FaintAlpha = 0.5f;

    public SpriteView img_Icon;
    public SceneObject obj_IconEffect, obj_Count;
    public ZNLabel txt_Count, txt_Select;
    public Animator ani_Minus, ani_Plus;
    public SceneObject obj_MinusEnable, obj_MinusDisable, obj_PlusEnable, obj_PlusDisable;

    string code = "";
    HeldStep held = null!;

    /// <summary>How many are chosen.</summary>
    public int selectCnt { get; private set; }

    /// <summary>What the chosen ones teach.</summary>
    public int Experience => selectCnt * (MasterData.instance.expPotionData.GetValueOrDefault(code)?.addexp ?? 0);

    public ItemStateData Chosen => new() { itemCode = code, itemAmount = selectCnt };

    PopupPotionUse Popup => Object.GetAbove<PopupPotionUse>()!;

    bool CanAdd => selectCnt < ItemStock.Of(code) && Popup.CanLearnMore;

    public void SetInfo(string code, bool isUsable)
    {
        this.code = code;
        var isThere = ItemStock.Of(code) > 0 && isUsable;
        obj_IconEffect.Active = isThere;
        obj_Count.Alpha = isThere ? 1 : FaintAlpha;
        if (isThere)
            GOHelper.SetRewardIcon(img_Icon, "EXP_POTION", code);
        else
            GOHelper.SetButtonIcon(img_Icon, null, Color.White, "EXP_POTION", code, enable: false);
        selectCnt = 0;
    }

    public void Refresh()
    {
        txt_Count.SetLiteral($"{ItemStock.Of(code) - selectCnt}/{ItemStock.Most}");
        txt_Select.SetLiteral($"{selectCnt}");
        obj_MinusEnable.Active = selectCnt > 0;
        obj_MinusDisable.Active = selectCnt <= 0;
        obj_PlusEnable.Active = CanAdd;
        obj_PlusDisable.Active = !obj_PlusEnable.Active;
    }

    public void BtnPress_Plus() => held.Press(ani_Plus, () => Step(1));

    public void BtnPress_Minus() => held.Press(ani_Minus, () => Step(-1));

    public void BtnRelease_Plus() => held.Release();

    public void BtnRelease_Minus() => held.Release();

    protected override void OnCreated() => held = new(this);

    protected override void OnHidden() => held.Release();

    bool Step(int step)
    {
        if (step < 0 ? selectCnt <= 0 : !CanAdd)
            return false;
        var before = Popup.PreviewExperience;
        selectCnt += step;
        Popup.ShowChange(before);
        return true;
    }
}
