using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The missions that fill the pass: today's, and for premium players those of the whole season.</summary>
public sealed class PopupZnPassMission : Popup
{
    const string Daily = "daily", Special = "special";

    public SceneObject m_specialMissionObj, m_noPremiumObj;
    public UITableView m_dailyTableView, m_specialTableView;
    public List<ZNLabel> m_titleLabel;
    public ZNLabel m_dailyTimeLabel, m_specialCountLabel;

    List<ZnPassMission> m_dailyTargetList = [], m_specialTargetList = [];

    /// <param name="resetSeconds">Until the missions of the next day.</param>
    public void Init(List<ZnPassMission> missions, long resetSeconds)
    {
        if (PassRecord.Season == null)
            return;
        InitDailyList(missions);
        if (resetSeconds > 0)
            m_dailyTimeLabel.CountDown(resetSeconds, over: LoadNewDay);
        var isPremium = PassRecord.IsPremium;
        m_titleLabel.ForEach(label => label.SetKey(isPremium ? "ZNPASS_MISSION_PREMIUM" : "ZNPASS_MISSION_FREE"));
        m_specialMissionObj.Active = m_specialCountLabel.Object.Active = isPremium;
        m_noPremiumObj.Active = !isPremium;
        if (isPremium)
            InitSpecialList(missions);
    }

    public void UpdateCellForDailyItem(int index, SceneObject cell) => Fill(cell, m_dailyTargetList[index]);

    public void UpdateCellForSpecialItem(int index, SceneObject cell) => Fill(cell, m_specialTargetList[index]);

    public void Clicked_ZnPassPremium() => PopupManager.instance.Open<PopupZnPassBuyPremium>().Init();

    void InitDailyList(List<ZnPassMission> missions)
    {
        m_dailyTargetList = Sorted(missions, Daily);
        m_dailyTableView.SetCellCount(m_dailyTargetList.Count);
        m_dailyTableView.SetFocusCellItemIndex(0);
    }

    void InitSpecialList(List<ZnPassMission> missions)
    {
        m_specialTargetList = Sorted(missions, Special);
        m_specialTableView.SetCellCount(m_specialTargetList.Count);
        m_specialTableView.SetFocusCellItemIndex(0);
        m_specialCountLabel.SetLiteral($"{m_specialTargetList.Count(static mission => mission.isComplete)}/{m_specialTargetList.Count}");
    }

    /// <summary>What is still to do comes first.</summary>
    static List<ZnPassMission> Sorted(List<ZnPassMission> missions, string type) =>
        [.. missions.Where(mission => mission.missionType == type).OrderBy(static mission => mission.isComplete)];

    static void Fill(SceneObject cell, ZnPassMission mission)
    {
        var rows = MasterData.instance.GetZnPassMissionData(mission.missionType, PassRecord.Season!.mission_group);
        if (rows?.GetValueOrDefault(mission.missionCode) is { } row)
            cell.Get<ZnPassMissionItem>()!.Init(mission, row);
    }

    void LoadNewDay() => this.Ask<ToC_znpassscene>(new ToS_znpassscene(), reply =>
    {
        PassRecord.Take(reply);
        if (Object.Active)
            Init(reply.missionList ?? [], reply.dailyMissionTime);
    });
}
