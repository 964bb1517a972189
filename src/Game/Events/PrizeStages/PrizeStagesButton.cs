using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How many of the prize stages are cleared.</summary>
public sealed class PrizeStagesButton : Component, ISpecialEventButton
{
    public ZNLabel stageClearTimeTxt;

    Routine? corShowStageClearEvent;

    /// <summary>The running event, or the one that is over.</summary>
    static EventInfoData? Event => UIManager.instance.list_Event.Values.Where(static row => row.eventType == "EV_STAGE_CLEAR").MaxBy(static row => row.rmnTime);

    public void Show(ToC_lounge reply)
    {
        var stages = UIManager.instance.list_EventStageClearData;
        var left = Event is { } row ? Remaining.Of(row.rmnTime, row.updTime) : 0;
        corShowStageClearEvent?.Stop();
        Object.Active = stages.Count > 0 && left >= 1;
        if (!Object.Active)
            return;
        var cleared = stages.Count(static stage => stage.clearFlag == 1);
        if (cleared == stages.Count)
            stageClearTimeTxt.SetKey("TODAYS_ZN_COMPLETE");
        else
            stageClearTimeTxt.SetLiteral($"{cleared}/{stages.Count}");
        this.Restart(ref corShowStageClearEvent, GOHelper.CorTimerForClose(Event!.rmnTime, Event.updTime, () => EventColumn.Remove(this)));
    }

    public void onStageClearEventBtn() => PopupManager.instance.Open<PopupEventStageClearList>().Init(Event);
}
