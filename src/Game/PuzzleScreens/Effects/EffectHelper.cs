using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows the presets of the stage's effects by name, and makes copies of them that code can steer.</summary>
public static class EffectHelper
{
    const float HideSeconds = 0.15f;

    /// <summary>Holds the presets; copies go there too. Null outside a stage.</summary>
    public static SceneObject? effectRoot
    {
        get => World.Current.State<Presets>().Root.Alive() ? World.Current.State<Presets>().Root : null;
        set => World.Current.State<Presets>().Root = value;
    }

    /// <summary>Takes in the presets below the root; of two with one name the first.</summary>
    public static void setupEffectPresets()
    {
        var presets = World.Current.State<Presets>();
        presets.ByName.Clear();
        foreach (var preset in effectRoot!.Children)
            presets.ByName.TryAdd(preset.Name, preset);
    }

    /// <summary>The preset itself, shown.</summary>
    public static SceneObject? getEffectPreset(string effectName)
    {
        var preset = World.Current.State<Presets>().ByName.GetValueOrDefault(effectName);
        preset?.Active = true;
        return preset;
    }

    /// <summary>Shows a preset from its start, also when it is on show already.</summary>
    public static SceneObject? Replay(string effectName)
    {
        if (World.Current.State<Presets>().ByName.GetValueOrDefault(effectName) is not { } preset)
            return null;
        preset.StopTweens();
        preset.Alpha = 1;
        preset.ShowAnew();
        return preset;
    }

    /// <summary>Lets a preset fade before its end.</summary>
    public static void Hide(string effectName)
    {
        if (World.Current.State<Presets>().ByName.GetValueOrDefault(effectName) is { ActiveInHierarchy: true } preset)
            preset.FadeTo(0, HideSeconds);
    }

    /// <summary>Sets the text of layers of an effect, which may name one below another: "Panel_depth/Num_txt".</summary>
    public static void SetText(SceneObject effect, string text, params ReadOnlySpan<string> layers)
    {
        foreach (var layer in layers)
            effect.Find(layer)!.Get<EffectLayer>()!.Text = text;
    }

    /// <summary>A copy at the preset's own place; null for an unknown name.</summary>
    public static SceneObject? instantiateEffect(string effectName) =>
        World.Current.State<Presets>().ByName.GetValueOrDefault(effectName) is { } preset ? instantiateEffect(effectName, preset.WorldPosition) : null;

    /// <summary>A copy at this place. It stands out above a dimmed screen as the others do.</summary>
    public static SceneObject? instantiateEffect(string effectName, Vector2 initPos)
    {
        if (effectRoot is not { } root || World.Current.State<EffectLibrary>().Find(effectName) == null)
            return null;
        var copy = new SceneObject(effectName) { Position = initPos, Layer = root.Layer };
        copy.Add(new EffectView { Effect = effectName });
        copy.SetParent(root);
        return copy;
    }

    /// <summary>A copy of any object.</summary>
    public static SceneObject instantiateEffect(SceneObject template, Vector2 initPos)
    {
        var copy = template.Instantiate(effectRoot);
        copy.WorldPosition = initPos;
        copy.Active = true;
        return copy;
    }

    /// <summary>Forgets the presets.</summary>
    public static void cleanUp() => World.Current.DropState<Presets>();

    sealed class Presets
    {
        public SceneObject? Root { get; set; }

        public Dictionary<string, SceneObject> ByName { get; } = [];
    }
}
