using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The bright and the dark colour of a piece, for the stroke that draws it.</summary>
static class RouteColors
{
    static readonly (Color, Color)
        qz = Pair("#FFB51C", "#B4660A"), qj = Pair("#2F9CF2", "#1A5FB4"), qw = Pair("#FF5A4A", "#A13B49"), qd = Pair("#3FBF4E", "#146846"),
        qx = Pair("#F56AAE", "#B23A82"), qy = Pair("#FF8B2C", "#9C3A0E"), qf = Pair("#9A6BFA", "#45249A"), plain = Pair("#B79AF6", "#6E4FA4");

    public static readonly (Color Bright, Color Dark) Wrong = Pair("#FF3B5C", "#C4123A");

    public static (Color Bright, Color Dark) Of(EN_DOL kind) => kind switch
    {
        EN_DOL.D1 or EN_DOL.I2 or EN_DOL.I3 => qz,
        EN_DOL.V3 => qd,
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => qf,
        EN_DOL.S4 or EN_DOL.S5 => qy,
        EN_DOL.Z4 or EN_DOL.Z5 => qx,
        EN_DOL.J4 or EN_DOL.J5 => qj,
        EN_DOL.L4 or EN_DOL.L5 => qw,
        _ => plain,
    };

    static (Color, Color) Pair(string bright, string dark) => (Color.Parse(bright), Color.Parse(dark));
}
