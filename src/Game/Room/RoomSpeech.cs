using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the friend in the middle of a room says while it is bare, or while there are decorations that the player hasn't seen.</summary>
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
        // Friends live in a new room from the first day on.
        var friends = areas.Where(static row => row.areatype == "CHAR").Select(static row => int.Parse(row.areaid)).ToList();
        var isBare = speaker == null || room.m_roomData.areaList!.TrueForAll(area => area.decoCode == "" || friends.Contains(area.areaId));
        Object.Active = isBare || room.m_roomData.areaList!.Exists(area => NewDecorations.WaitFor(room.m_roomData.roomId, area.areaId));
        txt_Text.SetKey($"ROOM_SPEECH_0{(isBare ? 0 : World.LooksRandom.Next(Remarks) + 1)}");
    }

    void Place(Vector2 at)
    {
        var floating = this.Get<PositionTween>()!;
        (floating.From, floating.To) = (at, at + new Vector2(0, FloatHeight));
        floating.Reset();
    }
}
