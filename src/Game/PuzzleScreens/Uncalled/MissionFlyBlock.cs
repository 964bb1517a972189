using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>An icon that drops a little before it rises to the mission display.</summary>
public sealed class MissionFlyBlock : Component
{
    const float DownSeconds = 0.3f, UpSeconds = 0.5f;

    public Ease downCurve { get; set; } = Ease.OutQuad;

    public Ease upCurve { get; set; } = Ease.InCirc;

    public void AnimationPlayFlyDown()
    {
        var random = World.LooksRandom;
        var drop = new Vector2(-80 + 30 * random.NextSingle(), -150 + 50 * random.NextSingle());
        Object.MoveTo(Object.Position + drop, DownSeconds).With(downCurve).OnEnd(AnimationPlayFlyUp);
    }

    public void AnimationPlayFlyUp() => Object.MoveToWorld(StagePlaces.Mission, UpSeconds).With(upCurve).OnEnd(() =>
    {
        GainEffects.MissionFrameEffect();
        Object.Destroy();
    });
}
