namespace Zuno.ContentBuilder.Art;

/// <summary>Takes over the files that ship as they are.</summary>
static class Copies
{
    public static void AddTo(BuildSteps steps)
    {
        Copy(steps, "fonts", "*.ttf");
        Copy(steps, "fonts", "*_LICENSE_FONT");
    }

    public static void Copy(BuildSteps steps, string folder, string files)
    {
        var paths = Directory.GetFiles(Path.Combine(steps.Sources, folder), files, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(steps.Sources, file).Replace('\\', '/')).Order(StringComparer.Ordinal).ToList();
        steps.Add($"{folder}/{files}", string.Join(' ', paths), step =>
        {
            foreach (var path in paths)
                step.Write($"builtin/{path}", step.ReadBytes(path));
        });
    }
}
