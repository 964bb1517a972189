using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Makes popups out of their layouts, and the areas that keep touches away.</summary>
static class PopupFactory
{
    /// <summary>Null when there is no such layout.</summary>
    public static SceneObject? Create(string name, SceneObject parent)
    {
        if (World.Current.Layouts.Load("popup/" + name) is not { } template)
            return null;
        var depth = template.GetOrAdd<Panel>().Depth;
        GOHelper.setLayerRecursive(template, parent.Layer);
        var popup = template.Instantiate(parent);
        // In a layout, the depths of inner panels count from that of the popup.
        foreach (var child in popup.Children)
            GOHelper.addPanelDepthRecursive(child, depth + 1);
        return popup;
    }

    public static SceneObject CreateBlocker(string name, SceneObject parent, int depth)
    {
        var blocker = new SceneObject(name, parent) { Active = false };
        blocker.Add<Panel>().Depth = depth;
        blocker.Add<HitArea>().Size = new(4000, 4000);
        return blocker;
    }
}
