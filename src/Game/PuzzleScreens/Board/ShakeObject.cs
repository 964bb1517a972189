using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Gives its object short shakes on the diagonal; the board shakes when something big bursts.</summary>
public sealed class ShakeObject : Component, IStagePart
{
    const float shakeTime = 0.08f;

    Vector2 pivotPos;
    double shakeStartTime;

    public float amount { get; set; } = 1.5f;

    public bool isShake { get; private set; }

    public void BoardShaken() => shakeblock();

    public void shakeblock()
    {
        if (!isShake)
            pivotPos = Object.Position;
        isShake = true;
        shakeStartTime = World.Time.Now;
    }

    protected override void OnFrame()
    {
        if (!isShake)
            return;
        var time = (float)(World.Time.Now - shakeStartTime);
        isShake = time < shakeTime;
        Object.Position = isShake ? pivotPos - new Vector2(amount * MathF.Sin(MathF.Tau * time / shakeTime)) : pivotPos;
    }
}
