using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A stage of a ranked challenge: its number, and once it was played the player's score.</summary>
public sealed class ChallengeStage : Component
{
    const float Margin = 50;

    public SceneObject active, inactive;
    public SpriteView tooltip;
    public ZNLabel score, number;

    public void Show(int stage, int points)
    {
        active.Active = points != 0;
        inactive.Active = points == 0;
        number.SetLiteral($"{stage}");
        score.SetLiteral(StringHelper.toMonetaryString(points));
        tooltip.Size = tooltip.Size with { X = score.PrintedArea.Width + Margin };
    }
}
