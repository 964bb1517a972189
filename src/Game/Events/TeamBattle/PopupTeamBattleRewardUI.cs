using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What a team battle brings: to both teams, for the place among all players, and for the place in the team.</summary>
public sealed class PopupTeamBattleRewardUI : Popup
{
    const int Podium = 3;

    static readonly Color chosen = Color.Parse("#FCDB3D"), other = Color.Parse("#96B5D6");

    public SpriteView m_teamWinItemSprite, m_teamWinCharSprite, m_teamLoseItemSprite, m_teamLoseCharSprite;
    public ZNLabel m_teamWinRewardCountLabel, m_teamLoseRewardCountLabel;
    public SceneObject m_top3Item;
    public UITableView m_allList, m_teamList;
    public List<SceneObject> m_tabObjects, m_teamParent;
    public List<SpriteView> m_tabSprites;
    public List<ZNLabel> m_tabLabels;

    List<TeamBattleRankRewardData> all = [];
    List<TeamBattleTeamRankRewardData> team = [];

    public enum RewardTabType { ALL = 0, TEAM = 1 }

    public void Init(string eventCode)
    {
        var data = MasterData.instance;
        var rows = data.GetTeamBattleEvent(eventCode);
        ShowTeam(rows["WIN_TEAM_REWARD"], m_teamWinItemSprite, m_teamWinCharSprite, m_teamWinRewardCountLabel);
        ShowTeam(rows["LOSE_TEAM_REWARD"], m_teamLoseItemSprite, m_teamLoseCharSprite, m_teamLoseRewardCountLabel);
        all = data.GetTeamBattleRankReward(rows["TB_RANK_REWARD_CODE"].tb_value);
        team = data.GetTeamBattleTeamRankReward(rows["TB_TEAMRANK_REWARD_CODE"].tb_value);
        foreach (var (place, reward) in m_top3Item.GetAllBelow<TeamBattleRewardItem>().Zip(all))
            place.SetReward(reward);
        m_allList.SetCellCount(Math.Max(0, all.Count - Podium));
        m_teamList.SetCellCount(team.Count);
        TeamHeads.Stand(eventCode, m_teamParent);
        SetTap(RewardTabType.ALL);
    }

    public void Clicked_TabAll() => SetTap(RewardTabType.ALL);

    public void Clicked_TabTeam() => SetTap(RewardTabType.TEAM);

    public void ShowAll(int index, SceneObject cell) => cell.Get<TeamBattleRewardItem>()!.SetReward(all[index + Podium]);

    public void ShowTeam(int index, SceneObject cell) => cell.Get<TeamBattleRewardItem>()!.SetTeamReward(team[index]);

    void SetTap(RewardTabType tab)
    {
        var isAll = tab == RewardTabType.ALL;
        (m_tabSprites[0].SpriteName, m_tabSprites[1].SpriteName) = isAll ? ("tap_L_on", "tap_R_off") : ("tap_L_off", "tap_R_on");
        for (var i = 0; i < m_tabObjects.Count; i++)
        {
            m_tabObjects[i].Active = i == (int)tab;
            m_tabLabels[i].Fill = i == (int)tab ? chosen : other;
        }
    }

    static void ShowTeam(TeamBattleEventData row, SpriteView thing, SpriteView character, ZNLabel count)
    {
        RewardPicture.Show(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode }, thing, character);
        count.SetLiteral(GOHelper.GetRewardCnt(row.rewardtype, row.rewardcode, row.rewardcount));
    }
}
