using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the ranking of the challenge.</summary>
public sealed class ZnChallengeRankItem : RankRow
{
    const int Places = 100;

    public void Init(ZNCRank row) =>
        Show("icon_ranking_medal_", row.rank <= Places ? row.rank : 0, RankName.Of(row), $"x{StringHelper.toMonetaryString(row.point)}");
}
