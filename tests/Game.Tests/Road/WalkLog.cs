using System.Collections.Concurrent;
using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Counts where restless players came, from where, and the buttons that answered them or didn't.</summary>
sealed class WalkLog
{
    readonly ConcurrentDictionary<(string Place, string From), int> ways = [];
    readonly ConcurrentDictionary<string, (int Presses, int Answers)> buttons = [];

    /// <summary>"PopupSetting: BTN_Language".</summary>
    public static string NameOf(HitArea control)
    {
        var popups = PopupManager.instance;
        var place = control.Object;
        while (place.Parent is { } parent && parent != popups.Object && parent != popups.frontPanel)
            place = parent;
        return $"{place.Name}: {control.Object.Name}";
    }

    /// <summary>Hears of each scene and popup from the start of a game to its end.</summary>
    public void Follow(World world)
    {
        SceneObject[] open = [];
        SceneManager.instance.Leaving += (from, to) => Count(to, from);
        PopupManager.instance.StackChanged += () =>
        {
            var before = open;
            open = [.. PopupManager.instance.openPopups];
            for (var i = 0; i < open.Length; i++)
            {
                if (!before.Contains(open[i]))
                    Count(open[i].Name, i == 0 ? world.Scenes.Active : open[i - 1].Name);
            }
        };
    }

    /// <param name="answered">Something looks different now.</param>
    public void Pressed(string button, bool answered) =>
        buttons.AddOrUpdate(button, _ => (1, answered ? 1 : 0), (_, old) => (old.Presses + 1, old.Answers + (answered ? 1 : 0)));

    /// <summary>Everything that can be seen, as a number.</summary>
    public static int LookOf(World world)
    {
        var look = new HashCode();
        foreach (var root in world.Roots)
            Add(root);
        return look.ToHashCode();

        void Add(SceneObject shown)
        {
            if (!shown.Active)
                return;
            look.Add(shown.Name);
            look.Add(shown.Get<Label>()?.Printed);
            look.Add(shown.Get<SpriteView>()?.SpriteName);
            foreach (var child in shown.Children)
                Add(child);
        }
    }

    /// <summary>How often each place was reached, those that never were, and the buttons that mostly did nothing.</summary>
    public override string ToString()
    {
        var resources = new BuiltinResources(BuiltinResources.FindFolder());
        var all = resources.FilesIn("layouts/scene").Concat(resources.FilesIn("layouts/popup")).Select(static file => Path.GetFileNameWithoutExtension(file));
        var reached = ways.ToLookup(static way => way.Key.Place);
        return string.Join('\n', [
            .. reached.OrderBy(static place => place.Key).Select(static place =>
                $"{place.Sum(static way => way.Value),7} {place.Key}: {string.Join(", ", place.OrderByDescending(static way => way.Value).Select(static way => $"{way.Value} from {way.Key.From}"))}"),
            $"Never: {string.Join(", ", all.Where(name => !reached.Contains(name)))}",
            $"Without an answer: {string.Join(", ", buttons.Where(static button => button.Value.Answers * 2 < button.Value.Presses).Select(static button => $"{button.Key} {button.Value}").Order())}",
        ]);
    }

    void Count(string place, string from) => ways.AddOrUpdate((place, from), 1, static (_, count) => count + 1);
}
