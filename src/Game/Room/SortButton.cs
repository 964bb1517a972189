using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Sorts a list by one value. An arrow tells which way.</summary>
public sealed class SortButton : Component
{
    public SceneObject on, off;
    public List<SpriteView> arrows;

    public bool IsChosen => on.Active;

    public bool IsDescending { get; set; } = true;

    public void Show(bool isChosen)
    {
        on.Active = isChosen;
        off.Active = !isChosen;
        arrows.ForEach(arrow => arrow.SpriteName = IsDescending ? "icon_bottom" : "icon_top");
    }
}
