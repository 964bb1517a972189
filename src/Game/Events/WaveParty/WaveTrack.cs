using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The friends of a wave party on their way, side by side. The next one who is still away tells when the wait is over.</summary>
public sealed class WaveTrack : Component
{
    const float First = 90, Distance = 180;

    /// <summary>How many are seen at once.</summary>
    const int Seen = 3;

    public ScrollView sv_Char;
    public SceneObject tb_Char;

    readonly List<WaveCharItem> rows = [];

    /// <summary>Runs when a friend has come whose time ran while the track was seen.</summary>
    public Action? Arrived { get; set; }

    public void Show(ToC_wavescene party, BundlePath skin)
    {
        GOHelper.destroyChildren(tb_Char);
        rows.Clear();
        var guests = WavePartyEvent.Guests(party.eventCode);
        var arrives = World.Time.UnixNow;
        for (var i = 0; i < guests.Count; i++)
        {
            var row = World.Layouts.Load("item/WaveCharItem")!.Instantiate(tb_Char).Get<WaveCharItem>()!;
            row.Object.Position = new(First + Distance * i, 0);
            arrives += party.openRmnTimes?.ElementAtOrDefault(i) ?? 0;
            var state = (WaveCharItemState)Math.Sign(party.waveOrder - (i + 1)) + 1;
            row.Init(guests[i], state, arrives, isLast: i == guests.Count - 1, party.eventCode, skin);
            rows.Add(row);
        }
        sv_Char.ResetPosition();
        if (guests.Count > Seen)
            sv_Char.Offset = new Vector2(sv_Char.Range.Least.X * Math.Clamp((party.waveOrder - 2f) / (guests.Count - Seen), 0, 1), 0);
        CharTimeCheck();
    }

    /// <summary>How long the friend of a wave is still away; null for one who is there.</summary>
    public string? GetTimeStr(int wave) => rows.ElementAtOrDefault(wave - 1) is { SecondsLeft: > 0 and var left }
        ? StringHelper.convertTimeToStrDHMS(MathHelper.convertToCustomTime(left))
        : null;

    /// <summary>Only the next friend's time runs; the one behind begins when that one is there.</summary>
    void CharTimeCheck() => rows.Find(static row => row.SecondsLeft > 0)?.CountDown(over: () =>
    {
        CharTimeCheck();
        Arrived?.Invoke();
    });
}
