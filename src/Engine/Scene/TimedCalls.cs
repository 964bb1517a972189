namespace Zuno.Engine;

/// <summary>Calls by method name after a delay of game time. They outlive hiding and die with the object.</summary>
public sealed class TimedCalls(World world)
{
    readonly List<(Component Target, string Method, double Due, int Frame)> calls = [];

    internal void Add(Component target, string method, float delay)
    {
        if (NamedMethods.Find(target.GetType(), method) == null)
            throw new MissingMethodException(target.GetType().Name, method);
        calls.Add((target, method, world.Time.Now + Math.Max(0, delay), world.Time.Frame));
    }

    internal void Cancel(Component target, string? method) =>
        calls.RemoveAll(call => call.Target == target && (method == null || call.Method == method));

    internal bool Waiting(Component target, string? method)
    {
        foreach (var call in calls)
        {
            if (call.Target == target && (method == null || call.Method == method))
                return true;
        }
        return false;
    }

    internal void Run()
    {
        for (var i = 0; i < calls.Count; i++)
        {
            var (target, method, due, frame) = calls[i];
            if (frame == world.Time.Frame || due > world.Time.Now + 1e-5)
                continue;
            calls.RemoveAt(i);
            // What the call itself cancels or adds moves the list: begin anew. Calls added just now aren't due.
            i = -1;
            if (target.Alive())
                Call(target, method);
        }
    }

    /// <summary>A method of its own, so that waiting takes no memory.</summary>
    void Call(Component target, string method) => world.Guarded(target, component => NamedMethods.TryCall(component, method));
}
