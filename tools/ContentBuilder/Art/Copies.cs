namespace Zuno.ContentBuilder.Art;

/// <summary>Takes over the files that ship as they are.</summary>
static class Copies
{
    public static void AddTo(BuildSteps steps)
    {
        Copy(steps, "fonts", "*.ttf");
        Copy(steps, "fonts", "*_LICENSE_FONT");
        Copy(steps, "animations", "*.json");
        Copy(steps, "clips", "*.clips", to: "atlas");
    }

    static void Copy(BuildSteps steps, string folder, string files, string? to = null)
    {
        var paths = Directory.GetFiles(Path.Combine(steps.Sources, folder), files, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(steps.Sources, file).Replace('\\', '/')).Order(StringComparer.Ordinal).ToList();
        steps.Add($"{folder}/{files}", string.Join(' ', paths), step =>
        {
            foreach (var path in paths)
                step.Write($"builtin/{to ?? folder}{path[folder.Length..]}", step.ReadBytes(path));
        });
    }
}
