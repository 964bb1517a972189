using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells that a quest of the team battle is done, and what it brought.</summary>
public sealed class PopupQuestCompletedUI : Popup, IBackKey
{
    public SceneObject obj_RewardBox, obj_Item, obj_Character;
    public SpriteView img_Item, img_Character;
    public ZNLabel txt_Desc, txt_RewardName;
    public List<ZNLabel> txt_RewardCount;

    Action? closeCallBack;

    /// <param name="questOrder">The place of the quest among those of the event, from "1".</param>
    public void Init(string eventCode, string questOrder, Action? closeCallBack)
    {
        this.closeCallBack = closeCallBack;
        var data = MasterData.instance;
        if (data.GetTeamBattleEvent(eventCode).GetValueOrDefault("TB_QUEST_CODE") is not { } quests
            || data.GetTeamBattleQuest(quests.tb_value).GetValueOrDefault(questOrder) is not { } quest)
        {
            Log.Warning($"The team battle '{eventCode}' has no quest '{questOrder}'");
            return;
        }
        if (quest.targetvalue > 0)
            txt_Desc.SetKey(quest.stringkey, quest.targetvalue);
        else
            txt_Desc.SetKey(quest.stringkey);
        var isCharacter = quest.rewardtype == "CHAR";
        obj_Character.Active = isCharacter;
        obj_Item.Active = !isCharacter;
        GOHelper.SetRewardIcon(isCharacter ? img_Character : img_Item, quest.rewardtype, quest.rewardcode);
        txt_RewardName.SetLiteral(GOHelper.GetRewardText(quest.rewardcode));
        foreach (var count in txt_RewardCount)
            count.SetLiteral(GOHelper.GetRewardCnt(quest.rewardtype, quest.rewardcode, quest.rewardcount));
        var width = img_Character.Size.X + txt_RewardName.PrintedArea.Width * txt_RewardName.Object.Scale.X;
        obj_RewardBox.Position = new(-width / 2, 0);
    }

    public void Clicked_Ok() => Close(closeCallBack);

    bool IBackKey.ClosesByBackKey() => true;

    void IBackKey.ClosedByBackKey() => closeCallBack?.Invoke();
}
