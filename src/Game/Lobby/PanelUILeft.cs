using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The way to the quests of the episode, beside the start button.</summary>
public sealed class PanelUILeft : Component
{
    public ZNButton questBtn;
    public BadgeEvent obj_QuestNew;
    public SceneObject rewardEffect, parent;

    public void onQuestBtnClick() => PopupQuestList.sendEpisodeQuest(GlobalDataManager.UserData.focusEpisode + 1);

    public void Set_Badge(GoodsBadgeType type)
    {
        rewardEffect.Active = type == GoodsBadgeType.NEW;
        obj_QuestNew.Set_Badge(type);
    }
}
