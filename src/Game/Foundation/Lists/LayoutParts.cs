using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Rows and cells of lists whose parts differ in size.</summary>
public static class LayoutParts
{
    extension(SceneObject parent)
    {
        /// <summary>Adds the item layout that bears the name of this class: <c>grid.Object.AddPart&lt;MenuShopPackage&gt;()</c>.</summary>
        public T AddPart<T>() where T : Component
        {
            var part = World.Current.Layouts.Load("item/" + typeof(T).Name)!.Instantiate(parent);
            GOHelper.setLayerRecursive(part, parent.Layer);
            PopupStack.Join(part);
            return part.Get<T>()!;
        }
    }
}
