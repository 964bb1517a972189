using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A player of the churros league with the prize of the place.</summary>
public sealed class ChurrosRewardRankItem : Component
{
    const int Medals = 3;

    static readonly Color own = Color.Parse("#17602A");

    public SpriteView m_bgSprite, m_medalSprite, m_picSprite, m_charSprite, m_countBg, m_churrosSprite, m_rewardObj, m_rewardCharSprite, m_rewardLine, m_rewardSprite;
    public ZNLabel m_rankLabel, m_nameLabel, m_churrosLabel, m_rewardCountLabel;

    public bool IsPlayer { get; private set; }

    public void Init(ChurrosRanking row, DBChurrosRankRewardData? prize, BundlePath skin)
    {
        IsPlayer = RankName.IsPlayer(row);
        skin.Dress(m_churrosSprite, "icon_churros_m");
        skin.Dress(m_bgSprite, IsPlayer ? "bg_churros_list_bg_02" : "bg_churros_list_bg_01");
        skin.Dress(m_countBg, IsPlayer ? "bg_churros_list_04" : "bg_churros_list_02");
        skin.Dress(m_picSprite, IsPlayer ? "img_map_user_pic" : "img_map_churros_pic");
        skin.Dress(m_rewardObj, "img_common_round_square");
        if (IsPlayer)
            m_nameLabel.Fill = own;
        ShowRank(row.rank);
        GOHelper.SetRewardIcon(m_charSprite, "CHAR", row.charCode);
        m_nameLabel.SetLiteral(RankName.Of(row));
        m_churrosLabel.SetLiteral(StringHelper.toMonetaryString(row.churros));
        m_rewardObj.Object.Active = prize != null && row.rank > 0 && prize.rewardtype != "NONE";
        if (prize == null)
            return;
        RewardPicture.Show(new() { rewardType = prize.rewardtype, rewardCode = prize.rewardcode }, m_rewardSprite, m_rewardCharSprite, m_rewardLine);
        m_rewardCountLabel.SetLiteral(GOHelper.GetRewardCnt(prize.rewardtype, prize.rewardcode, prize.rewardcount));
    }

    /// <summary>Medal or number; it changes while the row climbs.</summary>
    public void ShowRank(int rank)
    {
        var hasMedal = rank is >= 1 and <= Medals;
        m_medalSprite.Object.Active = hasMedal;
        m_rankLabel.Object.Active = !hasMedal;
        if (hasMedal)
            m_medalSprite.SpriteName = $"icon_ranking_medal_{rank:D2}";
        else
            m_rankLabel.SetLiteral(rank > 0 ? $"{rank}" : "-");
    }
}
