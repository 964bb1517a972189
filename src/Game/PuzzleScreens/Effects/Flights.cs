using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Lets effects fly on bent ways.</summary>
static class Flights
{
    /// <summary>Flies a new copy of an effect; it goes when it arrives.</summary>
    /// <param name="way">Over a random point between both ends when left out.</param>
    public static SceneObject? Fly(string effect, Vector2 from, Vector2 to, float seconds, Vector2[]? way = null, Ease? ease = null, Action? arrived = null)
    {
        if (EffectHelper.instantiateEffect(effect, from) is not { } flying)
        {
            arrived?.Invoke();
            return null;
        }
        way ??= VectorHelper.GetRandomPath(from, to, World.Current.LooksRandom);
        flying.MoveAlong(way, seconds).With(ease ?? Ease.InCirc).OnEnd(() =>
        {
            flying.Destroy();
            arrived?.Invoke();
        });
        return flying;
    }
}
