using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>GIMO flies in over the full board of a timed stage and throws the bombs that make room.</summary>
public sealed class GimoRescue : Component, IStagePart
{
    const string Friend = "C_ZX01_001";
    const int Order = 31;
    const float Size = 0.52f;
    const float FlySeconds = 0.8f;
    const float StaySeconds = 0.7f;

    static readonly Vector2 outside = new(460, 560), place = new(98, 322);

    /// <summary>Around his hands.</summary>
    static readonly Vector2[] list_HandBombPos = [new(131, 391), new(66, 387), new(106, 380)];

    Stage stage = null!;
    FigureView figure = null!;

    public void SetUp(Stage stage) => this.stage = stage;

    public void RescueArrives()
    {
        figure = GOHelper.InstantiateCharacter(Friend, Object, outside, new(Size), Order);
        figure.Play("APPEAR");
        figure.Object.MoveTo(place, FlySeconds).With(Ease.OutQuad);
    }

    public void RescueBombFlies(int number, CellPos to, float seconds)
    {
        figure.Play("TAP");
        var (from, end) = (list_HandBombPos[number % list_HandBombPos.Length], stage.board.idxToPosition(to));
        Flights.Fly("Challenge_gimo_bullet", from, end, seconds, VectorHelper.GetBombCirclePath(from, end));
        if (number == list_HandBombPos.Length - 1)
            StartRoutine(Cor_Leave());
    }

    IEnumerator<Wait> Cor_Leave()
    {
        yield return Wait.Seconds(StaySeconds);
        yield return figure.Object.MoveTo(outside, FlySeconds).With(Ease.InQuad);
        figure.Object.Destroy();
    }
}
