namespace Zuno.Engine;

/// <summary>Makes living objects out of templates and of other living objects.</summary>
public static class Instances
{
    /// <summary>Copies the object below a parent. Its created calls run before this returns, if it is active there.</summary>
    public static SceneObject Instantiate(this SceneObject template, SceneObject? parent)
    {
        var copy = Copier.Copy(template);
        if (parent != null)
        {
            copy.SetParent(parent);
            Follow(copy, template.Layer, parent.Layer);
            return copy;
        }
        World.Current.AddRoot(copy);
        return copy;
    }

    /// <summary>What lay on the layer of the template lies on that of its new parent, else a popup would hide it.</summary>
    static void Follow(SceneObject at, int from, int to)
    {
        if (from == to)
            return;
        if (at.Layer == from)
            at.Layer = to;
        foreach (var child in at.Children)
            Follow(child, from, to);
    }

    /// <summary>The same for the object of a component; gives the copy's component.</summary>
    public static T Instantiate<T>(this T template, SceneObject? parent) where T : Component
    {
        var index = template.Object.Components.ToList().IndexOf(template);
        return (T)template.Object.Instantiate(parent).Components[index];
    }
}
