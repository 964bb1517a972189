/*
 * Turns a flat array of animation values into one matrix per figure part, plus its light and
 * opacity. A frame runs in a fixed order: Reset, the animations write into Values, Arrange, and
 * then the places are read. Arrange walks rig.Order, where parents precede children, because a
 * child builds on matrices its parent got in the same pass. Matrices act on row vectors, so in
 * each product the left factor applies first. Springs keep their state from frame to frame;
 * everything else is worked out anew.
 */
using System.Numerics;

namespace Zuno.Engine;

/// <summary>Where each part of one figure is right now, in the drawing's space: x right, y down, degrees clockwise.</summary>
internal sealed class FigurePose(FigureRig rig)
{
    const float LongestStepSeconds = 1 / 120f;
    // After a longer gap the loose parts hang still instead of catching up.
    const float LongestGapSeconds = 0.5f;

    readonly float[] values = new float[rig.Rest.Length];
    readonly Matrix3x2[] own = new Matrix3x2[rig.Parts.Count];
    /// <summary>
    /// Filled only for the parts in rig.Order, so the entries of rig.All and rig.Flip stay zero
    /// matrices.
    /// </summary>
    readonly Matrix3x2[] places = new Matrix3x2[rig.Parts.Count];
    /// <summary>
    /// Position and velocity of each swinging tip, in drawing space before the flip.
    /// </summary>
    readonly (Vector2 Place, Vector2 Speed)[] weights = new (Vector2, Vector2)[rig.Parts.Count];
    bool hanging;

    /// <summary>The sums and products of all that plays; filled before <see cref="Arrange"/>.</summary>
    public float[] Values => values;

    /// <summary>Where the loose parts follow through.</summary>
    public bool Swings { get; set; } = true;

    public float this[FigurePart part, Sign sign] => values[part.Index * FigureRig.Signs + (int)sign];

    public Matrix3x2 PlaceOf(FigurePart part) => places[part.Index];

    /// <summary>
    /// Adding signs start at 0 and multiplying ones at 1. Before the first call all values are 0,
    /// and Own would divide by a zero Stretch.
    /// </summary>
    public void Reset() => rig.Rest.CopyTo(values, 0);

    /// <summary>Lets the loose parts hang still at their next place.</summary>
    public void Settle() => hanging = false;

    public float LightOf(FigurePart part)
    {
        if (part.IsShadow)
            return 1;
        var light = this[rig.All, Sign.Light];
        // Of the ancestors only "head" passes its light on: eyes at 0.8 on a head at 0.5 give 0.4,
        // times the whole figure's light. The head itself is counted once.
        for (var on = part; on != null; on = on.Parent)
        {
            if (on == part || on.Name == "head")
                light *= this[on, Sign.Light];
        }
        return light;
    }

    public float AlphaOf(FigurePart part)
    {
        var alpha = this[part, Sign.Alpha] * this[rig.All, Sign.Alpha];
        // The shadow fades as the figure rises: half its opacity at a lift of 160, none from 320
        // on.
        return part.IsShadow ? alpha * Math.Max(0, 1 - Lift / 320) : alpha;
    }

    /// <summary>
    /// Up is negative Y, so sinking below the rest position counts as no lift.
    /// </summary>
    float Lift => Math.Max(0, -this[rig.All, Sign.Y]);

    /// <summary>Works out all places after that much time.</summary>
    public void Arrange(float seconds)
    {
        var whole = own[rig.All.Index] = Own(rig.All);
        foreach (var part in rig.Order)
        {
            var matrix = own[part.Index] = Own(part);
            // A loose part builds on its parent's matrix before the swing, a fixed one on the
            // finished place, which already holds the parent's swing and the whole figure's
            // movement.
            matrix = part switch
            {
                { IsShadow: true } => Shadow(part),
                { Hangs: FigureLink.Whole } => matrix * whole,
                { Hangs: FigureLink.Loose, Parent: { } parent } => matrix * Carry(part, parent) * whole,
                { Hangs: FigureLink.Fixed, Parent: { } parent } => matrix * places[parent.Index],
                _ => matrix,
            };
            places[part.Index] = Swings && part.Swing is { } swing ? Swing(part, swing, matrix, seconds) : matrix;
        }
        // Set only after the loop, since every swinging part must still see the old value to start
        // at its target.
        hanging = true;
        // Comes last, so the springs never feel the flip and aren't flung about by it.
        Turn(Vector2.Transform(rig.Flip.Pivot, whole));
    }

    // The child keeps its own shape: it takes the parent's turn and goes where the parent puts its pivot.
    Matrix3x2 Carry(FigurePart part, FigurePart parent) =>
        Matrix3x2.CreateTranslation(-part.Pivot)
        * Matrix3x2.CreateRotation(Radians(this[parent, Sign.Turn]))
        * Matrix3x2.CreateTranslation(Vector2.Transform(part.Pivot, own[parent.Index]));

    Matrix3x2 Shadow(FigurePart part)
    {
        // At a lift of 160 the shadow is half as large. It follows the figure sideways but not up.
        var size = 1 / (1 + Lift / 160);
        var width = this[rig.All, Sign.Width] * this[rig.All, Sign.Size] / this[rig.All, Sign.Stretch];
        return Matrix3x2.CreateScale(size * width, size, part.Pivot)
            * Matrix3x2.CreateTranslation(this[rig.All, Sign.X], 0);
    }

    /// <summary>The finished figure turns and widens about its middle; what lies on the ground doesn't.</summary>
    void Turn(Vector2 middle)
    {
        var (turn, width) = (this[rig.Flip, Sign.Turn], this[rig.Flip, Sign.Width]);
        if (turn == 0 && width == 1)
            return;
        var flip = Matrix3x2.CreateScale(width, 1, middle) * Matrix3x2.CreateRotation(Radians(turn), middle);
        foreach (var part in rig.Order)
        {
            if (!part.IsShadow && part.Hangs != FigureLink.Ground)
                places[part.Index] *= flip;
        }
    }

    Matrix3x2 Swing(FigurePart part, FigureSwing swing, Matrix3x2 matrix, float seconds)
    {
        var target = Vector2.Transform(swing.Tip, matrix);
        ref var weight = ref weights[part.Index];
        if (!hanging || seconds > LongestGapSeconds)
            weight = (target, Vector2.Zero);
        // A frame of 0.02 s gives 3 steps; 0 s gives none, and the weight stays put.
        var steps = (int)MathF.Ceiling(seconds / LongestStepSeconds);
        var w = MathF.Tau * swing.Hz;
        for (var step = 0; step < steps && seconds <= LongestGapSeconds; step++)
        {
            // Speed changes before place, and the place uses the new speed; together with the
            // short steps this keeps a stiff spring from building up energy.
            weight.Speed += ((target - weight.Place) * w * w - 2 * swing.Damp * w * weight.Speed) * (seconds / steps);
            weight.Place += weight.Speed * (seconds / steps);
        }
        var pivot = Vector2.Transform(part.Pivot, matrix);
        Vector2 rest = target - pivot, now = weight.Place - pivot;
        var angle = MathF.Atan2(rest.X * now.Y - rest.Y * now.X, Vector2.Dot(rest, now)) * 180 / MathF.PI;
        // Tanh lets small angles through almost unchanged and keeps the bend within Max: with Bend
        // 1 and Max 30, an angle of 30 becomes about 23 degrees.
        matrix *= Matrix3x2.CreateRotation(Radians(swing.Max * MathF.Tanh(swing.Bend * angle / swing.Max)), pivot);
        if (swing.Stretch == 0)
            return matrix;
        var pull = now.Length() / rest.Length();
        // Stays between 0.8 and 1.2; the width shrinks by the same factor.
        var stretch = 1 + 0.2f * MathF.Tanh((pull - 1) * swing.Stretch / 0.2f);
        return Matrix3x2.CreateScale(1 / stretch, stretch, part.Pivot) * matrix;
    }

    Matrix3x2 Own(FigurePart part)
    {
        var pivot = part.Pivot;
        float size = this[part, Sign.Size], stretch = this[part, Sign.Stretch];
        float width = this[part, Sign.Width] * size / stretch, height = this[part, Sign.Height] * size * stretch;
        var (sin, cos) = MathF.SinCos(Radians(this[part, Sign.Turn]));
        var lean = MathF.Tan(Radians(this[part, Sign.Lean]));
        // Scales, then leans, then turns. A positive lean moves what is above the pivot to the
        // right.
        var matrix = new Matrix3x2(cos * width, sin * width, -height * (cos * lean + sin), height * (cos - sin * lean), 0, 0);
        // The matrix has no translation yet, so this difference is just what brings the pivot to
        // its own place plus X and Y.
        var moved = pivot + new Vector2(this[part, Sign.X], this[part, Sign.Y]) - Vector2.Transform(pivot, matrix);
        (matrix.M31, matrix.M32) = (moved.X, moved.Y);
        return matrix;
    }

    static float Radians(float degrees) => degrees * (MathF.PI / 180);
}
