using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Plays the effects of the board: many at a time, without objects of their own, and each copy again and again.</summary>
public sealed class BoardEffects : Drawable
{
    /// <summary>Above the cells and below the blocks.</summary>
    const int FloorOrder = -5;

    /// <summary>The layers with the amount of something won.</summary>
    public const string GainText = "Panel_depth/Num_txt", GainShadow = "Panel_depth/Num_txt_shadow";

    readonly List<(Effect Effect, float Delay)> playing = [];
    readonly Dictionary<EffectTemplate, Stack<Effect>> spare = [];
    EffectLibrary library = null!;

    /// <summary>Shows an effect at a place of the screen; null when there is none of that name. It goes by itself unless it loops or stays.</summary>
    public Effect? Play(string name, Vector2 at, float delay = 0)
    {
        if (library.Find(name) is not { } template)
        {
            Log.Warning($"There is no effect '{name}'");
            return null;
        }
        var effect = spare.TryGetValue(template, out var copies) && copies.TryPop(out var used) ? used : new Effect(template);
        effect.Restart();
        effect.Place = Matrix3x2.CreateTranslation(at);
        playing.Add((effect, delay));
        return effect;
    }

    /// <summary>Shows an effect with the amount that was won.</summary>
    public void PlayGain(string name, Vector2 at, string amount)
    {
        if (Play(name, at) is not { } effect)
            return;
        effect.Find(GainText)!.Text = amount;
        effect.Find(GainShadow)!.Text = amount;
    }

    public void Stop(Effect? effect)
    {
        var index = effect == null ? -1 : playing.FindIndex(entry => entry.Effect == effect);
        if (index >= 0)
            Remove(index);
    }

    protected override void OnCreated()
    {
        library = World.State<EffectLibrary>();
        World.State<EffectSurroundings>().FloorOrder = FloorOrder;
        new SceneObject("Floor", Object).Add(new BoardEffectsFloor(this) { SortingOrder = FloorOrder });
    }

    protected override void Prepare(Canvas canvas) => canvas.Prepare(World.Resources.FindSprite("effects", "white")!.Texture);

    protected override void OnAnimate(float seconds)
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var (effect, delay) = playing[i];
            if (delay > 0)
            {
                playing[i] = (effect, delay - seconds);
                continue;
            }
            effect.Step(seconds);
            if (effect.Over)
                Remove(i);
        }
    }

    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) => Draw(canvas, alpha, floor: false);

    internal void Draw(Canvas canvas, float alpha, bool floor)
    {
        library.Painter.Now = World.Time.Now;
        foreach (var (effect, delay) in playing)
        {
            if (delay <= 0)
                library.Painter.Draw(canvas, effect, floor, Color.WithAlpha(Color.A * alpha));
        }
    }

    void Remove(int index)
    {
        var effect = playing[index].Effect;
        playing.RemoveAt(index);
        if (!spare.TryGetValue(effect.Template, out var copies))
            spare[effect.Template] = copies = [];
        copies.Push(effect);
    }
}

/// <summary>Draws those layers of the board's effects that lie under the blocks.</summary>
sealed class BoardEffectsFloor(BoardEffects effects) : Drawable
{
    protected override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) => effects.Draw(canvas, alpha, floor: true);
}
