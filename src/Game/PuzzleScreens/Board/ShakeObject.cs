using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Gives its object short shakes on the diagonal; the board shakes when something big bursts.</summary>
public sealed class ShakeObject : Component, IStagePart
{
    const float shakeTime = 0.08f;
    const float ForRow = 1.5f;
    const int Hardest = 4;

    Vector2 pivotPos;
    double shakeStartTime;

    public float amount { get; set; } = ForRow;

    public bool isShake { get; private set; }

    /// <summary>The more bursts at once, the heavier it is.</summary>
    public void RowsBurst(List<int> rows, CellList cells) => amount = ForRow * Math.Min(rows.Count, Hardest);

    public void BlastHits(List<CellPos> cells) => amount = ForRow * Hardest;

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
