using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Where the pictures of an event's present skin lie.</summary>
public static class EventAtlas
{
    /// <summary>The folders of the built-in pictures, by those of the bundles.</summary>
    static readonly Dictionary<string, string> folders = new() { ["wave"] = "Wave", ["churros"] = "Churros", ["fizzogun"] = "FizzoGun", ["season"] = "Season" };

    /// <param name="key">The setting that names the skin, such as "WE_ATLAS".</param>
    /// <param name="part">Such as "main", "start" or "floating".</param>
    /// <returns><see cref="BundlePath.None"/> when the event has no skin.</returns>
    public static BundlePath Of(string eventCode, string key, string folder, string part)
    {
        if (MasterData.instance.Settings.FindEventText(eventCode, key) is not { } skin)
            return BundlePath.None;
        var name = skin + part;
        return new($"{folder}/{name}", $"Prefabs/{folders[folder]}/{name}/{name}", name);
    }

    /// <summary>Gives a part of a screen its picture of the skin. Without a skin it keeps the one of its layout.</summary>
    public static void Dress(this BundlePath skin, SpriteView part, string picture, bool makePixelPerfect = false)
    {
        if (skin != BundlePath.None)
            GOHelper.ChangeSprite(part, skin.Bundle, skin.Asset, piece: false, skin.Local, picture, makePixelPerfect);
    }
}
