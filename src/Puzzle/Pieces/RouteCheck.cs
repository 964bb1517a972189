namespace Zuno.Puzzle;

/// <summary>What a traced route is worth: it may go on, it is wrong, or the piece is complete.</summary>
public enum RouteResult { Continue = 0, Wrong, Complete }

/// <summary>Compares the steps of a route with the strokes that draw a piece.</summary>
public static class RouteCheck
{
    // Steps relative to the first one: F the same direction, L and R a turn, B back.
    static readonly string[][] patterns = Patterns();

    static string[][] Patterns()
    {
        var all = new string[(int)EN_CNST.NORMAL_MAX][];
        Array.Fill(all, []);
        all[(int)EN_CNST.I2] = all[(int)EN_CNST.DB] = ["F"];
        all[(int)EN_CNST.I3] = ["FF"];
        all[(int)EN_CNST.V3] = ["FL", "FR"];
        all[(int)EN_CNST.O4] = ["FLB", "FRB"];
        all[(int)EN_CNST.S4] = ["FLF"];
        all[(int)EN_CNST.Z4] = ["FRF"];
        all[(int)EN_CNST.J4] = ["FFR", "FLL"];
        all[(int)EN_CNST.L4] = ["FFL", "FRR"];
        all[(int)EN_CNST.U5] = ["FLLB", "FRRB"];
        all[(int)EN_CNST.S5] = ["FLLF"];
        all[(int)EN_CNST.Z5] = ["FRRF"];
        all[(int)EN_CNST.J5] = ["FFRB", "FLBB"];
        all[(int)EN_CNST.L5] = ["FFLB", "FRBB"];
        all[(int)EN_CNST.O6] = ["FFLBB", "FFRBB", "FLLBR", "FRRBL", "FLBBR", "FRBBL"];
        return all;
    }

    /// <summary>Judges a route of unit steps. Pieces of one cell but D1 aren't drawn, so any route is wrong for them.</summary>
    public static RouteResult Check(EN_CNST kind, List<CellPos> route)
    {
        if (kind == EN_CNST.D1)
            return route.Count == 1 ? RouteResult.Complete : RouteResult.Wrong;
        if (kind >= EN_CNST.NORMAL_MAX)
            return RouteResult.Wrong;
        foreach (var pattern in patterns[(int)kind])
        {
            if (Follows(pattern, route))
                return route.Count == pattern.Length + 1 ? RouteResult.Complete : RouteResult.Continue;
        }
        return RouteResult.Wrong;
    }

    static bool Follows(string pattern, List<CellPos> route)
    {
        if (route.Count > pattern.Length + 1)
            return false;
        for (var i = 1; i < route.Count; i++)
        {
            var first = route[1] - route[0];
            if (first.SquaredLength != 1 || route[i] - route[i - 1] != Turn(first, pattern[i - 1]))
                return false;
        }
        return true;
    }

    static CellPos Turn(CellPos forward, char step) => step switch
    {
        'L' => forward.TurnLeft,
        'R' => forward.TurnRight,
        'B' => -forward,
        _ => forward,
    };

    /// <summary>The second cell may skip one: whether the piece has a stroke that goes through the cell between.</summary>
    /// <param name="direction">Where the finger went first, which tells the cell between.</param>
    public static bool AllowsSkip(EN_CNST kind, CellPos direction, CellPos skip)
    {
        if (skip.SquaredLength == 4)
            return kind is EN_CNST.I3 or EN_CNST.J4 or EN_CNST.J5 or EN_CNST.L4 or EN_CNST.L5;
        var left = skip - direction == direction.TurnLeft;
        return kind switch
        {
            EN_CNST.V3 or EN_CNST.O4 or EN_CNST.U5 => true,
            EN_CNST.S4 or EN_CNST.S5 or EN_CNST.J4 or EN_CNST.J5 => left,
            EN_CNST.Z4 or EN_CNST.Z5 or EN_CNST.L4 or EN_CNST.L5 => !left,
            _ => false,
        };
    }
}
