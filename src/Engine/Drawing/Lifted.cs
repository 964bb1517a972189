namespace Zuno.Engine;

/// <summary>Lies on an object that stands out above others for a while, and knows where all of it belongs.</summary>
public sealed class Lifted : Component
{
    readonly Dictionary<SceneObject, int> layers = [];

    internal void Rise(int layer)
    {
        if (layers.Count == 0)
            Remember(Object);
        Raise(Object, layer);
    }

    internal void Sink()
    {
        PutBack(Object, Object.Layer);
        Remove();
    }

    void Remember(SceneObject part)
    {
        layers.Add(part, part.Layer);
        foreach (var child in part.Children)
            Remember(child);
    }

    static void Raise(SceneObject part, int layer)
    {
        part.Layer = layer;
        foreach (var child in part.Children)
            Raise(child, layer);
    }

    /// <param name="around">The layer for what has joined meanwhile.</param>
    void PutBack(SceneObject part, int around)
    {
        part.Layer = layers.GetValueOrDefault(part, around);
        foreach (var child in part.Children)
            PutBack(child, part.Layer);
    }
}

/// <summary>Shows single objects above a dimmed screen. They keep their parents and places.</summary>
public static class Lifting
{
    /// <summary>Puts an object with all below it on a higher layer, until it is lowered.</summary>
    public static void Lift(this SceneObject lifted, int layer) => lifted.GetOrAdd<Lifted>().Rise(layer);

    /// <summary>Puts it back to the layers that it came from.</summary>
    public static void Lower(this SceneObject lifted) => lifted.Get<Lifted>()?.Sink();
}
