using System.Numerics;

namespace Zuno.Engine;

/// <summary>Moves one object on top of where code and layout put it.</summary>
sealed class AnimatorTrack(SceneObject moved, AnimatorState.Line line)
{
    readonly record struct Stand(Vector2 Place, Vector2 Scale, float Turn, float Alpha);

    Stand rest = StandOf(moved);
    Stand written = StandOf(moved);

    public void Show(float time)
    {
        TakeChanges();
        var pose = line.Keys.At(time);
        Put(new(rest.Place + pose.Shift, rest.Scale * pose.Size, rest.Turn + pose.Turn, rest.Alpha * Math.Clamp(pose.Alpha, 0, 1)));
        for (var i = line.Switches.Length - 1; i >= 0; i--)
        {
            if (time < line.Switches[i].Time)
                continue;
            moved.Active = line.Switches[i].On;
            break;
        }
    }

    /// <summary>Puts the object back to where it stands without the animation.</summary>
    public void Release()
    {
        TakeChanges();
        Put(rest);
    }

    /// <summary>What code has changed since the last time is the new place to move from.</summary>
    void TakeChanges()
    {
        var now = StandOf(moved);
        if (now == written)
            return;
        rest = new(
            now.Place == written.Place ? rest.Place : now.Place,
            now.Scale == written.Scale ? rest.Scale : now.Scale,
            now.Turn == written.Turn ? rest.Turn : now.Turn,
            now.Alpha == written.Alpha ? rest.Alpha : now.Alpha);
    }

    void Put(in Stand stand)
    {
        (moved.Position, moved.Scale, moved.Rotation, moved.Alpha) = (stand.Place, stand.Scale, stand.Turn, stand.Alpha);
        written = stand;
    }

    static Stand StandOf(SceneObject placed) => new(placed.Position, placed.Scale, placed.Rotation, placed.Alpha);
}
