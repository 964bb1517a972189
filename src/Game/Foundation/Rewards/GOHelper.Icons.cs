using Zuno.Engine;

namespace Zuno.Game;

public static partial class GOHelper
{
    const string CommonAtlas = "uicommon";

    /// <summary>Draws what a reward is.</summary>
    /// <param name="charHalf">Moves a character to the place that its kind has in lists.</param>
    /// <param name="charRatio">Gives a character the size of its kind.</param>
    public static void SetRewardIcon(SpriteView _sprite, string _rewardType, string _rewardCode, bool charHalf = false, bool charRatio = false, bool makePixelPerfect = false)
    {
        (_rewardType, _rewardCode) = Normalise(_rewardType, _rewardCode);
        if (_rewardType == "CHAR")
            SetCharacterIcon(_sprite, _rewardCode, charHalf, charRatio);
        else if (_rewardType == "DECO_ITEM")
            SetDecoIcon(_sprite, _rewardCode, makePixelPerfect);
        else
            SetIcon(_sprite, DrawnName(_rewardType, _rewardCode), makePixelPerfect);
    }

    /// <summary>Draws a price or a thing on a button, and the coloured outline behind it if there is one.</summary>
    public static void SetButtonIcon(SpriteView _sprite, SpriteView? _outline, Color _outlineColor, string _rewardType, string _rewardCode, bool enable, bool harfBody = true)
    {
        (_rewardType, _rewardCode) = Normalise(_rewardType, _rewardCode);
        if (_rewardType == "CHAR")
        {
            SetCharacterIcon(_sprite, _rewardCode, harfBody);
            _sprite.Color = Color.White;
            return;
        }
        var name = DrawnName(_rewardType, _rewardCode);
        TakeCommonAtlas(_sprite);
        _sprite.SpriteName = $"icon_btn_{name}{(enable ? "" : "_BW")}";
        if (_outline == null)
            return;
        TakeCommonAtlas(_outline);
        _outline.SpriteName = $"icon_btn_{name}_bg";
        _outline.Color = _outlineColor;
    }

    /// <summary>Draws an icon of the common atlas by the code of a thing.</summary>
    public static void SetIcon(SpriteView _sprite, string _itemCode, bool makePixelPerpect = false)
    {
        TakeCommonAtlas(_sprite);
        var name = _itemCode.Contains("HEART_") ? "HEART_FREE" : _itemCode;
        var icon = (name.Contains("SALETICKET") ? "icon_btn_" : "icon_") + name;
        _sprite.SpriteName = _sprite.Atlas?.Find(icon) == null ? name : icon;
        if (makePixelPerpect)
            _sprite.MakePixelPerfect();
    }

    /// <summary>Draws a decoration of a room, as an icon or as it stands there. An unknown one changes nothing.</summary>
    public static void SetDecoIcon(SpriteView iconSprite, string decoCode, bool makePixelPerpect = false, bool isRealSize = false)
    {
        if (MasterData.instance.GetRoomDecoData(decoCode) is not { } row)
            return;
        var name = GetDecoCountry(row.decocode);
        var path = UIManager.instance.GetRoomBundlePath(texture: false, name);
        ChangeSprite(iconSprite, path.Bundle, path.Asset, piece: false, path.Local, isRealSize ? name : "icon_" + name, makePixelPerpect);
    }

    public static void SetDecoIcon(TextureView iconTexture, string decoCode, bool makePixelPerpect = false)
    {
        if (MasterData.instance.GetRoomDecoData(decoCode) is not { } row)
            return;
        var name = GetDecoCountry(row.decocode);
        var path = UIManager.instance.GetRoomBundlePath(texture: true, name);
        ChangeTexture(iconTexture, path.Bundle, name, piece: false, path.Local, makePixelPerpect);
    }

    static string DrawnName(string type, string code) => currencies.Contains(type) ? type : code;

    static void TakeCommonAtlas(SpriteView sprite)
    {
        if (sprite.Atlas?.Name != CommonAtlas)
            changeAtlas(sprite, CommonAtlas);
    }
}
