namespace Zuno.Game;

/// <summary>A counted lock of the player's input. It never goes below 0.</summary>
public sealed class InputGuard(Action<bool>? changed = null)
{
    int round;

    public int Count { get; private set; }

    public bool Up => Count > 0 && !IsLifted;

    /// <summary>Lets the player through although it is held: for a question that must be answered before the holder can go on.</summary>
    public bool IsLifted
    {
        get;
        set
        {
            field = value;
            changed?.Invoke(Up);
        }
    }

    /// <summary>Raises the lock until the hold is released, or until all holds are void.</summary>
    public Hold Take()
    {
        Raise();
        return new(this, round);
    }

    public void Raise() => Set(Count + 1);

    public void Lower() => Set(Math.Max(0, Count - 1));

    public void Set(int count)
    {
        Count = Math.Max(0, count);
        changed?.Invoke(Up);
    }

    /// <summary>Lowers the lock wholly. What was held until now lowers nothing later.</summary>
    public void Clear()
    {
        round++;
        Set(0);
    }

    /// <summary>One raising of a lock; it is released once, however often it is asked to.</summary>
    public sealed class Hold(InputGuard guard, int round) : IDisposable
    {
        InputGuard? held = guard;

        public void Dispose()
        {
            if (held != null && held.round == round)
                held.Lower();
            held = null;
        }
    }
}
