using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The popups that the lobby opens, by the names of their classes. Each part of the game adds its own in <see cref="GameClient"/>;
/// the lobby passes over those that aren't here and hides their buttons.</summary>
public sealed class LobbyScreens
{
    readonly Dictionary<string, Action<object?, Action<bool>>> popups = [];

    public static LobbyScreens Current => World.Current.State<LobbyScreens>();

    public bool Has(string popup) => popups.ContainsKey(popup);

    /// <param name="open">Gets what the popup shows, and what to call when it has closed: with true when the player goes on to a play.</param>
    public void Add<TContent>(string popup, Action<TContent, Action<bool>> open) => popups[popup] = (content, closed) => open((TContent)content!, closed);

    /// <summary>Opens a popup that is here.</summary>
    public void Open(string popup, object? content = null, Action<bool>? closed = null) => popups[popup](content, closed ?? (static _ => { }));

    /// <summary>Begins the tutorial that waits to be played, if there is one.</summary>
    public void StartTutorial()
    {
        if (GlobalDataManager.tutorialPlayKey != "" && Has("PopupTutorialPlay"))
            Open("PopupTutorialPlay", GlobalDataManager.tutorialPlayKey);
    }
}
