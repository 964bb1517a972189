using System.Numerics;

namespace Zuno.Engine;

/// <summary>One character on the screen: plays its animations by name and draws itself.</summary>
public sealed class Figure : ICopied
{
    const string Idle = "IDLE", IdleGesture = "IDLE2", Life = "LIFE", Appear = "APPEAR", Tapped = "TAP", Voice = "voice";
    const float ShortestIdleSeconds = 8, LongestIdleSeconds = 15;

    readonly FigureTrack main = new(), life = new();
    readonly FigureBody body;
    readonly Queue<(FigureMotion Motion, bool Loops)> queue = new();
    readonly Random random;
    FigureOutfit outfit;
    float untilGesture, waiting;
    bool arranged, gesture;

    /// <param name="random">Decides when the figure blinks and stirs.</param>
    public Figure(FigureOutfit outfit, Random random)
    {
        this.outfit = outfit;
        this.random = random;
        body = new FigureBody(outfit.Rig);
        if (Rig.FindMotion(Life) is { } motion)
            life.Play(motion, true, random.NextSingle() * motion.Length);
        Play(Idle);
    }

    public FigureRig Rig => outfit.Rig;

    /// <summary>What it wears; can be changed at any time.</summary>
    public FigureOutfit Outfit
    {
        get => outfit;
        set
        {
            if (value.Rig != Rig)
                throw new ArgumentException($"{Rig.Name} can't wear the clothes of {value.Rig.Name}");
            outfit = value;
            arranged = false;
        }
    }

    /// <summary>The animation on show; empty before the first one.</summary>
    public string Animation => main.Motion?.Name ?? "";

    /// <summary>Seconds into the present round of it.</summary>
    public float Time => main.Time;

    public float TimeScale { get; set; } = 1;

    public Color Color { get; set; } = Color.White;

    /// <summary>Whether it breathes and blinks.</summary>
    public bool Lives { get; set; } = true;

    /// <summary>Whether ears, tail and the like follow through.</summary>
    public bool Swings
    {
        get => body.Pose.Swings;
        set => body.Pose.Swings = value;
    }

    /// <summary>An animation came to its end; once for each round of a loop.</summary>
    public event Action<string>? Completed;

    /// <summary>A moment inside an animation was reached: "voice", "land", "step" and smaller ones.</summary>
    public event Action<string>? Reached;

    /// <summary>Waits until the present round of the animation is over or another one has begun.</summary>
    public Wait End
    {
        get
        {
            var (motion, rounds) = (main.Motion, main.Rounds);
            return Wait.Until(() => main.Motion != motion || main.Rounds != rounds);
        }
    }

    /// <summary>The length of an animation in seconds, or null when the figure has none of that name.</summary>
    public float? LengthOf(string animation) => Rig.FindMotion(animation)?.Length;

    /// <summary>Starts an animation from its beginning and forgets the queue. False when the figure has none of that name.</summary>
    /// <param name="loop">Overrules what the animation says about itself.</param>
    public bool Play(string animation, bool? loop = null)
    {
        if (Rig.FindMotion(animation) is not { } motion)
            return false;
        queue.Clear();
        Start(motion, loop ?? motion.Loops);
        return true;
    }

    /// <summary>Plays an animation at the end of the present round.</summary>
    public bool Enqueue(string animation, bool? loop = null)
    {
        if (Rig.FindMotion(animation) is not { } motion)
            return false;
        queue.Enqueue((motion, loop ?? motion.Loops));
        return true;
    }

    /// <summary>Answers a touch; only a figure that is just appearing doesn't.</summary>
    public bool Tap() => Animation != Appear && Play(Tapped);

    /// <summary>Begins the animation on show anew, with nothing left of what was before.</summary>
    public void Restart()
    {
        var (motion, loops) = (main.Motion, main.Loops);
        main.Clear();
        body.Settle();
        if (motion != null)
            Start(motion, loops);
    }

    public void Step(float seconds)
    {
        seconds *= TimeScale;
        waiting += seconds;
        untilGesture -= seconds;
        arranged = false;
        var living = seconds;
        while (life.Motion != null && (living = life.Step(living)) >= 0)
            life.NextRound();
        while (main.Motion != null && !main.Ended && seconds >= 0)
            seconds = StepRound(seconds);
    }

    /// <summary>The corners of the picture that a part shows: upper left, upper right, lower right, lower left, around the ground below the figure, y up.</summary>
    public bool Corners(string part, Span<Vector2> corners)
    {
        Arrange();
        if (Rig.FindPart(part) is not { } found || !body.Corners(found, corners))
            return false;
        foreach (ref var corner in corners)
            corner = Vector2.Transform(corner, FigureRig.ToScene);
        return true;
    }

    /// <summary>Where a point of a part's drawing is now, both in the drawing's space.</summary>
    public Vector2 PointOf(string part, Vector2 point)
    {
        Arrange();
        return Vector2.Transform(point, body.Pose.PlaceOf(Rig.FindPart(part) ?? throw new ArgumentException($"{Rig.Name} has no part '{part}'")));
    }

    /// <param name="transform">Puts the ground below the figure's middle at its place.</param>
    public void Draw(Canvas canvas, in Matrix3x2 transform, Color tint)
    {
        Arrange();
        body.Draw(canvas, outfit, FigureRig.ToScene * transform, tint * Color);
    }

    /// <summary>A figure of its own that does the same.</summary>
    public object Copy(Copier copier)
    {
        var copy = new Figure(outfit, random)
        {
            TimeScale = TimeScale,
            Color = Color,
            Lives = Lives,
            Swings = Swings,
            Completed = (Action<string>?)copier.Map(Completed),
            Reached = (Action<string>?)copier.Map(Reached),
        };
        copy.Play(Animation, main.Loops);
        copy.Restart();
        return copy;
    }

    void Arrange()
    {
        if (arranged)
            return;
        arranged = true;
        body.Arrange(main, Lives ? life : null, outfit, waiting);
        waiting = 0;
    }

    void Start(FigureMotion motion, bool loops, bool isGesture = false)
    {
        gesture = isGesture;
        arranged = false;
        if (motion.Name == Idle)
            untilGesture = ShortestIdleSeconds + random.NextSingle() * (LongestIdleSeconds - ShortestIdleSeconds);
        main.Play(motion, loops);
    }

    /// <summary>Plays on to the end of the round at most. Returns the time that is left for the next one, or less than 0.</summary>
    float StepRound(float seconds)
    {
        var motion = main.Motion!;
        var before = main.Time;
        var left = main.Step(seconds);
        RaiseEvents(motion, before, left >= 0 ? float.PositiveInfinity : main.Time);
        if (left < 0 || main.Motion != motion)
            return -1;
        main.NextRound();
        var rounds = main.Rounds;
        // Whoever counts rounds of idling isn't disturbed by the gestures in between.
        if (!gesture)
            Completed?.Invoke(motion.Name);
        // The listener may have started something else.
        if (main.Motion != motion || main.Rounds != rounds)
            return -1;
        if (queue.TryDequeue(out var next))
            Start(next.Motion, next.Loops);
        else if (motion.Name == Idle && untilGesture <= 0 && Rig.FindMotion(IdleGesture) is { } stir)
            Start(stir, false, isGesture: true);
        else if (!main.Loops && Rig.FindMotion(Idle) is { } idle)
            Start(idle, true);
        return left;
    }

    void RaiseEvents(FigureMotion motion, float from, float to)
    {
        foreach (var (time, name) in motion.Events)
        {
            if (time >= from && time < to && (name != Voice || main.Rounds == 0) && main.Motion == motion)
                Reached?.Invoke(name);
        }
    }
}
