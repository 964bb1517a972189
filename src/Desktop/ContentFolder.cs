namespace Zuno.Desktop;

/// <summary>The files that the local server offers for download.</summary>
static class ContentFolder
{
    /// <summary>The folder "content/server" beside the program, or else the one that the content build filled in the repository around it.</summary>
    public static string Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content", "server");
        if (Directory.Exists(beside))
            return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var built = Path.Combine(at.FullName, "build", "content", "server");
            if (Directory.Exists(built))
                return built;
        }
        return beside;
    }
}
