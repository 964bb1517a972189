using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The pass of a season: its level and points, and the way of rewards, free ones and those of premium players.</summary>
public sealed class PopupZnPass : Popup
{
    const float OpeningSeconds = 0.05f;

    public SceneObject obj_Seasons, m_specialRewardObj, m_freeBtnsObj, m_premiumBtnsObj;
    public List<ZNLabel> m_titleLabel;
    public ZNLabel m_timerLabel, m_pointCountLabel, m_levelLabel;
    public ProgressBar m_gaugeSlider;
    public UITableView m_tableView;
    public Slider m_scrollBar;

    List<DBZnPassLevelData> levels = [];
    List<ZnPassLevelReward> m_levelRewardList = [];
    List<ZnPassMission> m_missionList = [];
    long dailyMissionsEnd;
    int m_specialRewardIndex;
    bool m_isEndInitCor;
    Action<bool>? closed;

    static ZnPassEvent Pass => PassRecord.Now!;

    /// <summary>Opens it, or shows the present state in the open one. That closes when there is no answer: it might offer again what was just bought.</summary>
    public static void Ask() => Send<ToC_znpassscene>(new ToS_znpassscene(), static reply => PopupManager.instance.Open<PopupZnPass>().Init(reply),
        onFailure: static () => PopupManager.instance.FindOpenPopup<PopupZnPass>()?.Close());

    /// <param name="closed">Runs when it has closed.</param>
    public void Init(ToC_znpassscene reply, Action<bool>? closed = null)
    {
        this.closed ??= closed;
        PassRecord.Take(reply);
        (m_levelRewardList, m_missionList) = (reply.levelRewardList ?? [], reply.missionList ?? []);
        dailyMissionsEnd = reply.packetTime + reply.dailyMissionTime;
        m_specialRewardObj.Active = m_isEndInitCor = false;
        m_specialRewardIndex = 0;
        if (PassRecord.Season is not { } season)
            return;
        levels = [.. PassRecord.Levels.Values];
        foreach (var scene in obj_Seasons.Children)
            scene.Active = scene.Name == season.znpass_atlas;
        m_freeBtnsObj.Active = !PassRecord.IsPremium;
        m_premiumBtnsObj.Active = PassRecord.IsPremium;
        m_titleLabel.ForEach(label => label.SetKey(season.znpassname));
        m_timerLabel.CountDown(reply.znpassRemainTime, over: () => EventEnd.Leave(this));
        m_gaugeSlider.Value = PassRecord.Show(Pass.znpassLevel, Pass.znpassPoint, m_levelLabel, m_pointCountLabel);
        m_tableView.SetCellCount(levels.Count + 1);
        m_tableView.m_scrollView.Bar = m_scrollBar;
        StartRoutine(GoToPresentLevel(Math.Min(Pass.znpassLevel - 1, season.max_lv)));
    }

    /// <summary>The first row shows what premium brings, the others are the levels.</summary>
    public void UpdateCellForItem(int index, SceneObject cell)
    {
        var row = cell.Get<ZnPassRewardItem>()!;
        if (index == 0)
            row.InitFirst(PassRecord.IsPremium);
        else if (index <= levels.Count)
            row.Init(Pass.znpassLevel, levels[index - 1], m_levelRewardList.Find(taken => taken.level == levels[index - 1].lv), Taken);
    }

    public void OnValueChange()
    {
        if (m_isEndInitCor)
            ShowSpecialReward((int)MathF.Ceiling(m_scrollBar.Value * levels.Count));
    }

    public void Clicked_Premium() => PopupManager.instance.Open<PopupZnPassBuyPremium>().Init();

    /// <summary>Midnight may have brought new missions since the pass was opened.</summary>
    public void Clicked_GetPoint()
    {
        if (World.Time.UnixNow < dailyMissionsEnd)
            ShowMissions();
        else
            this.Ask<ToC_znpassscene>(new ToS_znpassscene(), reply =>
            {
                Init(reply);
                ShowMissions();
            });
    }

    public void Clicked_BuyPoint()
    {
        if (Pass.znpassLevel <= PassRecord.Season?.max_lv)
            PopupManager.instance.Open<PopupZnPassBuyPoint>().Init();
        else
            Message.Tell("ALERT_ZNPASS_ZNPOINT_LOCK");
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke(false);

    void ShowMissions() => PopupManager.instance.Open<PopupZnPassMission>().Init(m_missionList, dailyMissionsEnd - World.Time.UnixNow);

    IEnumerator<Wait> GoToPresentLevel(int row)
    {
        yield return Wait.Seconds(OpeningSeconds);
        m_tableView.SetFocusCellItemIndex(row, animate: false);
        m_isEndInitCor = true;
        ShowSpecialReward(row);
    }

    /// <summary>The other side of the level keeps its mark.</summary>
    void Taken(int level, bool isPremium)
    {
        var taken = m_levelRewardList.Find(row => row.level == level);
        if (taken == null)
            m_levelRewardList.Add(taken = new() { level = level });
        if (isPremium)
            taken.premiumReward = 1;
        else
            taken.freeReward = 1;
        PassRecord.CountGifts(m_levelRewardList);
        m_specialRewardIndex = 0;
        ShowSpecialReward(level);
    }

    /// <summary>The friend of the season tells of the next great reward, as long as it wasn't taken.</summary>
    void ShowSpecialReward(int level)
    {
        var next = levels.Find(row => row.lv >= level && row.show_up == 1);
        var shown = next?.lv ?? level;
        if (shown == m_specialRewardIndex)
            return;
        m_specialRewardIndex = shown;
        m_specialRewardObj.Active = next != null && m_levelRewardList.Find(row => row.level == next.lv) is not { premiumReward: 1 };
        if (!m_specialRewardObj.Active)
            return;
        m_specialRewardObj.Find("OBJ_Speech/TXT_Text")!.Get<ZNLabel>()!.SetKey("ZNPASS_LV_RWD", next!.lv, GOHelper.GetRewardText(next.premium_rw_type, next.premium_rw_code));
        GOHelper.SetRewardIcon(m_specialRewardObj.Find("OBJ_Item/IMG_Icon")!.Get<SpriteView>()!, next.premium_rw_type, next.premium_rw_code);
    }
}
