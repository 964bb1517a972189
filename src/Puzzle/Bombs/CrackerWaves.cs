/*
 * Bursts the crackers of a blast once its other bombs are through. crackerBomb searches both
 * colours in full before a ring bursts, so the rings follow the board as it stood at that moment.
 * Each colour keeps its own place in its results, and red and blue advance side by side, one ring
 * per step, until both run out.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Red and blue crackers that were set off burst all of their colour that touch them, ring by ring.</summary>
sealed class CrackerWaves(Stage stage, Bombs bombs)
{
    const float RingSeconds = 0.2f;

    readonly Cracker red = new(stage.board, EN_DOL.CRACKER_RED), blue = new(stage.board, EN_DOL.CRACKER_BLUE);
    readonly List<CellPos> marked = [];

    public IEnumerator<Wait> crackerBomb()
    {
        Search(red);
        Search(blue);
        if (red.results.Count + blue.results.Count == 0)
            yield break;
        Mark();
        int nextRed = 0, nextBlue = 0;
        while (nextRed < red.results.Count || nextBlue < blue.results.Count)
        {
            var last = CellPos.None;
            BurstRing(red, ref nextRed, ref last);
            // Blue overwrites the cell that red left here, so blue's ring decides about the pause
            // unless blue has run out.
            BurstRing(blue, ref nextBlue, ref last);
            // Rings that a bomb reached as well follow at once.
            if (!bombs.mBurstSplashPos.Contains(last) && !bombs.list_NuclearSplashPos.Contains(last))
                yield return Wait.Seconds(RingSeconds);
        }
        marked.Clear();
        stage.View.CrackersMarked(marked);
    }

    void Search(Cracker search)
    {
        search.Clear();
        foreach (var pos in bombs.Current)
        {
            if (bombs.KindAt(pos) == search.Colour)
                search.Open(pos);
        }
        search.SplashCracker();
    }

    void Mark()
    {
        marked.Clear();
        foreach (var result in red.results)
            marked.Add(result.resultVec);
        foreach (var result in blue.results)
            marked.Add(result.resultVec);
        stage.View.CrackersMarked(marked);
    }

    void BurstRing(Cracker search, ref int next, ref CellPos last)
    {
        if (next == search.results.Count)
            return;
        var depth = search.results[next].depth;
        // Results lie by rising depth, so a ring is a run of equal depths: with 0, 0, 1 the first
        // call stops at next = 2, the second at 3.
        for (; next < search.results.Count && search.results[next].depth == depth; next++)
        {
            var (pos, block, _, isCapsule) = search.results[next];
            last = pos;
            // An earlier burst may have taken or moved the block since the search; it is skipped
            // then.
            if (block.Cell?.Pos == pos)
                stage.bursts.BurstGem(pos.X, pos.Y, isCapsule ? EN_BSTSQ.SINGLE : EN_BSTSQ.SPLASH);
        }
    }
}
