namespace Zuno.Engine;

/// <summary>Moves all tweens of a world, once a frame.</summary>
public sealed class TweenRunner(World world)
{
    readonly List<Tween> tweens = [];

    internal void Add(Tween tween)
    {
        tween.FirstFrame = world.Time.Frame;
        tweens.Add(tween);
    }

    internal void Step()
    {
        // What begins or ends while the others move has its turn in the next frame.
        for (int i = 0, end = tweens.Count; i < end && i < tweens.Count; i++)
        {
            var tween = tweens[i];
            if (tween.FirstFrame == world.Time.Frame)
                continue;
            try
            {
                tween.Advance(tween.InRealTime ? world.Time.RealStep : world.Time.Step);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
        tweens.RemoveAll(static tween => !tween.Running || tween.Dropped);
    }

    /// <summary>Completes what changes an object that has just been hidden.</summary>
    internal void Hide(SceneObject hidden)
    {
        for (int i = 0, end = tweens.Count; i < end && i < tweens.Count; i++)
        {
            try
            {
                if (tweens[i].Owner == hidden)
                    tweens[i].Complete();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    /// <summary>Does something to all tweens that change this object.</summary>
    internal void Each(SceneObject owner, Action<Tween> change)
    {
        foreach (var tween in tweens.Where(tween => tween.Owner == owner).ToArray())
            change(tween);
    }
}
