using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The story of a season in the list of the comics.</summary>
public sealed class ComicsSagaItem : Component
{
    public ZNLabel m_titleLabel, m_descLabel;
    public SpriteView m_thumbSprite, m_badgeSprite, m_badgeIconSprite;
    public SceneObject obj_Friends;

    Action<DBSeasonComicsData>? m_callBackClickItem;
    DBSeasonComicsData m_sagaData = new();

    public void Init(DBSeasonComicsData saga, Action<DBSeasonComicsData> click)
    {
        (m_sagaData, m_callBackClickItem) = (saga, click);
        m_titleLabel.SetKey(saga.stringkey_title);
        m_descLabel.SetKey(saga.stringkey_desc);
        Show(m_thumbSprite, "season_join");
        World.Layouts.Load($"season/{saga.atlas_introcut}friends")?.Instantiate(obj_Friends);
        Show(m_badgeSprite, "badge_bg");
        Show(m_badgeIconSprite, "badge_object");
    }

    public void Clicked_Item() => m_callBackClickItem?.Invoke(m_sagaData);

    void Show(SpriteView view, string name)
    {
        var atlas = m_sagaData.atlas_introcut + "popup";
        GOHelper.ChangeSprite(view, "season/" + atlas, atlas, piece: false, $"Prefabs/Season/{atlas}/{atlas}", name, makePixelPerfect: false);
    }
}
