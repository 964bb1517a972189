using System.Numerics;

namespace Zuno.Engine;

/// <summary>Shows a figure that stands on its object's place. Hiding and showing it begins its animation anew.</summary>
public class FigureView : Drawable
{
    string character = "";
    string costume = FigureLibrary.Plain;
    Figure? figure;

    /// <summary>The two letters of the figure, such as "QZ". An unknown one shows nobody.</summary>
    public string Character { get => character; set => Dress(value, costume); }

    /// <summary>The number of its clothes.</summary>
    public string Costume { get => costume; set => Dress(character, value); }

    /// <summary>Who is shown, with animations and events; null when there is nobody.</summary>
    public Figure? Figure => figure;

    /// <summary>The animation on show; setting it starts one by name.</summary>
    public string Animation { get => figure?.Animation ?? ""; set => Play(value); }

    /// <summary>The height of the standing figure without its clothes, before its object is scaled.</summary>
    public float Height => figure?.Rig.Area.Top ?? 0;

    /// <summary>What the standing figure covers on the screen.</summary>
    public Rect Bounds
    {
        get
        {
            var area = figure?.Rig.Area ?? default;
            var a = Vector2.Transform(new(area.X, area.Y), Object.ToWorld);
            var b = Vector2.Transform(new(area.Right, area.Top), Object.ToWorld);
            return Rect.FromEdges(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
        }
    }

    /// <summary>Starts an animation from its beginning. False when there is none of that name.</summary>
    /// <param name="loop">Overrules what the animation says about itself.</param>
    public bool Play(string animation, bool? loop = null)
    {
        if (figure?.Play(animation, loop) == true)
            return true;
        Log.Warning($"'{Object}' can't play '{animation}'");
        return false;
    }

    protected override void OnShown() => figure?.Restart();

    protected override void OnAnimate(float seconds) => figure?.Step(seconds);

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) =>
        figure?.Draw(canvas, toWorld, Color.WithAlpha(Color.A * alpha));

    protected internal override void Prepare(Canvas canvas) => figure?.Outfit.Prepare(canvas);

    void Dress(string newCharacter, string newCostume)
    {
        if ((character, costume) == (newCharacter, newCostume))
            return;
        (character, costume) = (newCharacter, newCostume);
        var outfit = World.Current.State<FigureLibrary>().Find(character, costume);
        if (outfit == null)
            figure = null;
        else if (figure?.Rig == outfit.Rig)
            figure.Outfit = outfit;
        else
            figure = new Figure(outfit, World.Current.LooksRandom);
    }
}
