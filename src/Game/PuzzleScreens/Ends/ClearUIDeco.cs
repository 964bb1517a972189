using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Shows the decorations of a room that the player can pay now, and leads there.</summary>
public sealed class ClearUIDeco : Component
{
    const float Step = 125, First = -198, Speed = 50;

    /// <summary>Here one has left the strip at the left, and comes in again at the right.</summary>
    const float LeftEnd = -2.5f * Step;
    const float MoveDelaySeconds = 1;

    /// <summary>So many stand side by side; more wander by.</summary>
    const int Standing = 3;

    public SceneObject m_decoPanelTr;
    public List<RoomBuyDecoItem> m_decoList;
    public ZNLabel m_roomGoLabel;

    readonly List<DBRoomDecoData> m_noHaveList = [];
    Action<int>? m_closeCallBack;
    int m_currentRoomId, m_itemIndex;
    bool m_isMove;

    /// <param name="go">Gets the room, once.</param>
    public void Init(Action<int> go)
    {
        m_closeCallBack = go;
        Object.Active = FindCandidates();
        if (!Object.Active)
            return;
        m_roomGoLabel.SetKey("DECO_BTN_GO", m_currentRoomId);
        var wanders = m_noHaveList.Count > Standing;
        var first = wanders ? First : -Step * (m_noHaveList.Count - 1) / 2;
        for (var i = 0; i < m_decoList.Count; i++)
        {
            m_decoList[i].Object.Active = wanders || i < m_noHaveList.Count;
            m_decoList[i].Object.Position = new(first + Step * i, 0);
            m_decoList[i].EnableBtn(false);
            if (m_decoList[i].Object.Active)
                ShowNext(m_decoList[i]);
        }
        if (wanders)
            Invoke(nameof(InvokeMove), MoveDelaySeconds);
    }

    public void InvokeMove() => m_isMove = true;

    public void Clicked_RoomGo() => OnceOnly.Take(ref m_closeCallBack)?.Invoke(m_currentRoomId);

    protected override void OnFrame()
    {
        if (!m_isMove)
            return;
        foreach (var item in m_decoList)
        {
            var place = item.Object.Position with { X = item.Object.Position.X - Speed * World.Time.Step };
            if (place.X < LeftEnd)
            {
                place.X += Step * m_decoList.Count;
                ShowNext(item);
            }
            item.Object.Position = place;
        }
    }

    void ShowNext(RoomBuyDecoItem item)
    {
        item.Init(m_noHaveList[m_itemIndex], isApplied: false, isOwn: false, isNew: false, select: null);
        m_itemIndex = (m_itemIndex + 1) % m_noHaveList.Count;
    }

    /// <summary>Looks through one of the player's rooms, any of them.</summary>
    bool FindCandidates()
    {
        m_noHaveList.Clear();
        m_itemIndex = 0;
        if (GlobalDataManager.roomList is not { Count: > 0 } rooms)
            return false;
        var room = rooms[World.LooksRandom.Next(rooms.Count)];
        m_currentRoomId = room.roomId;
        m_noHaveList.AddRange(RoomOffers.Affordable(room));
        return m_noHaveList.Count > 0;
    }
}
