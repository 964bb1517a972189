namespace Zuno.ContentBuilder.Art;

/// <summary>Puts the finished sounds where the game loads each set: beside the program, or as a bundle for each sound.</summary>
static class SoundFiles
{
    const string Table = "sounds/sounds.tsv";
    const string Volumes = "sounds/VolumeSetup.txt";

    /// <summary>{0}: the sound's name, {1}: "bgm" for music, else "fx".</summary>
    static readonly Dictionary<string, string> places = new()
    {
        ["Title"] = "builtin/ForTitleScene/sound/title/{1}",
        ["Common"] = "builtin/Sound/Common",
        ["Episode"] = "builtin/Sound/Episode",
        ["Character"] = "builtin/Sound/Character",
        ["CharSound"] = "builtin/Sound/CharSound",
        ["Challenge"] = "builtin/Sound/Challenge",
        ["Ingame"] = "bundles/sound/ingame/{0}",
        ["Season"] = "bundles/sound/season/{0}",
        ["Azit"] = "bundles/sound/azit/{0}",
        ["CheerUp"] = "bundles/sound/cheerup/{0}",
        ["Wave2"] = "bundles/sound/wave2/{0}",
        ["FizzoGun"] = "bundles/sound/fizzogun/fizzogun/{0}",
        ["MiniGame"] = "bundles/sound/minigame/snake/{0}",
    };

    public static void AddTo(BuildSteps steps)
    {
        var table = Path.Combine(steps.Sources, Table);
        var unlisted = Directory.GetFiles(Path.Combine(steps.Sources, "sounds"), "*.ogg").Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var files = new List<(string From, string To)>();
        var lines = TableFile.ReadLines(table);
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Split('\t');
            if (cells.Length < 3 || !unlisted.Remove(cells[0]))
                steps.Mistake(table, i + 1, $"'{cells[0]}' has no file, or stands here twice");
            else
                foreach (var set in cells[2].Split(' '))
                    if (places.TryGetValue(set, out var place))
                        files.Add(($"sounds/{cells[0]}.ogg", $"{string.Format(place, cells[0], cells[1] == "music" ? "bgm" : "fx")}/{cells[0]}.ogg"));
                    else
                        steps.Mistake(table, i + 1, $"there is no set '{set}'");
        }
        foreach (var name in unlisted)
            steps.Mistake(table, 0, $"'{name}' isn't listed");
        steps.Add("sounds", string.Join(' ', files.Select(file => file.To)), step =>
        {
            foreach (var (from, to) in files)
                step.Write(to, step.ReadBytes(from));
            if (File.Exists(Path.Combine(steps.Sources, Volumes)))
                step.Write("builtin/VolumeSetup.txt", step.ReadBytes(Volumes));
        });
    }
}
