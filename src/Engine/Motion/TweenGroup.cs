/*
 * Joins tweens into one that runs in their place. The constructor takes the parts from their
 * runners; from then on Run hands them time and Finish completes them. Run's result is below 0
 * while a part still moves, otherwise the time left over.
 */
namespace Zuno.Engine;

/// <summary>Several tweens that run together or one after another and end as one.</summary>
public sealed class TweenGroup : Tween
{
    readonly Tween[] parts;
    readonly bool inOrder;

    TweenGroup(Tween[] parts, bool inOrder) : base(null)
    {
        this.parts = parts;
        this.inOrder = inOrder;
        foreach (var part in parts)
            part.Runner?.Remove(part);
        // Looks at Runner after the removal above, so Remove has to leave it set.
        parts.FirstOrDefault(part => part.Runner != null)?.Runner!.Add(this);
    }

    public static TweenGroup Together(params Tween[] parts) => new(parts, inOrder: false);

    public static TweenGroup InOrder(params Tween[] parts) => new(parts, inOrder: true);

    internal override bool Dropped
    {
        get
        {
            foreach (var part in parts)
            {
                if (!part.Dropped)
                    return false;
            }
            // An empty group doesn't count as dropped.
            return parts.Length > 0;
        }
    }

    internal override bool Moves(SceneObject changed) => parts.Any(part => part.Moves(changed));

    internal override void Hide(SceneObject hidden)
    {
        foreach (var part in parts)
            part.Hide(hidden);
        if (Array.TrueForAll(parts, static part => !part.Running))
            End();
    }

    private protected override float Run(float seconds)
    {
        var left = seconds;
        foreach (var part in parts)
        {
            if (!part.Running)
                continue;
            // In order, a part that ends 0.04 into a step of 0.1 leaves 0.06 to the next.
            // Together, the smallest rest counts, so a single -1 keeps the group running.
            var over = part.Advance(inOrder ? left : seconds);
            if (inOrder && over < 0)
                return -1;
            left = inOrder ? over : Math.Min(left, over);
        }
        return left;
    }

    private protected override void Finish()
    {
        // Where two parts change the same thing, the later one's end state stays.
        foreach (var part in parts)
            part.Complete();
    }
}
