namespace Zuno.Engine;

/// <summary>Where an animation puts a part in the drawing order: at its own place, or just before or after another part.</summary>
internal readonly record struct FigureOrder(int Beside, bool After)
{
    public static readonly FigureOrder Own = new(-1, false);

    public static bool IsOne(string word) => word[0] is '<' or '>' or '=';

    public static FigureOrder Parse(string word, FigureRig rig) => word[0] == '='
        ? Own
        : new((rig.FindPart(word[1..]) ?? throw new FormatException($"{rig.Name} has no part '{word[1..]}'")).Index, word[0] == '>');
}
