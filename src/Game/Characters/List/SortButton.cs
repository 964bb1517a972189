using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A button that puts a list in order. Its arrow tells the direction.</summary>
public sealed class SortButton : Component
{
    public SceneObject obj_Enable, obj_Disable;
    public List<SpriteView> img_Arrow;

    public void Show(bool isChosen, bool isDescending)
    {
        obj_Enable.Active = isChosen;
        obj_Disable.Active = !isChosen;
        foreach (var arrow in img_Arrow)
            arrow.SpriteName = isDescending ? "icon_bottom" : "icon_top";
    }
}
