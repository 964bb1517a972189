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

    void ILobbyPart.Received(ToC_lounge reply)
    {
        // An episode that the player hasn't reached has no quests yet.
        questBtn.Object.Active = GlobalDataManager.UserData.focusEpisode <= GlobalDataManager.UserData.userMaxEpisode;
        Set_Badge(reply.epQuestRwdCount > 0 ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
    }

    /// <summary>NEW while a reward waits.</summary>
    public void Set_Badge(GoodsBadgeType type)
    {
        rewardEffect.Active = type == GoodsBadgeType.NEW;
        obj_QuestNew.Set_Badge(type);
    }
}
