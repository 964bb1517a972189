using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A box of the day opens, and what was in it flies out.</summary>
public sealed class PopupReward : Popup
{
    const string Opening = "box_open";

    public BoxModels boxes;
    public SceneObject rewardItemType, rewardCharacter;
    public SpriteView itemIcon, characterSprite;
    public ZNLabel itemName, itemCount, charName, charCount, starCount;

    Action? onOkayAction;

    /// <param name="boxGrade">Of the box that was opened, from 0.</param>
    /// <param name="onOkayAction">Runs when it has closed.</param>
    public void setReward(int boxGrade, ZNBoxReward reward, Action? onOkayAction = null)
    {
        SoundManager.instance.PlaySound(Opening);
        this.onOkayAction = onOkayAction;
        boxes.Show(boxGrade, "Today_popup_on 0");
        var isCharacter = reward.resultType == "CHAR";
        rewardItemType.Active = !isCharacter;
        rewardCharacter.Active = isCharacter;
        var count = $"X {StringHelper.toMonetaryString(reward.resultCount)}";
        if (isCharacter)
            ShowCharacter(reward.resultCode, count);
        else
        {
            GOHelper.SetRewardIcon(itemIcon, reward.resultType, reward.resultCode);
            itemName.SetLiteral(GOHelper.GetRewardText(reward.resultType, reward.resultCode));
            itemCount.SetLiteral(count);
        }
    }

    public void onOkay() => Close();

    public override void onPopupClose(bool byBackKey)
    {
        SoundManager.instance.StopSound(Opening);
        OnceOnly.Take(ref onOkayAction)?.Invoke();
    }

    void ShowCharacter(string code, string count)
    {
        if (MasterData.instance.GetCharInfoData(code) is not { } character)
        {
            Log.Warning($"There is no character '{code}'");
            return;
        }
        GOHelper.SetRewardIcon(characterSprite, "CHAR", code);
        starCount.SetLiteral($"{character.tier}");
        charName.SetKey(code);
        charCount.SetLiteral(count);
    }
}
