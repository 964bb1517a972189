namespace Zuno.Desktop;

/// <summary>Where the content for the local server lies.</summary>
static class ContentFolder
{
    /// <summary>The folder "content" beside the program, or else the one that the content build filled in the repository around it.</summary>
    public static string Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(Path.Combine(beside, "server")))
            return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var built = Path.Combine(at.FullName, "build", "content");
            if (Directory.Exists(Path.Combine(built, "server")))
                return built;
        }
        return beside;
    }

    /// <summary>The files that players download.</summary>
    public static string Downloads => Path.Combine(Find(), "server");
}
