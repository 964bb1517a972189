using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A decoration of a package.</summary>
public sealed class RoomPackageItem : Component
{
    public SpriteView m_bgSprite, m_decoSprite;
    public SceneObject m_ownObj;
    public ZNLabel m_decoLabel;

    public void Init(bool isOwn, string decoCode)
    {
        DecorationIcon.Show(m_decoSprite, m_decoLabel, decoCode);
        m_ownObj.Active = isOwn;
        m_bgSprite.SpriteName = isOwn ? "deco_list_bg_g" : "deco_list_bg";
    }
}
