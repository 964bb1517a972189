using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A stage of a set that can be chosen.</summary>
public sealed class ZnChallengeSelectStageItem : ChallengeGoal
{
    public void Init(ZNCStage stage) => ShowGoal(stage);
}
