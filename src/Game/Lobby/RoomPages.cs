using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The player's house in the lobby: its rooms lie above each other, and one shows at a time. A swipe, the wheel or the slider leads to another.</summary>
public sealed class RoomPages : Component, IDragTarget, ILobbyPart
{
    const float GardenHeight = 224;
    const float m_roomSizeHeight = 753;
    /// <summary>A finger that moves less rests.</summary>
    const float LeastMove = 50;
    const float TurningMove = 0.3f * m_roomSizeHeight;
    const float FollowSeconds = 0.04f;
    /// <summary>Rooms farther away than this are asleep.</summary>
    const int Neighbours = 2;

    public SceneObject scrollViewBodyTr, m_topBgObj;
    public PositionTween m_roomTp;
    public Slider m_roomSlider;

    readonly List<RoomItem> m_roomItemList = [];
    int m_roomPage;
    float startHeight;
    float moved;
    bool dragged;
    /// <summary>The last room has just been built.</summary>
    bool hasNewRoom;

    int LastPage => m_roomItemList.Count - 1;

    /// <summary>The index of the room that the player saw last.</summary>
    public static int LastSeen => Preferences.GetInt(PageKey);

    static string PageKey => GlobalDataManager.UserData.KeyOf("RoomPage");

    static string CountKey => GlobalDataManager.UserData.KeyOf("RoomMaxCount");

    static Preferences Preferences => World.Current.Services.Preferences;

    /// <summary>Builds the house from the rooms of the lobby's reply.</summary>
    public void SetRoom()
    {
        foreach (var room in m_roomItemList)
            room.Object.Destroy();
        m_roomItemList.Clear();
        var template = World.Layouts.Load("room/RoomItem")!;
        foreach (var data in GlobalDataManager.roomList ?? [])
        {
            var room = template.Instantiate(scrollViewBodyTr).Get<RoomItem>()!;
            room.Object.Position = HeightOf(m_roomItemList.Count);
            room.Init(data, isEpisodeScene: true);
            m_roomItemList.Add(room);
        }
        var count = m_roomItemList.Count;
        m_topBgObj.Position = HeightOf(count);
        m_roomSlider.Object.Active = count > 1;
        m_roomSlider.Steps = LastPage;
        if (Preferences.GetInt(CountKey, count) < count)
        {
            m_roomPage = LastPage;
            hasNewRoom = true;
        }
        Preferences.SetInt(CountKey, count);
        scrollViewBodyTr.Position = new(0, -m_roomSizeHeight * m_roomPage);
        SetRoomPosition();
    }

    public void Opened()
    {
        // The player may have turned the page between two greetings.
        if (OnceOnly.Take(ref hasNewRoom) && m_roomPage == LastPage)
            m_roomItemList[LastPage].speech.Welcome();
    }

    /// <summary>Moves the house so that the present page shows.</summary>
    public void SetRoomPosition()
    {
        if (m_roomItemList.Count == 0)
            return;
        if (m_roomPage > LastPage)
            m_roomPage = 0;
        Preferences.SetInt(PageKey, m_roomPage);
        SetRoomTweenPos(scrollViewBodyTr.Position, new(0, -m_roomSizeHeight * m_roomPage));
        for (var i = 0; i <= LastPage; i++)
        {
            m_roomItemList[i].hold.ResetEditBtnClickTime();
            m_roomItemList[i].Object.Active = Math.Abs(i - m_roomPage) <= Neighbours;
            m_roomItemList[i].speech.ShowIn(i == m_roomPage);
        }
        if (LastPage > 0)
            m_roomSlider.Value = m_roomPage / (float)LastPage;
        EpisodeManager.Find<PanelUIBottom>()?.SetDecoIcon(m_roomPage);
    }

    public void OnValueChangeSlider()
    {
        if (m_roomSlider.Held)
            TurnTo((int)MathF.Round(m_roomSlider.Value * LastPage));
    }

    /// <summary>The room at an index of the list, or null.</summary>
    public RoomItem? GetRoom(int index) => m_roomItemList.ElementAtOrDefault(index);

    /// <summary>Whether a room is being held to open it.</summary>
    public bool IsRoomEditClick() => m_roomItemList.Exists(static room => room.IsBtnPress);

    public bool TakesDrag(Vector2 movement) => MathF.Abs(movement.Y) > MathF.Abs(movement.X);

    public void DragStarted()
    {
        dragged = true;
        moved = 0;
        startHeight = scrollViewBodyTr.Position.Y;
    }

    public void Dragged(Vector2 movement)
    {
        moved += movement.Y;
        if (!dragged || PopupManager.instance.openPopups.Count == 0)
            return;
        dragged = false;
        SetRoomPosition();
    }

    public void DragEnded()
    {
        if (!dragged)
            return;
        dragged = false;
        TurnTo(MathF.Abs(moved) > TurningMove ? m_roomPage - MathF.Sign(moved) : m_roomPage);
    }

    public void Wheel(float notches) => TurnTo(m_roomPage + MathF.Sign(notches));

    protected override void OnCreated() => m_roomPage = LastSeen;

    protected override void OnAnimate(float seconds)
    {
        if (!dragged || MathF.Abs(moved) <= LeastMove)
            return;
        foreach (var room in m_roomItemList)
            room.hold.ResetEditBtnPress();
        m_roomTp.Enabled = false;
        var to = Math.Clamp(startHeight + moved, -m_roomSizeHeight * LastPage, 0);
        scrollViewBodyTr.Position = Vector2.Lerp(scrollViewBodyTr.Position, new(0, to), 1 - MathF.Exp(-seconds / FollowSeconds));
    }

    void TurnTo(int page)
    {
        m_roomPage = Math.Clamp(page, 0, Math.Max(0, LastPage));
        SetRoomPosition();
    }

    void SetRoomTweenPos(Vector2 from, Vector2 to)
    {
        (m_roomTp.From, m_roomTp.To) = (from, to);
        m_roomTp.Restart();
    }

    static Vector2 HeightOf(int room) => new(0, GardenHeight + m_roomSizeHeight * room);
}
