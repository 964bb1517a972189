using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the friend in the middle of a room says while it is bare, or while there are decorations that the player hasn't seen. In a new room a welcome comes first.</summary>
public sealed class RoomSpeech : Component
{
    const int Remarks = 4;
    const float RemarkSeconds = 8;
    const float FloatHeight = 4;
    const float AboveNobody = 127, AboveFriend = 2;
    /// <summary>Higher up are the bubbles of the lobby.</summary>
    const float Highest = 156;
    /// <summary>Further right it would reach the events' buttons.</summary>
    const float Rightmost = -28;

    public ZNLabel txt_Text;

    bool speaks, isBare;

    public void InitSpeech(RoomItem room, IReadOnlyList<DBRoomAreaData> areas)
    {
        var speaker = areas.FirstOrDefault(static row => row is { areatype: "CHAR", char_speech: 1 });
        if (speaker != null)
        {
            var above = room.GetDecoItem(int.Parse(speaker.areaid))!.FigureHeight is { } height ? height / 2 + AboveFriend : AboveNobody;
            Place(new(Math.Min(speaker.area_x, Rightmost), Math.Min(speaker.area_y + above, Highest)));
        }
        // Friends live in a new room from the first day on.
        var friends = areas.Where(static row => row.areatype == "CHAR").Select(static row => int.Parse(row.areaid)).ToList();
        isBare = speaker == null || room.m_roomData.areaList!.TrueForAll(area => area.decoCode == "" || friends.Contains(area.areaId));
        speaks = isBare || room.m_roomData.areaList!.Exists(area => NewDecorations.WaitFor(room.m_roomData.roomId, area.areaId));
        Object.Active = speaks;
        Say();
    }

    /// <summary>The player sees this room for the first time, and hears of it before anything else.</summary>
    public void Welcome()
    {
        // Until the next remark.
        Object.ShowAnew();
        txt_Text.SetKey("ROOM_SPEECH_NEW");
        this.Get<SpeaksInTurn>()!.SpeakNow();
    }

    /// <summary>Friends in other rooms are quiet: their bubbles would reach into this one.</summary>
    public void ShowIn(bool shownRoom) => Object.Active = speaks && shownRoom;

    protected override void OnShown() => StartRoutine(SpeakOn());

    IEnumerator<Wait> SpeakOn()
    {
        while (true)
        {
            yield return Wait.Seconds(RemarkSeconds);
            Say();
        }
    }

    void Say() => txt_Text.SetKey($"ROOM_SPEECH_0{(isBare ? 0 : World.LooksRandom.Next(Remarks) + 1)}");

    void Place(Vector2 at)
    {
        var floating = this.Get<PositionTween>()!;
        (floating.From, floating.To) = (at, at + new Vector2(0, FloatHeight));
        floating.Reset();
    }
}
