using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the ranking of the team battle. A touch on the picture shows who plays.</summary>
public sealed class TeamBattleRankItem : Component
{
    /// <summary>Further down, the share of players ahead counts.</summary>
    const int LastMedal = 100;

    static readonly Color own = Color.Parse("#FFC32C"), other = Color.Parse("#9CB0BB");

    public SpriteView m_medalSprite, m_frameSprite, m_maskSprite, m_charSprite, m_teamSprite;
    public ZNLabel m_rankLabel, m_percentLabel, m_nameLabel, m_scoreLabel;

    string charCode = "";
    int breakCount;

    /// <param name="count">How many take part.</param>
    /// <param name="teamRank">All are of one team.</param>
    public void SetInfo(RankData? row, int count, bool teamRank)
    {
        Object.Active = row is { rank: not -1 };
        charCode = "";
        if (!Object.Active)
            return;
        (charCode, breakCount) = (row!.charCode, row.breakCount);
        var hasMedal = row.rank <= LastMedal;
        m_medalSprite.Object.Active = hasMedal;
        m_percentLabel.Object.Active = !hasMedal;
        TeamBattleMedal.Show(m_medalSprite, m_rankLabel, row.rank, count);
        GOHelper.SetTeamBattleRank(m_percentLabel, row.rank, count, rateUsingStringKey: false);
        m_nameLabel.SetLiteral(row.userType == 0 ? row.userName : RankName.Of(row));
        var isPlayer = RankName.IsPlayer(row);
        m_frameSprite.SpriteName = isPlayer ? "img_map_user_pic" : "img_map_friends_pic";
        m_maskSprite.Color = isPlayer ? own : other;
        m_scoreLabel.SetLiteral(StringHelper.toMonetaryString(row.score));
        GOHelper.SetRewardIcon(m_charSprite, "CHAR", row.charCode);
        m_teamSprite.Object.Active = !teamRank;
        if (!teamRank)
            GOHelper.SetRewardIcon(m_teamSprite, "CHAR", row.teamCharCode);
    }

    public void Clicked_Char()
    {
        var isOwned = Object.GetAbove<TeamBattleRanking>()!.Owned.Contains(charCode);
        PopupManager.instance.Open<PopupCharacterSummary>().Init(charCode, breakCount,
            isOwned ? PopupCharacterSummary.SummaryBtnType.USE : PopupCharacterSummary.SummaryBtnType.GACHA, isDimBoxCollider: false,
            useCallBack: Object.GetAbove<PanelTeamBattleMain>()!.Init);
    }
}
