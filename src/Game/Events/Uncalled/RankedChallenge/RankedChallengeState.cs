using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How the ranked challenge stood at the last visits.</summary>
sealed class RankedChallengeState
{
    public int eventTplId;
    public ToC_challengescene? challengeResponse, prevResponse;
    public ToC_challengepopup? challengePopup;

    public static RankedChallengeState Now => World.Current.State<RankedChallengeState>();
}
