using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The open popups. Each lies above all that opened before it, whatever depth its layout names; only messages stay above.</summary>
sealed class PopupStack
{
    /// <summary>The depths that a popup may use for the panels, figures and effects inside it.</summary>
    const int Room = 30;

    /// <summary>Popups whose layouts name this depth or more are messages.</summary>
    const int FirstMessage = 15_000;

    readonly List<SceneObject> open = [];
    readonly Dictionary<SceneObject, int> lifts = [];

    /// <summary>The lowest first, top last.</summary>
    public IReadOnlyList<SceneObject> Open => open;

    public void Push(SceneObject popup)
    {
        open.Remove(popup);
        var isMessage = IsMessage(popup);
        var above = isMessage ? open.Count : open.FindIndex(IsMessage) is var message and >= 0 ? message : open.Count;
        var own = OwnDepth(popup);
        var below = Leaving(popup, isMessage);
        if (above > 0)
            below = Math.Max(below, DepthOf(open[above - 1]));
        var lift = Math.Max(0, below + Room - own);
        Move(popup, own + lift - DepthOf(popup));
        lifts[popup] = lift;
        open.Insert(above, popup);
    }

    public bool Remove(SceneObject popup) => open.Remove(popup);

    public void Clear()
    {
        open.Clear();
        lifts.Clear();
    }

    /// <summary>Counts the depths of a part that joins a screen from the panel around it, as those in the screen's own layout.</summary>
    public static void Join(SceneObject part)
    {
        if (part.Parent?.GetAbove<Panel>() is { } around)
            Move(part, around.Depth + 1);
    }

    /// <summary>The depth of the highest popup that closes just now: it still shows for a moment, and the next one mustn't mix with it.</summary>
    int Leaving(SceneObject next, bool isMessage)
    {
        var highest = -Room;
        foreach (var popup in next.Parent!.Children)
        {
            if (popup != next && popup.Active && (lifts.ContainsKey(popup) || popup.Get<PopupGhost>() != null) && (isMessage || !IsMessage(popup)))
                highest = Math.Max(highest, DepthOf(popup));
        }
        return highest;
    }

    static void Move(SceneObject root, int by)
    {
        if (by == 0)
            return;
        GOHelper.addPanelDepthRecursive(root, by);
        GOHelper.addParticleSortOrderRecursive(root, by);
    }

    bool IsMessage(SceneObject popup) => OwnDepth(popup) >= FirstMessage;

    /// <summary>The one that its layout names.</summary>
    int OwnDepth(SceneObject popup) => DepthOf(popup) - lifts.GetValueOrDefault(popup);

    static int DepthOf(SceneObject popup) => popup.Get<Panel>()!.Depth;
}
