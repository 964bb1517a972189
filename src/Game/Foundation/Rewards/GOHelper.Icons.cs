using Zuno.Engine;

namespace Zuno.Game;

public static partial class GOHelper
{
    const string CommonAtlas = "uicommon";

    static readonly string[] currencies = ["HEART", "HEART_FREE", "RUBY", "COIN", "DECO", "AMETHYST"];

    /// <summary>Draws what a reward is.</summary>
    public static void SetRewardIcon(SpriteView sprite, string rewardType, string rewardCode, bool charHalf = false, bool charRatio = false, bool makePixelPerfect = false)
    {
        (rewardType, rewardCode) = Normalise(rewardType, rewardCode);
        if (rewardType == "CHAR")
            SetCharacterIcon(sprite, rewardCode);
        else
            SetIcon(sprite, currencies.Contains(rewardType) ? rewardType : rewardCode, makePixelPerfect);
    }

    /// <summary>Draws a price or a thing on a button, and the coloured outline behind it if there is one.</summary>
    public static void SetButtonIcon(SpriteView sprite, SpriteView? outline, Color outlineColor, string rewardType, string rewardCode, bool enable)
    {
        (rewardType, rewardCode) = Normalise(rewardType, rewardCode);
        if (rewardType == "CHAR")
        {
            SetCharacterIcon(sprite, rewardCode);
            sprite.Color = Color.White;
            return;
        }
        var name = currencies.Contains(rewardType) ? rewardType : rewardCode;
        sprite.Atlas = World.Current.Resources.FindAtlas(CommonAtlas);
        sprite.SpriteName = $"icon_btn_{name}{(enable ? "" : "_BW")}";
        if (outline == null)
            return;
        outline.Atlas = sprite.Atlas;
        outline.SpriteName = $"icon_btn_{name}_bg";
        outline.Color = outlineColor;
    }

    /// <summary>Draws an icon of the common atlas by the code of a thing.</summary>
    public static void SetIcon(SpriteView sprite, string itemCode, bool makePixelPerfect = false)
    {
        var atlas = World.Current.Resources.FindAtlas(CommonAtlas);
        sprite.Atlas = atlas;
        var name = itemCode.Contains("HEART_") ? "HEART_FREE" : itemCode;
        var icon = (name.Contains("SALETICKET") ? "icon_btn_" : "icon_") + name;
        sprite.SpriteName = atlas?.Find(icon) != null ? icon : name;
        if (makePixelPerfect)
            sprite.MakePixelPerfect();
    }

    /// <summary>Draws a character by its code.</summary>
    public static void SetCharacterIcon(SpriteView sprite, string charCode)
    {
        if (MasterData.instance.GetCharInfoData(charCode) is not { } row)
            return;
        sprite.Atlas = World.Current.Resources.FindAtlas($"C_{row.tier:D2}_{charCode[^3..]}");
        sprite.SpriteName = charCode;
    }

    /// <summary>How many of a reward there are, as screens write it.</summary>
    public static string GetRewardCnt(string rewardType, string rewardCode, int count, bool monetary = false) =>
        monetary ? StringHelper.toMonetaryString(count) : $"x{count}";

    static (string Type, string Code) Normalise(string type, string code) =>
        (type == "HEART_FREE_APPLY" ? "HEART_FREE" : type, code.Replace("_APPLY", ""));
}
