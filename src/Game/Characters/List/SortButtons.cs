using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The buttons that put a list in order. Pressing the chosen one turns the list round. Each keeps its direction on this device.</summary>
public sealed class SortButtons : Component
{
    public List<SortButton> m_buttons;

    bool[] isDescending = [];
    int chosen;

    /// <summary>The preference that keeps the chosen button.</summary>
    public string Key { get; set; } = "";

    /// <summary>The button that is chosen at first.</summary>
    public string Usual { get; set; } = "";

    public bool IsDescending => isDescending[chosen];

    public event Action? Changed;

    static Preferences Preferences => World.Current.Services.Preferences;

    /// <summary>Whether the button with this in its name is chosen.</summary>
    public bool Is(string name) => m_buttons[chosen].Object.Name.Contains(name, StringComparison.Ordinal);

    public void Clicked_Sort(string name)
    {
        var pressed = Find(name);
        if (pressed == chosen)
            isDescending[chosen] = !isDescending[chosen];
        chosen = pressed;
        Preferences.SetString(Key, name);
        for (var i = 0; i < isDescending.Length; i++)
            Preferences.SetInt(ArrowKey(i), isDescending[i] ? 1 : 0);
        Show();
        Changed?.Invoke();
    }

    protected override void OnCreated()
    {
        isDescending = [.. m_buttons.Select((_, i) => Preferences.GetInt(ArrowKey(i), 1) == 1)];
        chosen = Find(Preferences.GetString(Key, Usual));
        Show();
    }

    void Show()
    {
        for (var i = 0; i < m_buttons.Count; i++)
            m_buttons[i].Show(i == chosen, isDescending[i]);
    }

    int Find(string name) => Math.Max(0, m_buttons.FindIndex(button => button.Object.Name.Contains(name, StringComparison.Ordinal)));

    string ArrowKey(int button) => $"{Key}arrow_{button}";
}
