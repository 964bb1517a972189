using Zuno.Engine;

namespace Zuno.Game;

public enum WaveCharItemState { LOCK = 0, CURSOR = 1, COMPLETE = 2 }

/// <summary>A friend of the wave party: a shadow until the wave is finished.</summary>
public sealed class WaveCharItem : Component
{
    static readonly Color shadow = Color.Parse("#2E1647"), laterName = Color.Parse("#C4C4C4");

    public SceneObject obj_Now, obj_Lock, obj_TimeBubble;
    public SpriteView img_Round, img_Char, img_Complete, img_Arrow;
    public StarLevel stars, starShadows;
    public ZNLabel txt_Name, txt_Time;

    WaveCharItemState state;
    long arrives;
    Routine? counting;

    /// <summary>Until the friend is there.</summary>
    public long SecondsLeft => Math.Max(0, arrives - World.Time.UnixNow);

    /// <param name="arrives">Unix time.</param>
    /// <param name="isLast">No arrow leads on from it.</param>
    public void Init(string charCode, WaveCharItemState state, long arrives, bool isLast, string eventCode, BundlePath skin)
    {
        (this.state, this.arrives) = (state, arrives);
        skin.Dress(img_Round, "bg_round");
        skin.Dress(img_Arrow, "arrow");
        skin.Dress(img_Complete, "complete");
        img_Arrow.Object.Active = !isLast;
        if (MasterData.instance.GetCharInfoData(charCode) is { } row)
        {
            GOHelper.SetCharacterIcon(img_Char, row.tier, charCode);
            stars.SetStarLevel(row.tier);
            starShadows.SetStarLevel(row.tier);
            txt_Name.SetKey("COM_" + row.chartype);
        }
        txt_Name.Fill = state == WaveCharItemState.CURSOR ? WavePartyEvent.ColorOf(eventCode, "WE_TEXTCOLOR_MID") : laterName;
        txt_Name.Outline = WavePartyEvent.ColorOf(eventCode, "WE_TEXTCOLOR_MID_CHAR_STROKE", state == WaveCharItemState.LOCK ? "#2E4148" : "#1A3A5E");
        ShowState();
        txt_Time.SetKey("WE_LOCK_SOON");
    }

    /// <param name="over">Runs when the friend is there.</param>
    public void CountDown(Action over) => this.Restart(ref counting, Countdown.timeCheckForFormat(World.Time.UnixNow, SecondsLeft, txt_Time, "WE_LOCK_TIME", () =>
    {
        ShowState();
        over();
    }));

    void ShowState()
    {
        var (isLater, isDone, isAway) = (state == WaveCharItemState.LOCK, state == WaveCharItemState.COMPLETE, SecondsLeft > 0);
        obj_Now.Active = state == WaveCharItemState.CURSOR;
        stars.Object.Active = !isLater;
        starShadows.Object.Active = isLater;
        txt_Name.Object.Active = !isDone;
        img_Complete.Object.Active = isDone;
        img_Char.Color = isDone ? Color.White : shadow;
        obj_TimeBubble.Active = isAway;
        obj_Lock.Active = isLater || isAway;
    }
}
