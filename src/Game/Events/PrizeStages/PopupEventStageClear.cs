using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The prize of a stage. The end of a stage shows it in its own way, so nothing opens this one.</summary>
public sealed class PopupEventStageClear : Popup
{
    public ZNLabel txt_Comment, txt_CharacterName, txt_CharacterCount, txt_ItemName, txt_ItemCount, txt_CurrencyName, txt_CurrencyCount;
    public SceneObject obj_Character, obj_Item, obj_Currency;
    public SpriteView img_Character, img_Item, img_Currency;

    Action? okay;

    public void SetReward(EventStageClearData prize, Action? okay)
    {
        this.okay = okay;
        txt_Comment.Format("EVENT_SC_ALERT01", prize.stage);
        var (group, picture, name, count) = prize.rewardType switch
        {
            "CHAR" => (obj_Character, img_Character, txt_CharacterName, txt_CharacterCount),
            "ITEM" or "BOOST" => (obj_Item, img_Item, txt_ItemName, txt_ItemCount),
            "HEART" or "COIN" or "RUBY" => (obj_Currency, img_Currency, txt_CurrencyName, txt_CurrencyCount),
            _ => (null, img_Item, txt_ItemName, txt_ItemCount),
        };
        foreach (var other in (ReadOnlySpan<SceneObject>)[obj_Character, obj_Item, obj_Currency])
            other.Active = other == group;
        GOHelper.SetRewardIcon(picture, prize.rewardType, prize.rewardCode);
        name.SetLiteral(GOHelper.GetRewardText(prize.rewardType, prize.rewardCode));
        count.SetLiteral($"X {StringHelper.toMonetaryString(prize.rewardCount)}");
        var tier = MasterData.instance.GetCharInfoData(prize.rewardCode)?.tier ?? 0;
        for (var star = 0; obj_Character.FindBelow($"Star{star}") is { } shown; star++)
            shown.Active = star < tier;
    }

    public void Clicked_Okay() => Close(okay);
}
