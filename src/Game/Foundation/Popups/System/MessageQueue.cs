namespace Zuno.Game;

/// <summary>The messages that wait for their turn, since only one shows at a time.</summary>
sealed class MessageQueue
{
    readonly List<Entry> waiting = [];
    Entry? shown;

    public bool IsBusy => waiting.Count > 0 || IsShowing;

    static bool IsShowing => PopupManager.instance.FindOpenPopup<PopupSystem>() != null;

    /// <summary>Nobody could read one that ends with its scene in a moment.</summary>
    static bool IsSceneEnding => SceneManager.instance.b_SceneLoading;

    public void Add(Entry message, bool replaces)
    {
        if (replaces || !IsBusy && !IsSceneEnding)
            Show(message);
        else
            waiting.Add(message);
        LetAnswer();
    }

    /// <summary>Called in each frame.</summary>
    public void ShowNext()
    {
        if (waiting.Count == 0 || IsShowing || IsSceneEnding)
            return;
        var next = waiting[0];
        waiting.RemoveAt(0);
        Show(next);
        LetAnswer();
    }

    /// <summary>Called before the popups of a scene go: forgets its messages, but for those that the next scene shows again.</summary>
    /// <param name="startsAnew">The next one is the title, where nothing of the past is left.</param>
    public void EndScene(bool startsAnew)
    {
        if (shown != null && PopupManager.instance.FindOpenPopup<PopupSystem>() is { } popup)
        {
            popup.onUnanswered = null;
            waiting.Insert(0, shown);
        }
        shown = null;
        waiting.RemoveAll(static message => !message.OutlivesScene);
        if (!startsAnew)
            return;
        var ended = waiting.ToArray();
        waiting.Clear();
        foreach (var message in ended)
            message.Unanswered?.Invoke();
    }

    void Show(Entry message)
    {
        var popup = PopupManager.instance.Open<PopupSystem>();
        shown = message;
        message.Fill(popup);
        popup.onUnanswered = message.Unanswered;
    }

    /// <summary>A screen that keeps all touches away may wait for an answer: then the player can give it, and read what is told before.</summary>
    void LetAnswer()
    {
        if (shown is { IsAwaited: true } || waiting.Exists(static message => message.IsAwaited))
            PopupManager.instance.FindOpenPopup<PopupSystem>()?.LiftFrontGuard();
    }

    public sealed record Entry(Action<PopupSystem> Fill, Action? Unanswered, bool OutlivesScene, bool IsAwaited);
}
