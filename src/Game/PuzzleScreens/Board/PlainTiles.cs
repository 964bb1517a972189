using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The blocks without their faces, as a route shows them.</summary>
sealed class PlainTiles(Atlas atlas)
{
    readonly Dictionary<EN_DOL, Sprite?> tiles = [];

    /// <summary>Null for what shows its sign at once, such as a bomb.</summary>
    public Sprite? Find(EN_DOL kind)
    {
        if (!tiles.TryGetValue(kind, out var tile))
            tiles[kind] = tile = NameOf(kind) is { } name ? atlas.Find(name) : null;
        return tile;
    }

    public static string? NameOf(EN_DOL kind) => kind switch
    {
        EN_DOL.D1 or EN_DOL.I2 or EN_DOL.I3 => "drawn_QZ",
        EN_DOL.V3 => "drawn_QD",
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => "drawn_QF",
        EN_DOL.S4 or EN_DOL.S5 => "drawn_QY",
        EN_DOL.Z4 or EN_DOL.Z5 => "drawn_QX",
        EN_DOL.J4 or EN_DOL.J5 => "drawn_QJ",
        EN_DOL.L4 or EN_DOL.L5 => "drawn_QW",
        EN_DOL.SG or EN_DOL.DB => "drawn_SG",
        _ => null,
    };
}
