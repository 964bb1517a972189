using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

public enum TBRankType { NONE = 0, ALL = 1, TEAM = 2 }

/// <summary>The best of all players or of the player's team, with the player's own place below them.</summary>
public sealed class TeamBattleRanking : Component
{
    public Toggle m_teamRankTab, m_allRankTab;
    public UITableView m_rankTable;
    public SceneObject m_rankShadow;
    public TeamBattleRankItem m_myRank;

    TBRankType rankType;
    TeamBattle standing = new();
    int invAllCount, invTeamCount;

    /// <summary>The characters that the player has.</summary>
    public List<string> Owned { get; private set; } = [];

    bool IsTeam => rankType == TBRankType.TEAM;

    List<RankData> Rows => (IsTeam ? standing.teamRanking : standing.ranking) ?? [];

    RankData? Own => IsTeam ? standing.myRanking?.teamRanking : standing.myRanking?.ranking;

    int Count => IsTeam ? invTeamCount : invAllCount;

    public void Init(ToC_teambattlescene scene, int allCount, int teamCount)
    {
        (standing, invAllCount, invTeamCount) = (scene.teambattle ?? new(), allCount, teamCount);
        Owned = scene.charCodes ?? [];
        rankType = TBRankType.NONE;
        SetTab(TBRankType.TEAM);
    }

    public void onTabAllRankBtn() => SetTab(TBRankType.ALL);

    public void onTabTeamRankBtn() => SetTab(TBRankType.TEAM);

    public void onUpdateRankTable(int index, SceneObject row) => row.Get<TeamBattleRankItem>()!.SetInfo(Rows[index], Count, IsTeam);

    void SetTab(TBRankType type)
    {
        // Tabs turn over by themselves, the chosen one too.
        m_teamRankTab.IsOn = type == TBRankType.TEAM;
        m_allRankTab.IsOn = type == TBRankType.ALL;
        if (rankType == type)
            return;
        rankType = type;
        SetRank();
    }

    /// <summary>Players who haven't played yet see no places.</summary>
    void SetRank()
    {
        m_myRank.SetInfo(Own, Count, IsTeam);
        m_rankTable.SetCellCount(Own is { rank: not -1 } ? Rows.Count : 0);
        m_rankTable.SetFocusCellItemIndex(0);
        m_rankShadow.Active = m_rankTable.cellCount > 0;
    }
}
