using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets effects fly on bent ways.</summary>
static class Flights
{
    /// <summary>Flies a new copy of an effect; it goes when it arrives.</summary>
    /// <param name="by">The corner of the way; a random one between both ends when left out.</param>
    public static SceneObject? Fly(string effect, Vector2 from, Vector2 to, float seconds, Vector2? by = null, Ease? ease = null, Action? arrived = null)
    {
        if (EffectHelper.instantiateEffect(effect, from) is not { } flying)
        {
            arrived?.Invoke();
            return null;
        }
        flying.MoveAlong([from, by ?? Between(from, to), to], seconds).With(ease ?? Ease.InCirc).OnEnd(() =>
        {
            flying.Destroy();
            arrived?.Invoke();
        });
        return flying;
    }

    /// <summary>First aside and down, then up to the display.</summary>
    public static Vector2 Swing(Vector2 from)
    {
        var random = World.Current.LooksRandom;
        return from + new Vector2(-70 - 50 * random.NextSingle(), -30 - 30 * random.NextSingle());
    }

    static Vector2 Between(Vector2 from, Vector2 to)
    {
        var random = World.Current.LooksRandom;
        return from + (to - from) * new Vector2(random.NextSingle(), random.NextSingle());
    }
}
