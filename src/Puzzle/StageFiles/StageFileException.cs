namespace Zuno.Puzzle;

/// <summary>A stage file that can't be used, and why.</summary>
public sealed class StageFileException(string message) : Exception(message);
