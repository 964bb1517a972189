using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Plays the snake game through the same presses as a player: it takes the shortest way to the next friend or medal.</summary>
public sealed class SnakeBot(SnakeRun run, ulong seed)
{
    const double PatienceSeconds = 10;

    static readonly SnakeMoveDir[] directions = [SnakeMoveDir.UP, SnakeMoveDir.RIGHT, SnakeMoveDir.DOWN, SnakeMoveDir.LEFT];

    readonly RandomSource random = new(seed);
    readonly Queue<CellPos> open = new();
    readonly SnakeMoveDir[,] firstSteps = new SnakeMoveDir[SnakeBoard.MAP_HEIGHT, SnakeBoard.MAP_WIDTH];

    /// <summary>The chance, at each step, of a press that nobody thought about.</summary>
    public float Carelessness { get; init; }

    /// <summary>Plays on until the run ends. Returns the steps made.</summary>
    public int Play(int maxSteps = int.MaxValue)
    {
        var steps = 0;
        while (run.IsPlaying && steps < maxSteps)
        {
            Press();
            var from = run.Body.Head.CellPos;
            if (!run.Clock.JumpUntil(() => run.Body.Head.CellPos != from || !run.IsPlaying, PatienceSeconds))
                throw new InvalidOperationException("The snake stands still");
            steps++;
        }
        return steps;
    }

    public void Press() => run.Press(random.Chance(Carelessness) ? directions[random.Next(directions.Length)] : Choose());

    /// <summary>The first step to the nearest thing to take; without one, to the farthest cell that can be reached.</summary>
    public SnakeMoveDir Choose()
    {
        Array.Clear(firstSteps);
        open.Clear();
        open.Enqueue(run.Body.Head.CellPos);
        var last = directions[0];
        while (open.TryDequeue(out var from))
        {
            var first = firstSteps[from.Y, from.X];
            last = first == SnakeMoveDir.NONE ? last : first;
            if (first != SnakeMoveDir.NONE && run.Board[from] is SnakeCellType.SNAKE or SnakeCellType.COIN)
                return first;
            foreach (var direction in directions)
            {
                var to = from + direction.Step();
                if (!SnakeBoard.Contains(to) || firstSteps[to.Y, to.X] != SnakeMoveDir.NONE || run.CheckNextCellMove(to) != null || run.Hazards.On(to, orAnnounced: true) != null)
                    continue;
                firstSteps[to.Y, to.X] = first == SnakeMoveDir.NONE ? direction : first;
                open.Enqueue(to);
            }
        }
        return last;
    }
}
