using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Ten friends bring a fever time: no hazards, and medals on every free cell.</summary>
public sealed class SnakeFever(SnakeRun run)
{
    public const float FEVER_TIME = 5;
    public const int FEVER_COUNT = 10;

    Routine? corFeverTime;
    double begun;
    float spent;
    int friends;

    /// <summary>Ten friends are together; the fever time begins after this step.</summary>
    public bool IsDue { get; private set; }

    /// <summary>It runs, or waits for the first press after a continue.</summary>
    public bool IsOn { get; private set; }

    public float SecondsLeft => FEVER_TIME - spent - (corFeverTime is { Running: true } && run.IsStart ? (float)(run.Clock.Time - begun) : 0);

    internal void AddFeverCount()
    {
        friends++;
        run.View.FeverCounted(friends);
        if (friends < FEVER_COUNT)
            return;
        friends = 0;
        IsDue = true;
    }

    internal void Start()
    {
        IsDue = false;
        corFeverTime?.Stop();
        run.Clock.Start(ref corFeverTime, CorFeverTime());
    }

    /// <summary>The time left is kept for a continue.</summary>
    internal void Stop() => corFeverTime?.Stop();

    IEnumerator<Wait> CorFeverTime()
    {
        while (!run.IsStart)
            yield return Wait.NextFrame;
        begun = run.Clock.Time;
        IsOn = true;
        run.View.FeverChanged(runs: true);
        foreach (var at in run.Board.Where(at => !run.Board.IsObstacle(at) && !run.Body.StandsOn(at)))
            run.Put(at, SnakeCellType.COIN);
        try
        {
            yield return Wait.Seconds(FEVER_TIME - spent);
        }
        finally
        {
            spent += (float)(run.Clock.Time - begun);
        }
        spent = 0;
        IsOn = false;
        run.View.FeverChanged(runs: false);
        foreach (var at in run.Board.Where(at => run.Board[at] == SnakeCellType.COIN))
            run.Put(at, SnakeCellType.NONE);
        run.Hazards.Start();
        run.PlaceFriends();
    }
}
