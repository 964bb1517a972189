using Zuno.Engine;

namespace Zuno.Game;

public static partial class GOHelper
{
    public static void setLayerRecursive(SceneObject root, int layer)
    {
        root.Layer = layer;
        foreach (var child in root.Children)
            setLayerRecursive(child, layer);
    }

    /// <summary>Sets the sorting order of figures and effects.</summary>
    public static void setParticleSortOrderRecursive(SceneObject root, int order) => ForEachSorted(root, drawable => drawable.SortingOrder = order);

    public static void addParticleSortOrderRecursive(SceneObject root, int order) => ForEachSorted(root, drawable => drawable.SortingOrder += order);

    /// <summary>Depth and sorting order of the panel on this one object, if it has one.</summary>
    public static void setPanelDepth(SceneObject node, int depth)
    {
        if (node.Get<Panel>() is not { } panel)
            return;
        panel.Depth = depth;
        panel.SortingOrder = depth;
    }

    public static void setPanelDepthRecursive(SceneObject root, int depth)
    {
        setPanelDepth(root, depth);
        foreach (var child in root.Children)
            setPanelDepthRecursive(child, depth);
    }

    public static void addPanelDepthRecursive(SceneObject root, int depth)
    {
        foreach (var panel in root.GetAllBelow<Panel>())
        {
            var order = panel.SortingOrder + depth;
            panel.Depth += depth;
            panel.SortingOrder = order;
        }
    }

    public static void destroyChildren(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
            child.Destroy();
    }

    /// <summary>Asks everything below for a new layout. Nothing is hidden for it, so that no routine ends.</summary>
    public static void toggleActiveTwice(SceneObject node)
    {
        foreach (var laidOut in node.GetAllBelow<ILaidOut>())
            World.Current.Drawing.NeedsLayout(laidOut);
    }

    /// <summary>Shows one child and hides the others.</summary>
    public static SceneObject? setRandomChildActive(SceneObject parent)
    {
        if (parent.Children.Count == 0)
            return null;
        var chosen = parent.Children[World.Current.LooksRandom.Next(parent.Children.Count)];
        foreach (var child in parent.Children)
            child.Active = child == chosen;
        return chosen;
    }

    static void ForEachSorted(SceneObject root, Action<Drawable> change)
    {
        foreach (var drawable in root.GetAllBelow<Drawable>())
        {
            if (drawable is not Widget)
                change(drawable);
        }
    }
}
