using System.Text.RegularExpressions;

namespace Zuno.ContentBuilder.Tests;

/// <summary>Whoever follows a paper finds the files and folders that it names.</summary>
public sealed partial class PaperTests
{
    static readonly string[] rooms = ["src", "tests", "tools", "content"];

    [Fact]
    public void WhatPapersNameIsThere()
    {
        var root = AskedNamesTests.FindRoot();
        var paths = rooms.SelectMany(room => Directory.EnumerateFileSystemEntries(Path.Combine(root, room), "*", SearchOption.AllDirectories))
            .Concat(Directory.EnumerateFiles(root)).Select(path => "/" + Path.GetRelativePath(root, path).Replace('\\', '/')).ToList();
        AskedNamesTests.None(
            from paper in paths
            where paper.EndsWith(".md", StringComparison.Ordinal)
            from named in Named().Matches(File.ReadAllText(root + paper))
            let end = "/" + named.Value.TrimStart('.', '/').TrimEnd('/')
            where !paths.Exists(path => path.EndsWith(end, StringComparison.Ordinal))
            select $"{paper[1..]}: {named.Value}");
    }

    /// <summary>Names between backticks, alone or in a command: files with their ending, and paths that begin with one of the rooms.
    /// What the build makes is left out.</summary>
    [GeneratedRegex(@"(?<=`[^`\n]*)(?<![\w/{}*…\]-])(?!build/|info\.json)(?:(?:\./|\.\./)*(?:[\w-]+/)*[\w-]+\.(?:cs|md|tsv|xml|txt|json|svg|png)|(?:src|tests|tools|content)/[\w/-]+)(?![\w/{}*….])(?=[^`\n]*`)")]
    private static partial Regex Named();
}
