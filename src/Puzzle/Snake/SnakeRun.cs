using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>One run of the snake game: the rules, without a screen.</summary>
public sealed class SnakeRun
{
    const int FriendsWaiting = 5;

    Routine? corMoveSnake;

    public SnakeRun(SnakeBalance balance, SnakeBoard board, ulong seed, ISnakeView? view = null)
    {
        Balance = balance;
        Board = board;
        Random = new(seed);
        View = view ?? NoSnakeView.Instance;
        Hazards = new(this);
        Fever = new(this);
    }

    public StageClock Clock { get; } = new();

    public SnakeBoard Board { get; }

    public SnakeBody Body { get; } = new();

    public SnakeSteering Steering { get; } = new();

    public SnakeHazards Hazards { get; }

    public SnakeFever Fever { get; }

    public int Medals { get; private set; }

    /// <summary>Everything taken gives two medals.</summary>
    public bool DoubleMedals { get; set; }

    /// <summary>From the start to a crash, and again after a continue.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The player has given the first direction.</summary>
    public bool IsStart { get; private set; }

    public SnakeBalance Balance { get; }

    internal RandomSource Random { get; }

    internal ISnakeView View { get; }

    public void Start()
    {
        PlaceFriends();
        Play();
    }

    public void Press(SnakeMoveDir direction)
    {
        if (!IsPlaying)
            return;
        IsStart = true;
        Steering.Turn(direction);
    }

    /// <summary>After a crash: all gather in the middle, and the run goes on with the next press. Medals and fever time stay.</summary>
    public void Continue()
    {
        if (IsPlaying)
            return;
        IsStart = false;
        Hazards.ActiveFalseAllGimmick();
        Steering.Clear();
        Body.SetContinue();
        if (Fever.IsOn)
            Fever.Start();
        Play();
    }

    /// <summary>Nothing lies or stands in the cell, and nothing is announced for it.</summary>
    public bool IsFree(CellPos at) =>
        SnakeBoard.Contains(at) && Board[at] == SnakeCellType.NONE && !Body.StandsOn(at) && Hazards.On(at, orAnnounced: true) == null;

    public void Put(CellPos at, SnakeCellType type, SnakeType friend = SnakeType.NONE)
    {
        Board.Set(at, type, friend);
        View.CellChanged(at);
    }

    internal void PlaceFriends()
    {
        for (var i = 0; i < FriendsWaiting; i++)
            RandomSnakeCell();
    }

    internal void End(SnakeCrash crash)
    {
        IsPlaying = false;
        corMoveSnake?.Stop();
        Hazards.Stop();
        Fever.Stop();
        View.Crashed(crash);
    }

    void Play()
    {
        IsPlaying = true;
        Clock.Start(ref corMoveSnake, CorMoveSnake());
        Hazards.Start();
    }

    IEnumerator<Wait> CorMoveSnake()
    {
        while (IsPlaying)
        {
            yield return Wait.Seconds(Balance.StepWith(Medals));
            if (IsStart)
                Step();
        }
    }

    void Step()
    {
        var direction = Steering.Next();
        var to = Body.Head.CellPos + direction.Step();
        if (CheckNextCellMove(to) is { } crash)
        {
            End(crash);
            View.Stepped();
            return;
        }
        Body.Move(direction);
        View.Stepped();
        Take(to);
        if (!Fever.IsDue)
            return;
        Hazards.ActiveFalseAllGimmick();
        Fever.Start();
    }

    /// <summary>What the head would run into there.</summary>
    public SnakeCrash? CheckNextCellMove(CellPos to)
    {
        if (!SnakeBoard.Contains(to))
            return SnakeCrash.Wall;
        if (Body.Blocks(to))
            return SnakeCrash.Body;
        if (Hazards.On(to) is { } hazard)
            return hazard.IsSpooky ? SnakeCrash.Spooky : SnakeCrash.Milk;
        return Board.IsObstacle(to) ? SnakeCrash.Wall : null;
    }

    void Take(CellPos at)
    {
        var (what, friend) = (Board[at], Board.FriendAt(at));
        if (what == SnakeCellType.NONE)
            return;
        if (what == SnakeCellType.SNAKE)
            Fever.AddFeverCount();
        PlusCoin(at);
        View.Taken(at, what);
        if (what != SnakeCellType.SNAKE)
            return;
        View.FriendJoined(Body.Grow(friend));
        RandomSnakeCell();
    }

    void PlusCoin(CellPos at)
    {
        Put(at, SnakeCellType.NONE);
        Medals += DoubleMedals ? 2 : 1;
        View.MedalsChanged();
    }

    /// <summary>Another friend waits in a free cell, if there is one. In a fever time nobody comes.</summary>
    void RandomSnakeCell()
    {
        if (Fever.IsDue || Fever.IsOn)
            return;
        var free = Board.Where(IsFree);
        if (free.Count > 0)
            Put(free[Random.Next(free.Count)], SnakeCellType.SNAKE, (SnakeType)Random.Next((int)SnakeType.QUORBEL, (int)SnakeType.ZEFFA + 1));
    }

    sealed class NoSnakeView : ISnakeView
    {
        public static readonly NoSnakeView Instance = new();
    }
}
