using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The names of the friends' pictures, made once: a long snake asks for many at each step.</summary>
static class SnakePictures
{
    const int Frames = 2;

    static readonly string[] names = Enum.GetNames<SnakeType>();
    static readonly string[] atlases = [.. names.Select(static name => $"Prefabs/MiniGame/Snake/minigamesnakecharacter/Snake{name[0]}{name[1..].ToLowerInvariant()}")];
    static readonly string[] walks = [.. from name in names from way in (string[])["UP", "DOWN", "SIDE"] from frame in Enumerable.Range(0, Frames) select $"{name}_{way}_{frame:D2}"];

    public static string AtlasOf(SnakeType friend) => atlases[(int)friend];

    public static string Walking(SnakeType friend, SnakeMoveDir direction, int step)
    {
        var way = direction switch { SnakeMoveDir.UP => 0, SnakeMoveDir.DOWN or SnakeMoveDir.NONE => 1, _ => 2 };
        return walks[((int)friend * 3 + way) * Frames + step % Frames];
    }

    public static string Death(SnakeType friend) => $"{names[(int)friend]}_DEATH_00";

    /// <summary>The motion of a friend who waits.</summary>
    public static string Waiting(SnakeType friend) => $"{names[(int)friend]}_STROKE";
}
