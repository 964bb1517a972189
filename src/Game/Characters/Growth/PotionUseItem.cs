using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One kind of potion and how many of it to use. Plus and minus go on while they are held.</summary>
public sealed class PotionUseItem : Component
{
    const float RepeatSeconds = 0.1f;
    const float FaintAlpha = 0.5f;
    const string PressState = "BTN_Basic";

    public SpriteView img_Icon;
    public SceneObject obj_IconEffect, obj_Count;
    public ZNLabel txt_Count, txt_Select;
    public Animator ani_Minus, ani_Plus;
    public SceneObject obj_MinusEnable, obj_MinusDisable, obj_PlusEnable, obj_PlusDisable;

    ItemStateData potion = new();
    bool isPressed;
    Routine? repeating;

    /// <summary>How many are chosen.</summary>
    public int selectCnt { get; private set; }

    /// <summary>What the chosen ones teach.</summary>
    public int Experience => selectCnt * (MasterData.instance.expPotionData.GetValueOrDefault(potion.itemCode)?.addexp ?? 0);

    public ItemStateData Chosen => new() { itemCode = potion.itemCode, itemAmount = selectCnt };

    PopupPotionUse Popup => Object.GetAbove<PopupPotionUse>()!;

    bool CanAdd => selectCnt < potion.itemAmount && Popup.CanLearnMore;

    public void SetInfo(ItemStateData potion, bool isUsable)
    {
        this.potion = potion;
        var isThere = potion.itemAmount > 0 && isUsable;
        obj_IconEffect.Active = isThere;
        obj_Count.Alpha = isThere ? 1 : FaintAlpha;
        if (isThere)
            GOHelper.SetRewardIcon(img_Icon, "EXP_POTION", potion.itemCode);
        else
            GOHelper.SetButtonIcon(img_Icon, null, Color.White, "EXP_POTION", potion.itemCode, enable: false);
        selectCnt = 0;
    }

    public void Refresh()
    {
        txt_Count.SetLiteral($"{potion.itemAmount - selectCnt}/99");
        txt_Select.SetLiteral($"{selectCnt}");
        obj_MinusEnable.Active = selectCnt > 0;
        obj_MinusDisable.Active = selectCnt <= 0;
        obj_PlusEnable.Active = CanAdd;
        obj_PlusDisable.Active = !obj_PlusEnable.Active;
    }

    public void BtnPress_Plus() => Press(ani_Plus, 1);

    public void BtnPress_Minus() => Press(ani_Minus, -1);

    public void BtnRelease_Plus() => Release();

    public void BtnRelease_Minus() => Release();

    protected override void OnHidden() => Release();

    void Press(Animator button, int step)
    {
        if (isPressed)
            return;
        isPressed = true;
        button.Play(PressState);
        this.Restart(ref repeating, Cor_Repeat(step));
    }

    void Release()
    {
        isPressed = false;
        repeating?.Stop();
    }

    IEnumerator<Wait> Cor_Repeat(int step)
    {
        while (step < 0 ? selectCnt > 0 : CanAdd)
        {
            var before = Popup.PreviewExperience;
            selectCnt += step;
            Popup.ShowChange(before);
            yield return Wait.Seconds(RepeatSeconds);
        }
    }
}
