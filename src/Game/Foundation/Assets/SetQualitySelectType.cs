using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows pictures in the quality that the player chose: the large pages of what ships with the game, and larger atlases where they were downloaded.</summary>
public static class SetQualitySelectType
{
    const string Preference = "HighResolution";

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

    static void Swap(SpriteView sprite, Atlas atlas)
    {
        var name = sprite.SpriteName;
        sprite.Atlas = atlas;
        sprite.SpriteName = name;
    }
}
