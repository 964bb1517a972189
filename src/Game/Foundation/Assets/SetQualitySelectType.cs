using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows pictures in the quality that the player chose: the large pages of what ships with the game, and larger atlases where they were downloaded.</summary>
public static class SetQualitySelectType
{
    const string Preference = "HighResolution";

    /// <summary>Bundles to keep.</summary>
    static HashSet<string> exceptList => World.Current.State<KeepList>().Names;

    /// <summary>Takes the player's choice over; the title does so before anything else is loaded.</summary>
    public static void ReadChoice()
    {
        var world = World.Current;
        ZNBuildHelper.b_HighFlag = world.Services.Preferences.GetInt(Preference, 1) == 1;
        if (world.Resources.HighQuality == ZNBuildHelper.b_HighFlag)
            return;
        world.Resources.HighQuality = ZNBuildHelper.b_HighFlag;
        world.Layouts.Clear();
    }

    public static void Choose(bool high)
    {
        World.Current.Services.Preferences.SetInt(Preference, high ? 1 : 0);
        ReadChoice();
    }

    /// <summary>Goes over the running scene and everything that the popups keep.</summary>
    public static void SetQualityPreLoadObject()
    {
        foreach (var root in World.Current.Roots)
            setQualityRecursive(root);
    }

    public static void setQualityRecursive(SceneObject node)
    {
        if (ZNBuildHelper.b_UsingLocalAsset || !ZNBuildHelper.b_HighFlag)
            return;
        foreach (var sprite in node.GetAllBelow<SpriteView>())
            processUISpriteHigh(sprite);
    }

    /// <summary>Shows everything from here on with the atlases that ship with the game.</summary>
    public static void SetLowQuality(SceneObject node)
    {
        foreach (var sprite in node.GetAllBelow<SpriteView>())
            processUISpriteLow(sprite);
    }

    /// <summary>Swaps the atlas for the downloaded one of the same name, if there is one.</summary>
    public static void processUISpriteHigh(SpriteView sprite)
    {
        if (sprite.Atlas is { } atlas && AssetBundleData.instance.loadAsset<Atlas>($"atlas/{atlas.Name}.hab".ToLowerInvariant(), atlas.Name) is { } larger)
            Swap(sprite, larger);
    }

    /// <summary>Takes the atlas that ships with the game again.</summary>
    public static void processUISpriteLow(SpriteView sprite)
    {
        if (sprite.Atlas is { } atlas && World.Current.Resources.FindAtlas(atlas.Name) is { } builtin)
            Swap(sprite, builtin);
    }

    /// <summary>Remembers the larger atlases that everything from here on is drawn with, until the list is cleared.</summary>
    public static void saveExcceptName(SceneObject node)
    {
        if (!ZNBuildHelper.b_HighFlag || exceptList.Count > 0)
            return;
        foreach (var sprite in node.GetAllBelow<SpriteView>())
        {
            if (sprite.Atlas is { } atlas)
                exceptList.Add($"atlas/{atlas.Name}.hab");
        }
    }

    public static bool findExcept(string name) => exceptList.Contains(name);

    public static void clearExceptList() => exceptList.Clear();

    static void Swap(SpriteView sprite, Atlas atlas)
    {
        var name = sprite.SpriteName;
        sprite.Atlas = atlas;
        sprite.SpriteName = name;
    }

    sealed class KeepList
    {
        public HashSet<string> Names { get; } = [];
    }
}
