using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A stage on the road of the stage list. A tap leads to its start popup.</summary>
public sealed class StageSelectItem : Component
{
    public SpriteView IMG_BG;
    public ZNLabel m_stageNumLabel;
    public SceneObject m_decoTicketObj;
    public List<SceneObject> m_starObj;

    int m_stageIndex;

    /// <param name="curStage">The index of the stage from which the player comes; it can't be chosen.</param>
    public void Init(StageListData stageData, int curStage)
    {
        m_stageIndex = stageData.stage - 1;
        m_stageNumLabel.SetLiteral($"{stageData.stage}");
        m_decoTicketObj.Active = !stageData.decoFlag;
        for (var i = 0; i < m_starObj.Count; i++)
            m_starObj[i].Active = i < stageData.star;
        var isCurrent = m_stageIndex == curStage;
        IMG_BG.SpriteName = isCurrent ? "img_stage_y" : "img_stage";
        this.Get<Button>()!.IsEnabled = !isCurrent;
    }

    public void Clicked_Stage()
    {
        var (stage, hasDecoration) = (m_stageIndex, m_decoTicketObj.Active);
        Message.Ask(() => GoTo(stage, hasDecoration), "CONFIRM_GO_STAGE", stage + 1);
    }

    /// <summary>The popup of the other stage closes, and what was to follow it follows the new one.</summary>
    static void GoTo(int stage, bool hasDecoration)
    {
        var popups = PopupManager.instance;
        popups.Close<PopupStageSelect>();
        var before = popups.FindOpenPopup<PopupGameStart>();
        var closed = before?.TakeCloseCallBack();
        before?.Clicked_Close();
        PopupGameStart.sendStagePopup(stage, closed: closed, isDecoFlag: hasDecoration);
    }
}
