using System.Numerics;

namespace Zuno.Game;

/// <summary>Where the lock that ends an episode lies on the maps of each type. Without a type there is no map, and it lies in its middle.</summary>
public static class EpisodeLockPosition
{
    static readonly Vector2[] places = [new(-4, 1382), new(-4, 1392), new(-4, 1404), new(14, 1404)];

    public static Vector2 GetLockPosition() => GlobalDataManager.mapType < 1 ? Vector2.Zero : places[GlobalDataManager.mapType - 1];
}
