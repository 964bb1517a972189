namespace Zuno.Game;

/// <summary>Where the pictures of an event's present skin lie.</summary>
public static class EventAtlas
{
    /// <summary>The folders of the built-in pictures, by those of the bundles.</summary>
    static readonly Dictionary<string, string> folders = new() { ["wave"] = "Wave", ["churros"] = "Churros", ["fizzogun"] = "FizzoGun" };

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
}
