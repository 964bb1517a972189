using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the friend in the middle of a room says while it is empty, or while there are decorations that the player hasn't seen.</summary>
public sealed class RoomSpeech : Component
{
    const int Remarks = 4;
    const float FloatHeight = 4;
    const float AboveNobody = -25, AboveFriend = -150;

    public ZNLabel txt_Text;

    public void InitSpeech(RoomItem room, IReadOnlyList<DBRoomAreaData> areas)
    {
        var speaker = areas.FirstOrDefault(static row => row is { areatype: "CHAR", char_speech: 1 });
        if (speaker != null)
            Place(new(speaker.area_x, room.GetDecoItem(int.Parse(speaker.areaid))!.FigureHeight is { } height ? height / 2 + AboveFriend : AboveNobody));
        var isEmpty = speaker == null || room.m_roomData.areaList!.TrueForAll(static area => area.decoCode == "");
        Object.Active = isEmpty || room.m_roomData.areaList!.Exists(area => NewDecorations.WaitFor(room.m_roomData.roomId, area.areaId));
        txt_Text.SetKey($"ROOM_SPEECH_0{(isEmpty ? 0 : World.LooksRandom.Next(Remarks) + 1)}");
    }

    void Place(Vector2 at)
    {
        var floating = this.Get<PositionTween>()!;
        (floating.From, floating.To) = (at, at + new Vector2(0, FloatHeight));
        floating.Reset();
    }
}
