using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A stage with its prize: cleared, next, or still to come.</summary>
public sealed class StageClearEventItem : Component
{
    public SceneObject obj_GoGround, obj_StageClear, obj_StageOpen, obj_Go, obj_Clear, obj_Disable;
    public List<ZNLabel> txt_ClearStage, txt_OpenStage;
    public SpriteView img_Character, img_Item;
    public ZNLabel txt_HeartTime, txt_Count;

    int stage;
    Action? go;

    static UserData User => GlobalDataManager.UserData;

    /// <param name="go">Closes the list, when the way to the stage opens.</param>
    public void SetData(EventStageClearData data, bool isCurrent, Action go)
    {
        stage = data.stage;
        this.go = go;
        var reward = new EventReward { rewardType = data.rewardType, rewardCode = data.rewardCode };
        RewardPicture.Show(reward, img_Item, img_Character);
        txt_HeartTime.Object.Active = data.rewardType is "HEART_FREE" or "HEART_FREE_APPLY";
        txt_HeartTime.SetLiteral(GOHelper.GetHeartFreeTime(data.rewardCode));
        txt_Count.SetLiteral($"x {data.rewardCount}");
        foreach (var number in txt_ClearStage.Concat(txt_OpenStage))
            number.SetLiteral($"{stage}");
        var isCleared = data.clearFlag == 1;
        obj_Go.Active = obj_GoGround.Active = isCurrent;
        obj_Clear.Active = obj_StageClear.Active = isCleared;
        obj_StageOpen.Active = !isCleared;
        obj_Disable.Active = !isCleared && !isCurrent;
    }

    public void Clicked_Go()
    {
        var wanted = stage - 1;
        var target = Math.Min(wanted, User.userMaxStage);
        go?.Invoke();
        if (target < wanted)
            Message.Ask(static () => PopupGameStart.sendStagePopup(), "EVENT_SC_STAGE", User.userMaxStage + 1);
        else
            PopupGameStart.sendStagePopup(target);
    }
}
