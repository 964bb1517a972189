namespace Zuno.Puzzle;

/// <summary>A stage file that can't be used, and why.</summary>
/// <param name="line">The line of a text with a mistake, from 1; 0 for other files.</param>
public sealed class StageFileException(string message, int line = 0) : Exception(message)
{
    public int Line => line;
}
