using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows what the player got.</summary>
public sealed class GachaRewardPanel : Component
{
    const string CollectPicture = "FC_COLLECT_IMG";

    public ZNLabel txt_GachaDesc;
    public ZNLabel txt_GachaCash;
    public SpriteView img_GachaIcon;
    public SpriteView img_GachaIconForChar;
    public SpriteView img_GachaIconTexture;

    public void Show(string comment, string commentParam, string rewardType, string rewardCode, int count, bool usingStrTable)
    {
        SetComment(comment, commentParam, usingStrTable);
        txt_GachaCash.SetLiteral(GOHelper.GetRewardCnt(rewardType, rewardCode, count));
        var icon = rewardType == "CHAR" ? img_GachaIconForChar : img_GachaIcon;
        ShowOnly(icon);
        GOHelper.SetRewardIcon(icon, rewardType, rewardCode);
    }

    public void Show(string comment, string commentParam, string textureKey, int count, bool usingStrTable)
    {
        SetComment(comment, commentParam, usingStrTable);
        txt_GachaCash.SetLiteral($"x{count}");
        ShowOnly(img_GachaIconTexture);
        if (textureKey == CollectPicture && ChurrosEvent.Record.Now is { } churros
            && MasterData.instance.GetChurrosEventData(churros.eventCode)?.TryGetValue(textureKey, out var picture) == true)
            img_GachaIconTexture.Sprite = World.Resources.FindSprite("Textures/churros", picture.fc_value);
    }

    void SetComment(string comment, string commentParam, bool usingStrTable)
    {
        if (usingStrTable)
            txt_GachaDesc.SetKey(comment, commentParam);
        else
            txt_GachaDesc.SetLiteral(StringHelper.Format(comment, commentParam));
    }

    void ShowOnly(SpriteView icon)
    {
        img_GachaIcon.Object.Active = icon == img_GachaIcon;
        img_GachaIconForChar.Object.Active = icon == img_GachaIconForChar;
        img_GachaIconTexture.Object.Active = icon == img_GachaIconTexture;
    }
}
