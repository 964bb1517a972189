/*
 * Runs one drawing routine for milk and one for spooky, each over a fixed pool whose hazards are
 * used again and again. A hazard goes from Hidden to Announced to Standing, and Hide makes it
 * available for the next draw. Start can be called repeatedly, as SnakeFever does when its time is
 * over; ActiveFalseAllGimmick ends the draws and clears the board.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Draws milk and spooky, announces them and lets them out. The more medals, the more of them come.</summary>
public sealed class SnakeHazards
{
    const int Blinks = 3;
    const float BlinkSeconds = 0.5f;
    const float SpookyStaysSeconds = 3;
    const float SpookyClosesSeconds = 1;

    readonly SnakeRun run;
    readonly SnakeHazard[] milks, spookies, all;
    readonly Func<CellPos, bool> fitsMilk, fitsSpooky;
    Routine? corAddMilk, corAddSpooky;

    internal SnakeHazards(SnakeRun run)
    {
        this.run = run;
        milks = Pool(run.Balance.Milk, isSpooky: false);
        spookies = Pool(run.Balance.Spooky, isSpooky: true);
        all = [.. milks, .. spookies];
        fitsMilk = run.IsFree;
        // Reading the first spooky is possible only because CorAdd never calls this for an empty
        // pool.
        fitsSpooky = at => Array.TrueForAll(spookies[0].Area, part => run.IsFree(at + part));
    }

    public IReadOnlyList<SnakeHazard> All => all;

    /// <summary>The one that stands on the cell or, on demand, is announced for it.</summary>
    public SnakeHazard? On(CellPos at, bool orAnnounced = false)
    {
        foreach (var hazard in all)
        {
            // Covers already rules out hidden hazards, so this only separates announced ones from
            // standing ones.
            if (hazard.Covers(at) && (orAnnounced || hazard.State == HazardState.Standing))
                return hazard;
        }
        return null;
    }

    /// <summary>Lets the draws begin where they don't go on already.</summary>
    internal void Start()
    {
        if (corAddMilk is not { Running: true })
            run.Clock.Start(ref corAddMilk, CorAdd(milks, run.Balance.Milk, fitsMilk));
        if (corAddSpooky is not { Running: true })
            run.Clock.Start(ref corAddSpooky, CorAdd(spookies, run.Balance.Spooky, fitsSpooky));
    }

    internal void Stop()
    {
        // Ends the draws only; hazards keep their state, and a standing spooky still leaves on its
        // own.
        corAddMilk?.Stop();
        corAddSpooky?.Stop();
    }

    internal void ActiveFalseAllGimmick()
    {
        Stop();
        foreach (var hazard in all)
        {
            // Without this, the old routine could later hide the hazard again after a new draw had
            // reused it.
            hazard.Leaving?.Stop();
            // The draw may have been stopped in mid-blink, with the mark still lit.
            if (hazard.State == HazardState.Announced)
                run.View.Warned(hazard, on: false);
            if (hazard.State != HazardState.Hidden)
                Hide(hazard);
        }
    }

    IEnumerator<Wait> CorAdd(SnakeHazard[] pool, HazardBalance balance, Func<CellPos, bool> fits)
    {
        while (run.IsPlaying && pool.Length > 0)
        {
            yield return Wait.Seconds(balance.PauseSeconds);
            // A failed draw costs another full pause.
            if (!run.IsStart || run.Random.Next(100) > balance.ChanceWith(run.Medals))
                continue;
            var hazard = Array.Find(pool, static hazard => hazard.State == HazardState.Hidden);
            var places = run.Board.Where(fits);
            if (hazard == null || places.Count == 0)
                continue;
            hazard.CellPos = places[run.Random.Next(places.Count)];
            // From here the hazard is no longer Hidden, so no draw can pick it again. The warning
            // lasts 3 × (0.5 + 0.5) = 3 seconds, and this pool draws nothing meanwhile.
            hazard.State = HazardState.Announced;
            for (var blink = 0; blink < Blinks; blink++)
            {
                run.View.Warned(hazard, on: true);
                yield return Wait.Seconds(BlinkSeconds);
                run.View.Warned(hazard, on: false);
                yield return Wait.Seconds(BlinkSeconds);
            }
            ComeOut(hazard);
        }
    }

    void ComeOut(SnakeHazard hazard)
    {
        hazard.State = HazardState.Standing;
        run.View.HazardCame(hazard);
        // The place was free when drawn, but the snake may have moved onto it during the warning.
        if (Array.Exists(hazard.Area, part => run.Body.StandsOn(hazard.CellPos + part)))
            run.End(hazard.IsSpooky ? SnakeCrash.Spooky : SnakeCrash.Milk);
        if (hazard.IsSpooky)
            run.Clock.Start(ref hazard.Leaving, CorSpookyLeave(hazard));
    }

    IEnumerator<Wait> CorSpookyLeave(SnakeHazard spooky)
    {
        // The state stays Standing while it closes, so On reports it for 3 + 1 = 4 seconds.
        yield return Wait.Seconds(SpookyStaysSeconds);
        run.View.HazardLeaves(spooky);
        yield return Wait.Seconds(SpookyClosesSeconds);
        Hide(spooky);
    }

    void Hide(SnakeHazard hazard)
    {
        hazard.State = HazardState.Hidden;
        run.View.HazardGone(hazard);
    }

    static SnakeHazard[] Pool(HazardBalance balance, bool isSpooky)
    {
        // A negative number counts as zero, and an empty pool ends CorAdd at once.
        var pool = new SnakeHazard[Math.Max(0, balance.Most)];
        for (var i = 0; i < pool.Length; i++)
            pool[i] = new(isSpooky);
        return pool;
    }
}
