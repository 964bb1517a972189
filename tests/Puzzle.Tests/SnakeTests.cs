namespace Zuno.Puzzle;

/// <summary>The rules of the snake game, on the numbers and boards that each case needs.</summary>
public class SnakeTests
{
    const int Runs = 1000;

    static readonly string[] ash = ["", "36,42", "69,75,80,86,91,97,102,108", "25,26,30,31,36,42,135,141,146,147,151,152"];
    static readonly string[] wood = ["", "146,152", "24,25,26,30,31,32,145,146,147,151,152,153", "79,87,90,98"];

    [Fact]
    public void EveryRunEnds()
    {
        var fevers = 0;
        Parallel.For(0, Runs, seed =>
        {
            var view = new Log();
            var run = new SnakeRun(Balance(milk: new(4, 8, 10, 0.25f), spooky: new(2, 12, 0, 0.25f)), new SnakeBoard(ash[seed % 4], wood[seed % 4]), (ulong)seed, view) { DoubleMedals = seed % 3 == 0 };
            run.Start();
            for (var continues = 0; continues < 3; continues++)
            {
                new SnakeBot(run, (ulong)seed) { Carelessness = 0.01f }.Play(maxSteps: 100_000);
                Assert.False(run.IsPlaying, $"run {seed} doesn't end");
                // What stands or blinks goes on for a while behind the screens that follow.
                run.Clock.Pass(seed % 10);
                run.Continue();
            }
            Interlocked.Add(ref fevers, view.Fevers);
            Assert.Equal(run.Body.Segments.Count, view.Friends + 1);
        });
        Assert.InRange(fevers, Runs, int.MaxValue);
    }

    [Theory]
    [InlineData("U", "U", "U")]
    [InlineData("U", "D", "U")]
    [InlineData("U", "L", "LL")]
    [InlineData("U", "LR", "RR")]
    [InlineData("U", "LD", "LL")]
    [InlineData("U", "LU", "UU")]
    [InlineData("U", "LURULURU", "UU")]
    [InlineData("", "D", "DD")]
    [InlineData("", "UD", "DD")]
    public void PressesBecomeSteps(string moving, string pressed, string steps)
    {
        var run = Quiet();
        Press(run, moving);
        if (moving != "")
            Step(run);
        Press(run, pressed);
        var made = "";
        while (made.Length < steps.Length)
        {
            var from = run.Body.Head.CellPos;
            Step(run);
            made += (run.Body.Head.CellPos - from) switch { (0, 1) => 'U', (0, -1) => 'D', (-1, 0) => 'L', _ => 'R' };
        }
        Assert.Equal(steps, made);
    }

    [Theory]
    [InlineData("L", "", SnakeCrash.Wall, 6)]
    [InlineData("U", "", SnakeCrash.Wall, 9)]
    [InlineData("R", "85", SnakeCrash.Wall, 2)]
    [InlineData("R", "84,0,x,177,-3", SnakeCrash.Wall, 1)]
    public void TheRunEndsAtWalls(string pressed, string ash, SnakeCrash crash, int steps)
    {
        var view = new Log();
        var run = Quiet(ash, view);
        Press(run, pressed);
        while (run.IsPlaying)
            Step(run);
        Assert.Equal((crash, steps), (view.Crash, view.Steps));
    }

    [Fact]
    public void TheHeadMayFollowTheTailButNotRunIntoTheBody()
    {
        var view = new Log();
        var run = Quiet(view: view);
        Feed(run, "UUU");
        Assert.Equal(4, run.Body.Segments.Count);
        Walk(run, "RDLURDLU");
        Assert.True(run.IsPlaying);

        Feed(run, "UU");
        Walk(run, "RDL");
        Assert.Equal(SnakeCrash.Body, view.Crash);

        run.Continue();
        Assert.All(run.Body.Segments, static segment => Assert.Equal(new CellPos(5, 8), segment.CellPos));
        Assert.Equal(5, run.Medals);
        Walk(run, "URDL");
        Assert.Equal(SnakeCrash.Body, view.Crash);
    }

    [Fact]
    public void TenFriendsBringAFeverThatACrashOnlyInterrupts()
    {
        var view = new Log();
        var run = Quiet(view: view);
        Feed(run, "UUUUURRRRR");
        Assert.Equal((1, 10), (view.Fevers, run.Medals));
        Assert.True(run.Fever.IsOn);
        Assert.Equal(176 - 11, run.Board.Where(at => run.Board[at] == SnakeCellType.COIN).Count);

        Step(run);
        var left = run.Fever.SecondsLeft;
        Assert.Equal((SnakeCrash.Wall, true), (view.Crash, run.Fever.IsOn));
        run.Clock.Pass(20);
        run.Continue();
        run.Clock.Pass(20);
        Assert.Equal(left, run.Fever.SecondsLeft);

        run.Balance.StepSeconds = run.Balance.ShortestStepSeconds = 1;
        Press(run, "D");
        var begun = run.Clock.Time;
        Assert.True(run.Clock.JumpUntil(() => !run.Fever.IsOn));
        Assert.Equal(left, run.Clock.Time - begun, 1);
        Assert.Equal(5, run.Board.Where(at => run.Board[at] != SnakeCellType.NONE).Count);
    }

    [Theory]
    [InlineData(false, SnakeCrash.Milk)]
    [InlineData(true, SnakeCrash.Spooky)]
    public void HazardsComeOutThreeSecondsAfterTheirMark(bool isSpooky, SnakeCrash crash)
    {
        var view = new Log();
        var run = Quiet(view: view, hazard: new(1, 1, 100, 0), isSpooky: isSpooky);
        run.Balance.StepSeconds = run.Balance.ShortestStepSeconds = 1.5f;
        // There is room only in front of the snake.
        foreach (var at in run.Board.Where(at => isSpooky ? at is not { X: 5 or 6, Y: 8 or 9 } : at is not { X: 5, Y: 8 }))
            run.Put(at, SnakeCellType.WOOD);
        // Nothing comes before the first press.
        run.Clock.Pass(60.5);
        var hazard = run.Hazards.All[0];
        Assert.Equal(HazardState.Hidden, hazard.State);

        Press(run, "U");
        Assert.True(run.Clock.JumpUntil(() => hazard.State == HazardState.Announced));
        var announced = run.Clock.Time;
        // The snake walks in and stays.
        run.Balance.StepSeconds = run.Balance.ShortestStepSeconds = 100;
        Step(run);
        Assert.Null(view.Crash);
        Assert.True(run.Clock.JumpUntil(() => hazard.State == HazardState.Standing));
        Assert.Equal(3, run.Clock.Time - announced, 2);
        Assert.Equal(crash, view.Crash);

        // A spooky leaves by itself, a milk goes with a continue.
        Assert.Equal(isSpooky, run.Clock.JumpUntil(() => hazard.State == HazardState.Hidden, 5));
        run.Continue();
        Assert.Equal(HazardState.Hidden, hazard.State);
    }

    /// <summary>Without friends and hazards, on steps of a tenth of a second.</summary>
    static SnakeRun Quiet(string ash = "", ISnakeView? view = null, HazardBalance hazard = default, bool isSpooky = false)
    {
        var balance = Balance(isSpooky ? default : hazard, isSpooky ? hazard : default);
        balance.StepSeconds = balance.ShortestStepSeconds = 0.1f;
        var run = new SnakeRun(balance, new SnakeBoard(ash, ""), 1, view);
        run.Start();
        SendFriendsHome(run);
        return run;
    }

    static SnakeBalance Balance(HazardBalance milk, HazardBalance spooky) => new()
    {
        StepSeconds = 0.32f, ShortestStepSeconds = 0.16f, SpeedUp = 0.007f,
        Milk = milk, Spooky = spooky,
    };

    static void Press(SnakeRun run, string directions)
    {
        foreach (var letter in directions)
            run.Press(letter switch { 'U' => SnakeMoveDir.UP, 'D' => SnakeMoveDir.DOWN, 'L' => SnakeMoveDir.LEFT, _ => SnakeMoveDir.RIGHT });
    }

    static void Walk(SnakeRun run, string directions)
    {
        foreach (var letter in directions)
        {
            Press(run, $"{letter}");
            Step(run);
        }
    }

    static void Step(SnakeRun run)
    {
        var from = run.Body.Head.CellPos;
        Assert.True(run.Clock.JumpUntil(() => run.Body.Head.CellPos != from || !run.IsPlaying, 10));
    }

    /// <summary>Walks on, with a friend in each cell and none elsewhere.</summary>
    static void Feed(SnakeRun run, string directions)
    {
        foreach (var letter in directions)
        {
            var direction = letter == 'U' ? SnakeMoveDir.UP : SnakeMoveDir.RIGHT;
            run.Put(run.Body.Head.CellPos + direction.Step(), SnakeCellType.SNAKE, SnakeType.QUORBEL);
            run.Press(direction);
            Step(run);
            SendFriendsHome(run);
        }
    }

    static void SendFriendsHome(SnakeRun run)
    {
        foreach (var at in run.Board.Where(at => run.Board[at] == SnakeCellType.SNAKE))
            run.Put(at, SnakeCellType.NONE);
    }

    sealed class Log : ISnakeView
    {
        public int Steps, Fevers, Friends;
        public SnakeCrash? Crash;

        public void Stepped() => Steps++;

        public void FriendJoined(SnakeSegment friend) => Friends++;

        public void FeverChanged(bool runs) => Fevers += runs ? 1 : 0;

        public void Crashed(SnakeCrash crash) => Crash = crash;
    }
}
