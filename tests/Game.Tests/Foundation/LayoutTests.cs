using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Every layout must open in every language, with all its pictures and fields, and with room for its texts.</summary>
public class LayoutTests
{
    const string Folder = "layouts/";

    /// <summary>A text that its room makes smaller than this share can't be read comfortably.</summary>
    const float LeastShare = 0.6f;

    public static TheoryData<Localizer.Locale> Languages => [.. Enum.GetValues<Localizer.Locale>().Where(locale => locale != Localizer.Locale.localMax)];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryLayoutOpens(Localizer.Locale language)
    {
        using var game = new OpenGame(language);
        var problems = new List<string>();
        Log.Received += (level, text, _) =>
        {
            if (level != LogLevel.Info)
                problems.Add(text);
        };
        var files = game.World.Resources.FilesIn(Folder).Where(file => file.EndsWith(".xml") && !file.EndsWith("/styles.xml")).ToList();
        Assert.NotEmpty(files);
        foreach (var file in files)
        {
            var name = file[Folder.Length..^".xml".Length];
            var before = problems.Count;
            try
            {
                var opened = Show(game.World.Layouts.Load(name)!);
                problems.AddRange(opened.GetAllBelow<Label>().SelectMany(ProblemsOf));
                opened.Destroy();
                game.World.EndFrame();
            }
            catch (LayoutException error)
            {
                problems.Add(error.Message);
            }
            for (var i = before; i < problems.Count; i++)
                problems[i] = $"{name}: {problems[i]}";
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>With all that code would only show at times.</summary>
    static SceneObject Show(SceneObject template)
    {
        var opened = template.Instantiate(null);
        ShowAll(opened);
        return opened;
    }

    static void ShowAll(SceneObject shown)
    {
        shown.Active = true;
        foreach (var child in shown.Children.ToArray())
            ShowAll(child);
    }

    static IEnumerable<string> ProblemsOf(Label label)
    {
        if (label.Printed.Contains("no string in table"))
            yield return $"'{label.Object}' shows '{label.Printed}'";
        if (label.Printed != "" && label.Overflow == TextOverflow.Shrink && label.PrintedSize < LeastShare * label.FontSize)
            yield return $"'{label.Object}' has no room for '{label.Printed}': size {label.PrintedSize:0} in place of {label.FontSize:0}";
    }
}
