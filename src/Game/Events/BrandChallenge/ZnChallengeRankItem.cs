using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the ranking of the challenge; a golden row is the player's own.</summary>
public sealed class ZnChallengeRankItem : RankRow
{
    const int Places = 100;

    public SpriteView ground;

    public void Init(ZNCRank row)
    {
        ground.SpriteName = RankName.IsPlayer(row) ? "slot_last" : "slot";
        Show("icon_ranking_medal_", row.rank <= Places ? row.rank : 0, RankName.Of(row), $"x{StringHelper.toMonetaryString(row.point)}");
    }
}
