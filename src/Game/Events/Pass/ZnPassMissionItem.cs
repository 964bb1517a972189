using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A mission of the pass, with the way to where it can be done.</summary>
public sealed class ZnPassMissionItem : Component
{
    public ZNLabel m_missionLabel, m_rewardCountLabel;
    public SpriteView m_rewardSprite;
    public SceneObject m_checkObj, m_completeObj, m_goBtnObj, m_premiumBonusObj;

    string m_missionCode = "";

    public void Init(ZnPassMission mission, DBZnPassMissionData row)
    {
        m_missionCode = row.missioncode;
        var text = MasterData.instance.getString(row.missioncode) ?? "";
        if (row.missionvalue > 0)
            text = StringHelper.Format(text, row.missionvalue);
        m_missionLabel.SetLiteral($"{text}\n{(mission.isComplete ? mission.maxValue : mission.curValue)}/{mission.maxValue}");
        var (type, code, count) = PassRecord.IsPremium
            ? (row.premium_mission_rw_type, row.premium_mission_rw_code, row.premium_mission_rw_count)
            : (row.free_mission_rw_type, row.free_mission_rw_code, row.free_mission_rw_count);
        GOHelper.SetRewardIcon(m_rewardSprite, type, code);
        m_rewardCountLabel.SetLiteral($"x{count}");
        m_checkObj.Active = m_completeObj.Active = mission.isComplete;
        m_goBtnObj.Active = !mission.isComplete;
        m_premiumBonusObj.Active = PassRecord.IsPremium && mission.missionType == "daily";
        GOHelper.SetRewardIcon(m_premiumBonusObj.Find("IMG_Item")!.Get<SpriteView>()!, row.premium_mission_rw_type, row.premium_mission_rw_code);
        m_premiumBonusObj.Find("TXT_Count")!.Get<ZNLabel>()!.SetLiteral($"+{row.premium_mission_rw_count - row.free_mission_rw_count}");
    }

    public void Clicked_Go()
    {
        if (MasterData.instance.GetMissionData(m_missionCode) is not { } mission)
            return;
        PopupManager.instance.closeAllPopup();
        GOHelper.QuestGo(m_missionCode, mission.gotype);
    }
}
