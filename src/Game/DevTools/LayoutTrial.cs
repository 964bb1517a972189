using System.Reflection;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows popups and other layouts by their names, for pictures.</summary>
public sealed class LayoutTrial
{
    const int SampleRows = 12;

    readonly List<SceneObject> layouts = [];

    /// <summary>Lets a popup with a static method Ask ask the server for what it shows, as a guest if nobody has logged in. Others open at once.</summary>
    public IEnumerator<Wait> Open(string popup)
    {
        if (FindAsk(popup) is { } ask)
        {
            if (NetworkManager.instance.hmac == null)
                yield return Wait.Run(GuestTrial.Enter());
            ask.Invoke(null, [.. ask.GetParameters().Select(static parameter => parameter.DefaultValue)]);
            yield break;
        }
        FillLists(PopupManager.instance.Open(popup) ?? throw new ArgumentException($"there is no layout 'popup/{popup}'"));
    }

    public void Show(string path)
    {
        var shown = (World.Current.Layouts.Load(path) ?? throw new ArgumentException($"there is no layout '{path}'")).Instantiate(null);
        layouts.Add(shown);
        FillLists(shown);
    }

    /// <summary>Closes all popups and takes away what else was shown.</summary>
    public void Close()
    {
        PopupManager.instance.closeAllPopup();
        foreach (var shown in layouts)
            shown.Destroy();
        layouts.Clear();
    }

    /// <summary>The popups that ask the server for what they show.</summary>
    public static IEnumerable<string> Asking =>
        typeof(Popup).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Popup))).Select(static type => type.Name).Where(static name => FindAsk(name) != null);

    static MethodInfo? FindAsk(string popup) => typeof(Popup).Assembly.GetType($"{typeof(Popup).Namespace}.{popup}")?
        .GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        .FirstOrDefault(static method => method.Name == "Ask" && method.GetParameters().All(static parameter => parameter.HasDefaultValue));

    /// <summary>Gives sample rows to the lists that nobody has filled.</summary>
    static void FillLists(SceneObject shown)
    {
        foreach (var list in shown.GetAllBelow<UITableView>().Where(static list => !list.IsFilled && list.cellItemHeight > 0))
            list.SetCellCount(SampleRows);
    }
}
