using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the popups of the brand challenge keep for one another and for its stages.</summary>
sealed class BrandChallengeState
{
    /// <summary>For the next level of a character.</summary>
    public int znChallengeCurPoint;
    /// <summary>The stage that is played.</summary>
    public ZNCStage? znChallengeStageInfo;

    public static BrandChallengeState Now => World.Current.State<BrandChallengeState>();
}
