namespace Zuno.Engine;

/// <summary>Ways to find objects and components. All find hidden ones too, but for those of the whole world; nothing found gives null.</summary>
public static class LookUps
{
    /// <summary>A child by its path, "A/B/C".</summary>
    public static SceneObject? Find(this SceneObject from, string path)
    {
        var at = from;
        foreach (var part in path.AsSpan().Split('/'))
        {
            SceneObject? next = null;
            foreach (var child in at.Children)
            {
                if (path.AsSpan(part).SequenceEqual(child.Name))
                {
                    next = child;
                    break;
                }
            }
            if (next == null)
                return null;
            at = next;
        }
        return at;
    }

    /// <summary>The first object of this name below, in tree order.</summary>
    public static SceneObject? FindBelow(this SceneObject from, string name) =>
        from.FindBelow(child => child.Name == name);

    public static SceneObject? FindBelow(this SceneObject from, Func<SceneObject, bool> fits)
    {
        foreach (var child in from.Children)
        {
            if (fits(child))
                return child;
            if (child.FindBelow(fits) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first component of this type on the object itself.</summary>
    public static T? Get<T>(this SceneObject from) where T : class
    {
        // Asked in every frame, it must leave no enumerator behind.
        var components = from.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is T wanted)
                return wanted;
        }
        return null;
    }

    public static T? Get<T>(this Component from) where T : class => from.Object.Get<T>();

    public static T GetOrAdd<T>(this SceneObject from) where T : Component, new() => from.Get<T>() ?? from.Add<T>();

    /// <summary>The first one on the object or below it, in tree order.</summary>
    public static T? GetBelow<T>(this SceneObject from) where T : class
    {
        if (from.Get<T>() is { } own)
            return own;
        foreach (var child in from.Children)
        {
            if (child.GetBelow<T>() is { } found)
                return found;
        }
        return null;
    }

    public static List<T> GetAllBelow<T>(this SceneObject from) where T : class
    {
        var found = new List<T>();
        from.GetAllBelow(found);
        return found;
    }

    public static void GetAllBelow<T>(this SceneObject from, List<T> found) where T : class
    {
        foreach (var component in from.Components)
        {
            if (component is T wanted)
                found.Add(wanted);
        }
        foreach (var child in from.Children)
            child.GetAllBelow(found);
    }

    /// <summary>The nearest one on the object or above it.</summary>
    public static T? GetAbove<T>(this SceneObject from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first one on an active object of the whole world.</summary>
    public static T? FindActive<T>(this World world) where T : class
    {
        foreach (var root in world.Roots)
        {
            if (FindActive<T>(root) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first active object of this name in the whole world.</summary>
    public static SceneObject? FindActive(this World world, string name)
    {
        foreach (var root in world.Roots)
        {
            if (!root.ActiveInHierarchy)
                continue;
            if (root.Name == name)
                return root;
            if (root.FindBelow(child => child.ActiveInHierarchy && child.Name == name) is { } found)
                return found;
        }
        return null;
    }

    static T? FindActive<T>(SceneObject from) where T : class
    {
        if (!from.ActiveInHierarchy)
            return null;
        if (from.Get<T>() is { } own)
            return own;
        foreach (var child in from.Children)
        {
            if (FindActive<T>(child) is { } found)
                return found;
        }
        return null;
    }
}
