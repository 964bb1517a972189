using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The way to the quests of the episode, beside the start button.</summary>
public sealed class PanelUILeft : Component, ILobbyPart
{
    public ZNButton questBtn;
    public BadgeEvent obj_QuestNew;
    public SceneObject rewardEffect;

    public void onQuestBtnClick() => PopupQuestList.sendEpisodeQuest(GlobalDataManager.UserData.focusEpisode + 1);

    /// <summary>An episode that the player hasn't reached has no quests yet.</summary>
    void ILobbyPart.Received(ToC_lounge reply) =>
        questBtn.Object.Active = GlobalDataManager.UserData.focusEpisode <= GlobalDataManager.UserData.userMaxEpisode;

    public void Set_Badge(GoodsBadgeType type)
    {
        rewardEffect.Active = type == GoodsBadgeType.NEW;
        obj_QuestNew.Set_Badge(type);
    }
}
