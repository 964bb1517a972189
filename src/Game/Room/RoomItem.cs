using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A room with all that stands in it. The lobby shows it; in its own scene it is decorated.</summary>
public sealed class RoomItem : Component
{
    /// <summary>In the lobby a room stands on its place.</summary>
    const float HalfHeight = 376.5f;

    public SceneObject m_roomTr, m_roomDecoTr;
    public RoomHold hold;
    public RoomSpeech speech;

    readonly Dictionary<string, RoomDecoItem> m_decoItemDic = [];
    readonly TapQuest friendQuest = new("TAP_MAIN_CHAR");

    public RoomData m_roomData { get; private set; } = new();

    /// <summary>The player holds it, to open it.</summary>
    public bool IsBtnPress => hold.IsBtnPress;

    public void Init(RoomData roomData, bool isEpisodeScene)
    {
        m_roomData = roomData;
        if (isEpisodeScene)
            m_roomTr.Position = new(0, HalfHeight);
        GOHelper.destroyChildren(m_roomDecoTr);
        m_decoItemDic.Clear();
        var areas = MasterData.instance.GetRoomAreas(roomData.roomId);
        var template = World.Layouts.Load("room/RoomDecoItem")!;
        foreach (var row in areas)
        {
            var item = template.Instantiate(m_roomDecoTr);
            item.Name = "Area" + row.areaid;
            item.Position = new(row.area_x, row.area_y);
            m_decoItemDic.Add(row.areaid, item.Get<RoomDecoItem>()!);
            Show(AreaOf(row), isPreview: false);
        }
        if (isEpisodeScene)
            speech.InitSpeech(this, areas);
        else
            speech.Object.Active = false;
    }

    /// <summary>In the lobby a friend who is tapped answers.</summary>
    public void Clicked_Room()
    {
        if (hold.WasTap && m_decoItemDic.Values.FirstOrDefault(item => item.HasFriendAt(World.Input.Position)) is { } home)
            friendQuest.Click(GlobalDataManager.QuestEventData.ecDataEpCharacter, home.LetFriendAnswer);
    }

    /// <summary>What shows an area; null for one that the room doesn't have.</summary>
    public RoomDecoItem? GetDecoItem(int areaId) => m_decoItemDic.GetValueOrDefault(areaId.ToString());

    /// <summary>Shows a decoration that isn't there yet.</summary>
    public void SetDecoItemPreview(string areaId, string decoCode) => Show(new() { areaId = int.Parse(areaId), decoCode = decoCode }, isPreview: true);

    /// <summary>Shows again what the area holds.</summary>
    /// <param name="isPreview">The player is still choosing: it blinks.</param>
    public void RestoreDecoItemPreview(string areaId, bool isPreview)
    {
        if (m_roomData.areaList?.Find(area => area.areaId.ToString() == areaId) is not { } area)
            return;
        Show(area, isPreview);
        if (isPreview)
            GetDecoItem(area.areaId)!.ShowChoosing();
    }

    /// <summary>Puts something into an area. What stands there belongs to the player.</summary>
    public void SetDecoItem(string areaId, string decoCode)
    {
        if (m_roomData.areaList?.Find(area => area.areaId.ToString() == areaId) is not { } area)
            return;
        area.decoCode = decoCode;
        var owned = m_roomData.decoList ??= [];
        if (!owned.Contains(decoCode))
            owned.Add(decoCode);
        Show(area, isPreview: false);
        // The deco points may have changed.
        foreach (var item in m_decoItemDic.Values)
            item.PossibleBuyDeco();
    }

    public void ShowChangeBtnAll(bool isShow)
    {
        foreach (var item in m_decoItemDic.Values)
            item.m_changeBtnObj.Object.Active = isShow;
    }

    public void ShowCharacter(bool isShow)
    {
        foreach (var item in m_decoItemDic.Values)
            item.m_charObj.Active = isShow && item.IsChar;
    }

    /// <summary>Opens the shop in which a decoration is sold, as the button of its area does, and chooses it.</summary>
    public void ShowRoomBuyDeco(DBRoomDecoData decoration)
    {
        m_decoItemDic.GetValueOrDefault(decoration.areaid)?.Clicked_Change();
        PopupManager.instance.FindOpenPopup<PopupRoomBuyDeco>()?.Choose(decoration.decocode);
    }

    /// <summary>What an area holds. Areas that the server didn't name are empty.</summary>
    internal AreaData AreaOf(DBRoomAreaData row)
    {
        var areas = m_roomData.areaList ??= [];
        var area = areas.Find(area => area.areaId.ToString() == row.areaid);
        if (area == null)
            areas.Add(area = new() { areaId = int.Parse(row.areaid) });
        return area;
    }

    void Show(AreaData area, bool isPreview) => GetDecoItem(area.areaId)?.Init(m_roomData.roomId, area, m_roomData.decoList ??= [], isPreview);
}
