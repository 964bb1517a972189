using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The speech bubble with a hint; it shows only when there is one.</summary>
public sealed class SnakeHintBadge : Component
{
    public ZNLabel text;

    internal void Show(SnakeHint? hint)
    {
        Object.Active = hint != null;
        if (hint != null)
            text.SetKey(hint.Key, hint.Arguments);
    }
}
