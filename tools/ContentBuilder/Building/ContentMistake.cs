namespace Zuno.ContentBuilder;

/// <summary>Something wrong in the sources, which ends the step that found it.</summary>
/// <param name="file">The path below content/.</param>
/// <param name="line">Counts from 1; 0 when the whole file is meant.</param>
public sealed class ContentMistake(string file, int line, string message) : Exception(message)
{
    public ContentMistake(string file, string message) : this(file, 0, message) { }

    public string File => file;

    public int Line => line;
}
