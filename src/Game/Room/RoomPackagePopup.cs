using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the popups about a package of decorations have in common: its picture, and a row of all that is in it.</summary>
public abstract class RoomPackagePopup : Popup
{
    const float Distance = 110;
    const string Pictures = "room/roompackage", BuiltinPictures = "Prefabs/Room/roompackage";

    public List<ZNLabel> m_titleLabel;
    public SpriteView m_packageTexture;
    public ScrollView m_scrollViewPanel;
    public SceneObject m_scrollViewBodyTr;

    /// <summary>Some pictures have a form of their own in one language.</summary>
    internal static string InLanguage(string picture, DBRoomPackageData package) =>
        package.icon_img_tw == Localizer.instance.getCurrentLocale().ToString().ToLowerInvariant() ? $"{picture}_{package.icon_img_tw}" : picture;

    /// <returns>The decorations with their areas, first those that the player has.</returns>
    protected List<AreaData> ShowContent(DBRoomPackageData package, List<string>? owned)
    {
        GOHelper.ChangeSprite(m_packageTexture, Pictures, "roompackage", piece: false, BuiltinPictures,
            InLanguage("img_" + package.pg_code.ToLowerInvariant(), package), makePixelPerfect: true);
        GOHelper.destroyChildren(m_scrollViewBodyTr);
        m_scrollViewPanel.ResetPosition();
        if (owned == null)
            return [];
        var areas = AreasOf(package).OrderBy(area => !owned.Contains(area.decoCode)).ToList();
        var template = World.Layouts.Load("item/RoomPackageItem")!;
        for (var i = 0; i < areas.Count; i++)
        {
            var row = Put(template, m_scrollViewBodyTr);
            row.Position = new(Distance * i, 0);
            row.Get<RoomPackageItem>()!.Init(owned.Contains(areas[i].decoCode), areas[i].decoCode);
        }
        return areas;
    }

    /// <summary>Each decoration of a package with the area that it is made for.</summary>
    protected static List<AreaData> AreasOf(DBRoomPackageData package) =>
    [
        .. from code in package.Products()
           let row = MasterData.instance.GetRoomDecoData(code)
           where row != null
           select new AreaData { areaId = int.Parse(row.areaid), decoCode = code },
    ];
}
