using Zuno.Engine;

namespace Zuno.Game;

/// <summary>How a step of the guided tour leads on.</summary>
/// <param name="Scene">Where it happens.</param>
/// <param name="Control">What the player presses, such as "PopupGameStart BTN_Start": names of objects around it come first. Without one a tap anywhere leads on.</param>
sealed record TourStep(string Scene, string? Control = null)
{
    public const string Lobby = "Episode", Stage = "Ingame", Characters = "Character", Room = "Room";

    /// <summary>The scene that it leads to. There the next step waits.</summary>
    public string? LeadsTo { get; init; }

    /// <summary>Stands out too.</summary>
    public string? Beside { get; init; }

    /// <summary>Finds the control in a list.</summary>
    public Func<SceneObject, bool>? IsChosen { get; init; }

    /// <summary>The height of the speech, where the best place isn't free of what is to be seen.</summary>
    public float? SpeechHeight { get; init; }

    /// <summary>The friend speaks of what is all around: nothing gets dark.</summary>
    public bool IsLight { get; init; }

    /// <summary>Something is under way that brings the control.</summary>
    public Func<bool> IsBusy { get; init; } = static () => false;

    /// <summary>Whether there is a reason to press it.</summary>
    public Func<bool> IsNeeded { get; init; } = static () => true;

    /// <summary>It needs no popup to be open.</summary>
    public bool StartsInLobby => Scene == Lobby && Control?.StartsWith("Popup", StringComparison.Ordinal) != true;

    /// <summary>The control, once it shows.</summary>
    public SceneObject? Find() => Find(Control!) is not { } found ? null
        : IsChosen == null ? found : found.GetBelow<UITableView>()?.GetCellList().FirstOrDefault(cell => cell.ActiveInHierarchy && IsChosen(cell));

    /// <param name="hidden">Finds what doesn't show too.</param>
    public static SceneObject? Find(string path, bool hidden = false)
    {
        SceneObject? at = null;
        foreach (var name in path.Split(' '))
        {
            at = at == null ? World.Current.FindActive(name) : at.FindBelow(below => (hidden || below.ActiveInHierarchy) && below.Name == name);
            if (at == null)
                break;
        }
        return at;
    }
}
