namespace Zuno.ContentBuilder;

/// <summary>One run of the builder: where the sources and the results are, and the mistakes found so far.</summary>
/// <param name="output">Where the results go; the repository's "build/content" when left out.</param>
public sealed class ContentBuild(string root, string? output = null)
{
    readonly List<string> mistakes = [];
    readonly SortedSet<string> servedFiles = new(StringComparer.Ordinal);

    public string Sources { get; } = Path.Combine(root, "content");

    /// <summary>The game's code, which names some of the content.</summary>
    public string Code { get; } = Path.Combine(root, "src");

    public string Output { get; } = output ?? Path.Combine(root, "build", "content");

    /// <summary>What the content host serves.</summary>
    public string Served => Path.Combine(Output, "server");

    /// <summary>What only the game server reads.</summary>
    public string Private => Path.Combine(Output, "private");

    /// <summary>What waits to be packed into bundles; it lies outside the output, which ships.</summary>
    public string Unpacked => Path.Combine(Output, "..", "bundles");

    /// <summary>What ships with the program.</summary>
    public string BuiltIn => Path.Combine(Output, "builtin");

    /// <summary>The places of all files that this run offers to clients.</summary>
    public IReadOnlyCollection<string> ServedFiles => servedFiles;

    /// <summary>What was found so far, each with its place.</summary>
    public IReadOnlyList<string> Mistakes => [.. mistakes.Order(StringComparer.Ordinal)];

    public bool Failed => mistakes.Count > 0;

    /// <summary>Where a step's file lies.</summary>
    public string PlaceOf(string path) =>
        path.StartsWith("bundles/", StringComparison.Ordinal) ? Path.Combine(Unpacked, path["bundles/".Length..]) : Path.Combine(Output, path);

    /// <param name="line">Counts from 1; 0 when the whole file is meant.</param>
    public void Mistake(string file, int line, string what)
    {
        var place = Path.GetRelativePath(root, file).Replace('\\', '/');
        lock (mistakes)
            mistakes.Add(line > 0 ? $"{place}:{line}: {what}" : $"{place}: {what}");
    }

    /// <summary>Offers a file to clients.</summary>
    public void Serve(string place, byte[] content)
    {
        WriteIfChanged(Path.Combine(Served, place), content);
        servedFiles.Add(place);
    }

    /// <summary>Replaces a file only when its content changed, so that nobody downloads it again for nothing.</summary>
    public static void WriteIfChanged(string path, ReadOnlySpan<byte> content)
    {
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = path + ".new";
        File.WriteAllBytes(temporary, content);
        File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Prints the mistakes and gives the exit code of the program.</summary>
    public int Report()
    {
        mistakes.Sort(StringComparer.Ordinal);
        foreach (var mistake in mistakes)
            Console.Error.WriteLine(mistake);
        return Failed ? 1 : 0;
    }
}
