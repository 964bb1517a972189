using System.Numerics;

namespace Zuno.Engine;

/// <summary>
/// Shows an effect at its object's place. Its layers lie below the object under their paths, as <see cref="EffectLayer"/>.
/// Hiding and showing it, or a layer of it, begins it anew. At its end a copy destroys its object and a preset hides it.
/// </summary>
public class EffectView : Drawable
{
    // A copy begins without it.
    [NotCopied] object? preset;
    [NotCopied] EffectLayer[]? layers;
    Effect? effect;

    /// <summary>The name of the effect. An unknown one shows nothing.</summary>
    public string Effect
    {
        get => effect?.Template.Name ?? "";
        set
        {
            if (Effect == value)
                return;
            if (World.Current.State<EffectLibrary>().Find(value) is { } template)
                effect = new Effect(template);
            else
                Log.Warning($"There is no effect '{value}'");
        }
    }

    /// <summary>What plays here.</summary>
    public Effect? Player => effect;

    /// <summary>Stands in the scene to be shown again and again, or to be copied.</summary>
    public bool IsPreset { get => preset != null; init => preset = value ? this : null; }

    /// <summary>Stays at its end, unseen, and plays again when it is shown again.</summary>
    protected virtual bool Rests => false;

    /// <summary>Seconds after which the effect is over.</summary>
    public float Length => effect?.Template.Length ?? 0;

    /// <summary>Plays a state of the effect from its start. False when it has none of that name.</summary>
    public bool Play(string state) => effect?.Play(state) == true;

    /// <summary>The layer of this path; null when there is none.</summary>
    public EffectLayer? Layer(string path) => Object.Find(path)?.Get<EffectLayer>();

    protected override void OnCreated()
    {
        if (effect == null)
            return;
        layers = [.. effect.Nodes.Select(node => EffectLayer.Attach(Object, node))];
        if (effect.Template.HasFloor)
            Object.GetOrAdd<EffectFloor>();
    }

    protected override void OnShown() => effect?.Restart();

    protected override void OnAnimate(float seconds)
    {
        if (effect == null)
            return;
        effect.Place = Object.ToWorld;
        effect.Step(seconds);
        foreach (var layer in layers!)
            layer.HideWhenOver();
        if (!effect.Over)
            return;
        if (IsPreset)
            Object.Active = false;
        else if (!Rests)
            Object.Destroy();
    }

    protected internal override void Prepare(Canvas canvas) => canvas.Prepare(World.Current.Resources.FindSprite("effects", "white")!.Texture);

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) => Draw(canvas, alpha, floor: false);

    internal void Draw(Canvas canvas, float alpha, bool floor)
    {
        if (effect == null || effect.Over)
            return;
        var painter = World.State<EffectLibrary>().Painter;
        painter.Now = World.Time.Now;
        effect.Place = Object.ToWorld;
        foreach (var layer in layers!)
            layer.Follow();
        painter.Draw(canvas, effect, floor, Color.WithAlpha(Color.A * alpha));
    }
}

/// <summary>An effect of a layout: it belongs to its screen, which may be shown many times.</summary>
public sealed class LaidEffect : EffectView
{
    protected override bool Rests => true;
}
