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
            return copy;
        }
        World.Current.AddRoot(copy);
        return copy;
    }

    /// <summary>The same for the object of a component; gives the copy's component.</summary>
    public static T Instantiate<T>(this T template, SceneObject? parent) where T : Component
    {
        var index = template.Object.Components.ToList().IndexOf(template);
        return (T)template.Object.Instantiate(parent).Components[index];
    }
}
