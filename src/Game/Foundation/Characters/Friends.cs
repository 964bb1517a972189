using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The friends that a player can have, by the letters of their figures.</summary>
static class Friends
{
    static readonly string[] all = ["QZ", "QJ", "QW", "QD", "QX", "QY", "QF"];

    public static string Any() => all[World.Current.LooksRandom.Next(all.Length)];
}
