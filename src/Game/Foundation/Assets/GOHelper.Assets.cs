using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

public static partial class GOHelper
{
    /// <summary>A colour of the tables, RRGGBBAA.</summary>
    public static Color ConverterStrintToColor(string text)
    {
        if (text.StartsWith('#'))
            text = text[1..];
        if (text.Length != 8)
            throw new ArgumentException("Color not valid");
        var value = uint.Parse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    /// <summary>Gives the sprite an atlas of the interface.</summary>
    public static void changeAtlas(SpriteView sprite, string atlasName) =>
        SetAtlas(sprite, ResourceManager.instance.LoadOnlyHighAsset<Atlas>("Atlas", atlasName, piece: true) ?? World.Current.Resources.FindAtlas(atlasName), atlasName);

    public static void changeAtlas(SpriteView sprite, string bundleName, string assetName, string localPath) =>
        SetAtlas(sprite, ResourceManager.instance.Load<Atlas>(bundleName, assetName, piece: false) ?? World.Current.Resources.FindAtlas(localPath), assetName);

    /// <summary>Shows a picture of a downloaded atlas. When it lacks the picture, the one that ships with the game is taken.</summary>
    /// <param name="piece">The atlas has a bundle of its own.</param>
    public static void ChangeSprite(SpriteView sprite, string bundleName, string assetName, bool piece, string localPath, string spriteName, bool makePixelPerfect)
    {
        var atlas = ResourceManager.instance.Load<Atlas>(bundleName, assetName, piece);
        if (atlas?.Find(spriteName) == null)
            atlas = World.Current.Resources.FindAtlas(localPath);
        SetAtlas(sprite, atlas, assetName);
        if (atlas == null)
            return;
        if (atlas.Name.Contains("deco_") && !atlas.Name.Contains("_eff"))
            spriteName = GetDecoCountry(spriteName);
        sprite.SpriteName = spriteName;
        if (makePixelPerfect)
            sprite.MakePixelPerfect();
    }

    /// <summary>Without an atlas the sprite is empty, for its old picture would be a wrong one.</summary>
    static void SetAtlas(SpriteView sprite, Atlas? atlas, string name)
    {
        sprite.Atlas = atlas;
        if (atlas != null)
            return;
        sprite.Sprite = null;
        Log.Warning($"'{sprite.Object}' shows nothing: there is no atlas '{name}'");
    }

    /// <summary>Shows a whole texture; without one the widget is empty.</summary>
    public static void ChangeTexture(TextureView texture, string bundleName, string textureName, bool piece, string localPath, bool makePixelPerfect)
    {
        if (textureName.Contains("deco_"))
            textureName = GetDecoCountry(textureName);
        texture.Texture = ResourceManager.instance.Load<Texture>(bundleName, textureName, piece)
            ?? World.Current.Resources.FindSprite(localPath, textureName)?.Texture;
        if (makePixelPerfect)
            texture.MakePixelPerfect();
    }

    /// <summary>The name of a decoration's picture in the player's language; most have one for all.</summary>
    public static string GetDecoCountry(string spriteName)
    {
        const string Icon = "icon_";
        var name = spriteName.Replace(Icon, "");
        var country = Localizer.instance.getCurrentLocale().ToString().ToLowerInvariant();
        if (MasterData.instance.GetRoomDecoData(name) is { } row && row.decocode_tw == country)
            name = $"{row.decocode}_{row.decocode_tw}";
        return spriteName.Contains(Icon) ? Icon + name : name;
    }
}
