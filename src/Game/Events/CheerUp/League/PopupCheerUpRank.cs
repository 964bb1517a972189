using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The best hundred, and what each league wins at the end.</summary>
public sealed class PopupCheerUpRank : Popup
{
    public SceneObject m_top100Page, m_rewardPage;
    public Toggle m_top100Tab, m_rewardTab;
    public UITableView m_top100Table, m_rewardTable;
    public CheerUpRankItem m_myRank;

    string eventCode = "";
    CheerUpTopRank top = new();
    List<DBCheerUpLeagueGradeData> leagues = [];
    DBCheerUpLeagueGradeData? ownLeague;

    public void Init(string eventCode, CheerUpTopRank topRank, CheerUpRank myRank)
    {
        (this.eventCode, top) = (eventCode, topRank);
        myRank.rank = topRank.ranker?.Find(row => row.userId == myRank.userId)?.rank ?? myRank.rank;
        m_myRank.Init(eventCode, myRank, topRank);
        leagues = MasterData.instance.GetCheerUpLeagueGradeData(CheerUpEvent.League(eventCode));
        ownLeague = leagues.Of(myRank.rank, myRank.masterRank, myRank.score, topRank.masterUserCnt);
        // Newcomers have no league of their own.
        leagues = leagues.FindAll(league => league.group != leagues[^1].group);
        m_top100Table.SetCellCount(topRank.ranker?.Count ?? 0);
        m_rewardTable.SetCellCount(leagues.Count);
        Clicked_Top100();
    }

    public void Clicked_Top100()
    {
        ShowPage(isTop100: true);
        m_top100Table.SetFocusCellItemIndex(0);
    }

    /// <summary>Begins where the player's league is.</summary>
    public void Clicked_Reward()
    {
        ShowPage(isTop100: false);
        m_rewardTable.SetFocusCellItemIndex(Math.Max(0, leagues.IndexOf(ownLeague!)));
    }

    public void ShowRank(int index, SceneObject cell) => cell.Get<CheerUpRankItem>()!.Init(eventCode, top.ranker![index], top);

    public void ShowReward(int index, SceneObject cell) => cell.Get<CheerUpRewardItem>()!.Init(leagues[index], isMyRank: leagues[index] == ownLeague);

    void ShowPage(bool isTop100)
    {
        m_top100Page.Active = m_top100Tab.IsOn = isTop100;
        m_rewardPage.Active = m_rewardTab.IsOn = !isTop100;
    }
}
