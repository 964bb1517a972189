namespace Zuno.Engine;

/// <summary>Changes one thing between two states.</summary>
public sealed class ValueTween : Tween
{
    // Sums of frame times may miss the end by this much.
    const float Tolerance = 1e-4f;

    readonly float seconds;
    readonly Action<float> show;
    Action? begin;
    float time;

    /// <param name="begin">Remembers where the change starts from; called when it really begins.</param>
    /// <param name="show">Shows the state at a share of the way: 0 is the start, 1 the end.</param>
    internal ValueTween(SceneObject owner, float seconds, Action? begin, Action<float> show) : base(owner)
    {
        this.seconds = seconds;
        this.begin = begin;
        this.show = show;
    }

    public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>How often the change runs; 0 goes on until it is stopped.</summary>
    public int Rounds { get; set; } = 1;

    /// <summary>Goes back every second time, instead of beginning at the start again.</summary>
    public bool TurnsBack { get; set; }

    private protected override float Run(float step)
    {
        Begin();
        time += step;
        var round = seconds > 0 ? (int)((time + Tolerance) / seconds) : Rounds;
        if (Rounds > 0 && round >= Rounds)
        {
            Finish();
            return Math.Max(0, time - seconds * Rounds);
        }
        // An endless loop forgets its past, so that its time stays exact.
        if (Rounds == 0 && round > 1)
        {
            time -= round / 2 * 2 * seconds;
            round %= 2;
        }
        Show(seconds > 0 ? Math.Max(0, time / seconds - round) : 0, round);
        return -1;
    }

    private protected override void Finish()
    {
        Begin();
        Show(1, Math.Max(0, Rounds - 1));
    }

    void Begin()
    {
        begin?.Invoke();
        begin = null;
    }

    void Show(float share, int round) => show(Ease.At(TurnsBack && round % 2 == 1 ? 1 - share : share));
}
