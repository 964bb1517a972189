using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The button of an event: its state in a word, a bell in the last hour, a mark for news. It changes or goes when the event ends.</summary>
public sealed class EventButton : Component
{
    GameEvent row = null!;
    Routine? end, removal;

    EventSign Sign => row.Sign!;

    EndBell? Bell => Object.GetBelow<EndBell>();

    ZNLabel? Text => (Object.Find("Title/txt") ?? Object.Find("Time/txt"))?.Get<ZNLabel>();

    public void Show(GameEvent shown)
    {
        row = shown;
        end?.Stop();
        removal?.Stop();
        if (row.Enter == null || row.Record.Running is not Timed record)
        {
            Object.Active = false;
            return;
        }
        var left = record.SecondsLeft;
        var untilRemoval = left + Sign.Afterwards?.Invoke();
        Object.Active = left > 0 || Sign.EndText != null && untilRemoval is null or > 0;
        if (!Object.Active)
            return;
        if (left > 0)
            ShowRunning(left);
        else
            ShowEnded();
        if (Sign.Icon?.Invoke() is { } icon && Object.Find("Event_ing/IMG_Icon")?.Get<SpriteView>() is { } picture)
            icon.Atlas.Dress(picture, icon.Sprite);
        Sign.Finish?.Invoke(Object);
        if (left > 0)
            this.Restart(ref end, Countdown.timeCheck(World.Time.UnixNow, left, null, ShowEnd));
        if (untilRemoval != null)
            this.Restart(ref removal, Countdown.timeCheck(World.Time.UnixNow, untilRemoval.Value, null, () => EventColumn.Remove(this)));
    }

    /// <summary>Shows whether something new waits, as the record tells it now.</summary>
    public void Mark() => Mark(row.Record.Running is Timed { SecondsLeft: > 0 } && !Sign.IsComplete() && Sign.HasNews());

    void Mark(bool hasNews)
    {
        if (Object.Find("OBJ_EventBadge") is not { } mark)
            return;
        if (mark.Get<BadgeEvent>() is { } badge)
            badge.Set_Badge(hasNews ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
        else
            mark.Active = hasNews;
    }

    void ShowRunning(long left)
    {
        var isComplete = Sign.IsComplete();
        if (isComplete)
            Text?.SetKey("COM_COMPLETE");
        else if (Text is { } text)
            Sign.Text().Show(text);
        Mark();
        Bell?.Show(isComplete ? 0 : left);
    }

    void ShowEnded()
    {
        Text?.SetKey(Sign.EndText!);
        Mark(false);
        Bell?.Show(0);
    }

    void ShowEnd()
    {
        if (Sign.EndText == null)
            EventColumn.Remove(this);
        else
            ShowEnded();
    }
}
