using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The season of the challenge: who leads, and what the places win.</summary>
public sealed class PopupZnChallengeRank : Popup
{
    const int CountingSeconds = 60;

    public SceneObject m_rankingObj, m_rewardObj;
    public Toggle m_top100Tab, m_rewardTab;
    public UITableView tb_Rank, tb_Reward;
    public ZnChallengeRankItem m_myRankItem;
    public ZNLabel m_seasonLabel;

    ZNCTopRank m_topRank = new();
    Routine? m_seasonTimerCor, lastMinute;

    public void Init(ZNCTopRank topRank, ZNCRank myRank)
    {
        m_topRank = topRank;
        myRank.rank = topRank.ranker?.Find(row => row.userId == myRank.userId)?.rank ?? myRank.rank;
        m_myRankItem.Init(myRank);
        tb_Rank.SetCellCount(topRank.ranker?.Count ?? 0);
        tb_Reward.SetCellCount(MasterData.instance.znChallengeRankReward.Count);
        Clicked_Top100();
        ShowSeason(BrandChallengeEvent.Record.Now!);
    }

    public void Clicked_Top100()
    {
        ShowPage(isTop100: true);
        tb_Rank.SetFocusCellItemIndex(0);
    }

    public void Clicked_Reward()
    {
        ShowPage(isTop100: false);
        tb_Reward.SetFocusCellItemIndex(0);
    }

    public void UpdateCellRank(int index, SceneObject cell) => cell.Get<ZnChallengeRankItem>()!.Init(m_topRank.ranker![index]);

    public void UpdateCellReward(int index, SceneObject cell) => cell.Get<ZnChallengeRewardItem>()!.Init(MasterData.instance.znChallengeRankReward[index]);

    void ShowPage(bool isTop100)
    {
        m_rankingObj.Active = m_top100Tab.IsOn = isTop100;
        m_rewardObj.Active = m_rewardTab.IsOn = !isTop100;
    }

    /// <summary>Counts down to the end. In the last minute the points are being counted.</summary>
    void ShowSeason(ZnChallengeEvent season)
    {
        this.Restart(ref m_seasonTimerCor, Countdown.timeCheckForFormat(season.packetTime, season.seasonRemainTime, m_seasonLabel, "CH_TXT_RANK_DESC_01"));
        this.Restart(ref lastMinute, Countdown.timeCheck(season.packetTime, season.seasonRemainTime - CountingSeconds, null, () =>
        {
            m_seasonLabel.SetKey("CH_TXT_RANK_DESC_02");
            this.Restart(ref m_seasonTimerCor, Countdown.timeCheck(season.packetTime, season.seasonRemainTime, null, () => m_seasonLabel.SetLiteral("")));
        }));
    }
}
