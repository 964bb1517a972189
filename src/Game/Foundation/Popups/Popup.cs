using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What screens that open over others have in common. The locks that one holds are released when it closes, at the latest.
/// A closed popup is kept and used again, with the values of its fields: <c>Init(…)</c> sets everything that it shows.
/// One that needs a reply first has a <c>static void Ask()</c> that asks the server, opens it and calls <c>Init</c>.</summary>
public abstract class Popup : Component
{
    readonly InputGuard ownBackKey = new();

    internal bool KeepsBackKey => ownBackKey.Up;

    /// <summary>The usual handler of the close button.</summary>
    public virtual void Clicked_Close() => Close();

    /// <summary>It has just come onto the stack, before <c>Init</c>.</summary>
    /// <param name="openParam">What <see cref="PopupManager.Open(string, object?)"/> was given for it.</param>
    public virtual void onPopupOpen(object? openParam)
    {
    }

    /// <summary>It has just gone from the stack, whoever closed it.</summary>
    public virtual void onPopupClose(bool byBackKey)
    {
    }

    /// <param name="then">Runs when the popup is gone from the screen and from the stack.</param>
    protected void Close(Action? then = null) => PopupManager.instance.Close(Object, callback: then);

    /// <summary>Puts one more layout into this popup. The depths of its panels count from the popup's, as everywhere in its own layout.</summary>
    protected SceneObject Put(SceneObject template, SceneObject parent)
    {
        var part = template.Instantiate(parent);
        PopupStack.Join(part);
        return part;
    }

    /// <summary>Keeps touches from everything but the front panel.</summary>
    protected InputGuard.Hold HoldFrontGuard() => Holding.HoldFrontGuard(this);

    /// <summary>The back key doesn't close this popup; it still closes what opens above.</summary>
    protected InputGuard.Hold HoldBackKey() => Object.GetOrAdd<HeldLocks>().Take(ownBackKey);

    /// <summary>Sends a request that belongs to the running scene.</summary>
    /// <param name="callback">Gets the reply, after the user's state took over what it tells.</param>
    /// <param name="onFailure">Runs once instead, when no reply can come any more.</param>
    protected static void Send<TReply>(ToS_Base request, Action<TReply> callback, Action? onFailure = null) where TReply : ToC_Base =>
        Asking.AskInScene(request, callback, onFailure);
}
