using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the ranking of a ranked challenge.</summary>
public sealed class ChallengeRankRow : Component
{
    public ChallengeBadge badge;
    public SpriteView character;
    public ZNLabel userName, score;
    public SceneObject notYet;

    public void Show(RankData row)
    {
        badge.setBadge(row.rank);
        GOHelper.SetRewardIcon(character, "CHAR", row.charCode);
        userName.SetLiteral(row.userName);
        notYet.Active = row.score <= 0;
        score.Object.Active = row.score > 0;
        score.SetLiteral(StringHelper.toMonetaryString(row.score));
    }
}
