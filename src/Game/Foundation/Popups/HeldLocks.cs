using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The locks that a screen or a sequence holds. They are released when its object hides or ends, at the latest.</summary>
public sealed class HeldLocks : Component
{
    readonly List<InputGuard.Hold> holds = [];

    internal InputGuard.Hold Take(InputGuard guard)
    {
        var hold = guard.Take();
        holds.Add(hold);
        return hold;
    }

    protected override void OnHidden()
    {
        foreach (var hold in holds)
            hold.Dispose();
        holds.Clear();
    }
}

public static class Holding
{
    extension(Component owner)
    {
        /// <summary>Keeps touches from everything but the front panel.</summary>
        public InputGuard.Hold HoldFrontGuard() => owner.Object.GetOrAdd<HeldLocks>().Take(PopupManager.instance.FrontGuard);

        public InputGuard.Hold HoldBackKey() => owner.Object.GetOrAdd<HeldLocks>().Take(PopupManager.instance.EscapeLock);
    }
}
