using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>All stages that the player has reached, on a winding road. They can be played again for stars and decorations.</summary>
public sealed class PopupStageSelect : Popup
{
    const string DescendingKey = "StageSelectDescending";

    /// <summary>With fewer, the meadow has room for a friend.</summary>
    const int FullLines = 4;

    public Toggle m_checkAll, m_checkDeco, m_checkStar;
    public SpriteView img_Order;
    public UITableView m_stageLines;
    public SceneObject obj_Friend;

    List<StageListData> m_resStageDataList = [], m_stageDataList = [];
    StageSortingCheckType m_sortingType;
    int m_curStage = -1;
    bool m_isDescending;

    public enum StageSortingCheckType { NONE = 0, ALL, DECO, STAR }

    int LineCount => (m_stageDataList.Count + StageSelectLineItem.Places - 1) / StageSelectLineItem.Places;

    public static void Ask() => Send<ToC_stagelist>(new ToS_stagelist(),
        static reply => PopupManager.instance.Open<PopupStageSelect>().Init(reply, GlobalDataManager.UserData.userCurStage));

    /// <param name="curStage">The index of the stage from which the player comes; -1 for none.</param>
    public void Init(ToC_stagelist resData, int curStage)
    {
        m_resStageDataList = resData.stageList ?? [];
        // The newest stage has nothing to repeat before it is cleared.
        if (!resData.isClearMaxStage && m_resStageDataList.Count > 0)
            m_resStageDataList.RemoveAt(m_resStageDataList.Count - 1);
        m_curStage = curStage;
        m_isDescending = World.Services.Preferences.GetInt(DescendingKey, 1) == 1;
        SetCheck(StageSortingCheckType.DECO, isForced: true);
    }

    public void Clicked_Check(StageSortingCheckType type) => SetCheck(type, isForced: false);

    public void Clicked_Descending()
    {
        m_isDescending = !m_isDescending;
        World.Services.Preferences.SetInt(DescendingKey, m_isDescending ? 1 : 0);
        SetCheck(m_sortingType, isForced: true);
    }

    public void ShowLine(int index, SceneObject cell) =>
        cell.Get<StageSelectLineItem>()!.Init(index, StagesOf(index), isDirLeft: (LineCount - index) % 2 == 0, m_curStage);

    void SetCheck(StageSortingCheckType type, bool isForced)
    {
        var isNew = type != m_sortingType || isForced;
        m_sortingType = type;
        m_checkAll.IsOn = type == StageSortingCheckType.ALL;
        m_checkDeco.IsOn = type == StageSortingCheckType.DECO;
        m_checkStar.IsOn = type == StageSortingCheckType.STAR;
        img_Order.Mirrored = !m_isDescending;
        if (!isNew)
            return;
        var stages = m_resStageDataList.Where(stage => type switch
        {
            StageSortingCheckType.DECO => !stage.decoFlag,
            StageSortingCheckType.STAR => stage.star < PopupGameStart.MostStars,
            _ => true,
        });
        m_stageDataList = [.. m_isDescending ? stages.OrderByDescending(static stage => stage.stage) : stages.OrderBy(static stage => stage.stage)];
        m_stageLines.SetCellCount(LineCount);
        obj_Friend.Active = LineCount < FullLines;
        m_stageLines.m_scrollView.ResetPosition();
    }

    /// <summary>Every line but the first one is full. The road runs against the order of the list, so that each line leads on to the one above.</summary>
    List<StageListData> StagesOf(int line)
    {
        var missing = LineCount * StageSelectLineItem.Places - m_stageDataList.Count;
        var start = Math.Max(0, line * StageSelectLineItem.Places - missing);
        var end = (line + 1) * StageSelectLineItem.Places - missing;
        var stages = m_stageDataList[start..end];
        stages.Reverse();
        return stages;
    }
}
