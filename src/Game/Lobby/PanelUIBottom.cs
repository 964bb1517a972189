using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The bar at the lower edge of the lobby, with the button that starts the next stage.</summary>
public sealed class PanelUIBottom : Component
{
    public SceneObject obj_StageStart;
    public ZNLabel txt_Stage;

    public void SetStageStartBtn() => txt_Stage.Format("COM_STAGENUM", GlobalDataManager.UserData.userMaxStage + 1);

    public void Clicked_StageStart()
    {
        var stage = GlobalDataManager.UserData.userMaxStage;
        GlobalDataManager.UserData.focusEpisode = stage / UIManager.instance.maxStageInEpisode;
        World.State<QuestTargets>().OpenStage?.Invoke(stage, GlobalDataManager.UserData.focusEpisode);
    }
}
