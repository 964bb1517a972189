using System.Numerics;

namespace Zuno.Engine;

/// <summary>Taps that follow each other at one place go on meaning what lay there first, until the player pauses.
/// So nobody buys or starts what has just come up below an impatient finger.</summary>
sealed class TapRow(GameTime time)
{
    /// <summary>Whoever waits so long has seen what the last tap brought.</summary>
    const double PauseSeconds = 0.5;

    /// <summary>The same for a button that has come up right below the finger, and may do more than close what it stands on.</summary>
    const double LongPauseSeconds = 0.7;

    /// <summary>Before that nobody has seen what has just come.</summary>
    const double SeenSeconds = 0.3;

    /// <summary>The same for what nobody waited for.</summary>
    const double UnaskedSeconds = 0.8;

    const float FingerSize = 30;

    HitArea? meant;
    bool beganOnControl;
    bool wasUsable;
    Vector2 place;
    double pressedAt = double.NegativeInfinity;
    double takenAt = double.NegativeInfinity;
    double endedAt = double.NegativeInfinity;

    /// <summary>The last press belongs to taps on a control that has gone, and isn't meant for the picture below.</summary>
    public bool IsLeftOver { get; set; }

    double Pause => time.RealNow - endedAt;

    bool IsOver => Pause >= PauseSeconds;

    /// <summary>Whether a press here and now is meant for this control. What isn't a button, such as a slider or a friend, costs nothing.</summary>
    public bool Means(HitArea control, Vector2 at)
    {
        if (control is not Button button)
            return true;
        if (time.RealNow - button.ShownAt < (button.ComesUnasked ? UnaskedSeconds : SeenSeconds))
            return false;
        var isNew = button.ShownAt > pressedAt;
        // Whoever draws on the board doesn't look for buttons, wherever they come up.
        if (!IsNear(at))
            return IsOver || !isNew || button.LeadsOn || IsControl(meant);
        if (Pause >= (isNew && !button.Closes ? LongPauseSeconds : PauseSeconds) || button == meant && !isNew)
            return true;
        return button.LeadsOn && time.RealNow - takenAt >= SeenSeconds;
    }

    /// <returns>The area that gets the press, if any.</returns>
    public HitArea? Press(HitArea? hit, Vector2 at)
    {
        var taken = hit != null && Means(hit, at) ? hit : null;
        if (IsOver || !IsNear(at))
        {
            // Whoever comes from another control aims at this one, even if the first press was too early for it.
            meant = !IsOver && IsControl(meant) ? hit : taken;
            beganOnControl = IsControl(hit);
        }
        else if (taken != meant)
        {
            meant = taken is Button { LeadsOn: true } ? taken : null;
        }
        IsLeftOver = beganOnControl && !IsControl(hit);
        // What was too new for a tap stays so for the next ones of its row.
        if (taken != null || !IsNear(at))
            pressedAt = time.RealNow;
        endedAt = time.RealNow;
        if (IsControl(taken))
            takenAt = time.RealNow;
        place = at;
        wasUsable = taken is Button { IsEnabled: true };
        return taken;
    }

    /// <summary>One that has come anew or turned usable while it was held asks something else.</summary>
    public bool IsSame(HitArea held) => held is not Button button || wasUsable && button.ShownAt <= pressedAt;

    /// <param name="isDrag">It wasn't a tap.</param>
    public void Release(bool isDrag) => endedAt = isDrag ? double.NegativeInfinity : time.RealNow;

    /// <summary>What the last tap asked for is on its way: those that follow don't ask again.</summary>
    public void End() => meant = null;

    bool IsNear(Vector2 at) => Vector2.Distance(at, place) < FingerSize;

    static bool IsControl(HitArea? area) => area is Button or { HasHandlers: true };
}
