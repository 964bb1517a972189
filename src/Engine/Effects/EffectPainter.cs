using System.Numerics;

namespace Zuno.Engine;

/// <summary>Draws effects at any moment of their time.</summary>
public sealed class EffectPainter(EffectSurroundings surroundings)
{
    // A figure's drawing is a square around this height above its ground.
    const float FigureSize = 512, FigureMiddle = 216;

    /// <summary>A layer of the effect that is being drawn.</summary>
    struct Layer
    {
        public bool Shown;
        public float Clock;
        public float Alpha;
        public LayerPose Pose;
        public Matrix3x2 ToWorld;
    }

    Layer[] layers = new Layer[32];

    /// <summary>Game time, by which flashes are kept apart.</summary>
    public double Now { get; set; }

    FlashLimit Flashes { get; } = new();

    /// <param name="floor">Draws what lies under the blocks, or else the rest.</param>
    public void Draw(Canvas canvas, Effect effect, bool floor, Color tint)
    {
        Arrange(effect);
        foreach (var index in effect.State.Order)
        {
            var data = effect.State.Layers[index]!;
            ref var layer = ref layers[index];
            if (!layer.Shown || data.Floor != floor || layer.Alpha <= 0)
                continue;
            if (data.Inside && surroundings.Frame is { } frame)
                canvas.PushClip(frame);
            Draw(canvas, effect, effect.Nodes[index], data, layer, tint);
            if (data.Inside && surroundings.Frame != null)
                canvas.PopClip();
        }
    }

    void Arrange(Effect effect)
    {
        var nodes = effect.Nodes;
        if (layers.Length < nodes.Count)
            layers = new Layer[nodes.Count];
        for (var i = 0; i < nodes.Count; i++)
        {
            ref var layer = ref layers[i];
            var node = nodes[i];
            var data = effect.State.Layers[i];
            var parent = effect.Template.Parents[i];
            layer.Clock = (parent < 0 ? (float)effect.Time : layers[parent].Clock) - node.Since - (data?.Start ?? 0);
            layer.Shown = node.Shown && layer.Clock >= 0 && (parent < 0 || layers[parent].Shown);
            if (!layer.Shown)
                continue;
            layer.Pose = data?.Keys.At(layer.Clock) ?? LayerPose.Rest;
            layer.Alpha = layer.Pose.Alpha * node.Alpha * (parent < 0 ? 1 : layers[parent].Alpha);
            layer.ToWorld = Local(node, layer.Pose) * (parent < 0 ? effect.Place : layers[parent].ToWorld);
        }
    }

    void Draw(Canvas canvas, Effect effect, EffectNode node, LayerData data, in Layer layer, Color tint)
    {
        tint *= data.Color * layer.Pose.Tint.WithAlpha(layer.Alpha);
        if (data.Bright)
            tint = tint.WithAlpha(tint.A * (node.Flash ??= Flashes.Begin(Now)));
        if (node.IsText(data))
            node.LayoutOf(data).Draw(canvas, layer.ToWorld, tint);
        else if ((node.Picture ?? data.Picture) is { } picture)
            DrawPicture(canvas, picture, node, data, layer, tint);
        else if (data.Emitter != null)
            DrawParticles(canvas, effect, node, data, layer, tint);
        else if (data.Trail != null)
            DrawTrail(canvas, effect, node, data.Trail, layer, tint);
        else if (data.Figure != null && node.FigureOf(data) is { } figure)
            figure.Draw(canvas, Matrix3x2.CreateTranslation(0, -FigureMiddle) * Matrix3x2.CreateScale((data.Height ?? FigureSize) / FigureSize) * layer.ToWorld, tint);
    }

    static void DrawPicture(Canvas canvas, Sprite picture, EffectNode node, LayerData data, in Layer layer, Color tint)
    {
        var part = Math.Clamp(layer.Pose.Part, 0, 1);
        if (part == 0)
            return;
        var size = data.SizeOf(picture);
        size.X = node.Width ?? size.X;
        var area = Rect.Around(Vector2.Zero, size);
        area = area with { Width = area.Width * part };
        if (data.Size == null || picture.Slices == default)
            SpritePainter.DrawPart(canvas, picture, Rect.Around(Vector2.Zero, picture.Size) with { Width = picture.Size.X * part }, area, layer.ToWorld, tint, data.Adds);
        else if (data.Tiled)
            DrawRepeated(canvas, picture, area, layer.ToWorld, tint, data.Adds);
        else
            SpritePainter.DrawSliced(canvas, picture, area, tiled: false, layer.ToWorld, tint, data.Adds);
    }

    /// <summary>A band grows with its height; its middle repeats along its length.</summary>
    static void DrawRepeated(Canvas canvas, Sprite picture, Rect area, in Matrix3x2 toWorld, Color tint, bool add)
    {
        var scale = area.Height / picture.Size.Y;
        SpritePainter.DrawSliced(canvas, picture, new(area.X / scale, area.Y / scale, area.Width / scale, picture.Size.Y), tiled: true,
            Matrix3x2.CreateScale(scale) * toWorld, tint, add);
    }

    static void DrawParticles(Canvas canvas, Effect effect, EffectNode node, LayerData data, in Layer layer, Color tint)
    {
        var (first, end) = data.Emitter!.Living(layer.Clock);
        for (var i = first; i < end; i++)
        {
            if (!data.Emitter.TryGet(i, layer.Clock, effect.Number, node.EmissionScale, out var particle))
                continue;
            var place = Matrix3x2.CreateScale(particle.Size) * Matrix3x2.CreateRotation(particle.Turn * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(particle.Place)
                * (data.Free ? Before(effect, node.Index, layer.Clock - particle.Born) : layer.ToWorld);
            canvas.Draw(particle.Picture, place, tint * particle.Color.WithAlpha(particle.Alpha), data.Adds);
        }
    }

    static void DrawTrail(Canvas canvas, Effect effect, EffectNode node, Trail trail, in Layer layer, Color tint)
    {
        var seconds = Math.Min(trail.Seconds, layer.Clock);
        var places = trail.Places;
        for (var i = 0; i < places.Length; i++)
            places[i] = Before(effect, node.Index, seconds * i / (places.Length - 1)).Translation;
        trail.Draw(canvas, tint, new Vector2(effect.Place.M11, effect.Place.M12).Length());
    }

    /// <summary>Where a layer was some seconds ago.</summary>
    static Matrix3x2 Before(Effect effect, int index, float seconds)
    {
        if (index < 0)
            return effect.PlaceBefore(seconds);
        var pose = effect.State.Layers[index]?.Keys.At(Math.Max(0, effect.ClockOf(index) - seconds)) ?? LayerPose.Rest;
        return Local(effect.Nodes[index], pose) * Before(effect, effect.Template.Parents[index], seconds);
    }

    static Matrix3x2 Local(EffectNode node, in LayerPose pose) =>
        Matrix3x2.CreateScale(node.Scale * pose.Size)
        * Matrix3x2.CreateRotation((node.Turn + pose.Turn) * (MathF.PI / 180))
        * Matrix3x2.CreateTranslation(node.Place + pose.Shift);
}
