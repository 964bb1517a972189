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

    static void ForEachSorted(SceneObject root, Action<Drawable> change)
    {
        foreach (var drawable in root.GetAllBelow<Drawable>())
        {
            if (drawable is not Widget)
                change(drawable);
        }
    }
}
