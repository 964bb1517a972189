using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The stages that have a prize while the event runs, with the way to the next one.</summary>
public sealed class PopupEventStageClearList : Popup
{
    public ZNLabel txt_Timer;
    public UITableView tb_Stages;
    public SceneObject obj_Shadow;
    public FigureView host;

    static List<EventStageClearData> Stages => UIManager.instance.list_EventStageClearData;

    /// <summary>The first that isn't cleared; -1 when all are.</summary>
    static int Next => Stages.FindIndex(static stage => stage.clearFlag != 1);

    public void Init(EventInfoData? running)
    {
        SoundManager.instance.PlaySound("popup_basic");
        if (running == null)
            return;
        txt_Timer.CountDown(Remaining.Of(running.rmnTime, running.updTime));
        tb_Stages.SetCellCount(Stages.Count);
        tb_Stages.SetFocusCellItemIndex(Math.Max(0, Next), isHarfView: true);
        obj_Shadow.Active = Stages.Count > 0;
    }

    public void OnUpdateTable(int index, SceneObject cell) =>
        cell.Get<StageClearEventItem>()!.SetData(Stages[index], isCurrent: index == Next, go: Clicked_Close);
}
