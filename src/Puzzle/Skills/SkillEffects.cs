using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>Shows that the character's skill fired, and lets it act a moment later.</summary>
public sealed class SkillEffects(Stage stage)
{
    /// <summary>Shows the skill without an effect of its own. In the last bonus nothing is shown any more.</summary>
    public void SetChaSkillEffect()
    {
        if (stage.gameState != GameState.GS_LVLUP)
            stage.View.SkillFired();
    }

    /// <summary>Shows the skill; after the delay it lands at a point and acts.</summary>
    public void SetChaSkillEffect(Vector2 at, float delay, Action act)
    {
        if (stage.gameState == GameState.GS_LVLUP)
            return;
        stage.View.SkillFired();
        stage.Clock.After(delay, () =>
        {
            Land(at);
            act();
        });
    }

    /// <summary>The skill takes effect at a point of the board's space.</summary>
    public void Land(Vector2 at)
    {
        stage.View.Sound("game_charskill");
        stage.View.SkillLands(at);
    }

    /// <summary>Lets the skill act on a block, if that still lies on the board then.</summary>
    public void SetChaSkillEffect(Block target, float delay, Action<CellInfo> act)
    {
        var kind = target.dolKind;
        SetChaSkillEffect(stage.board.idxToPosition(target.Cell!.Pos), delay, () =>
        {
            if (target.Cell is { } cell && cell.dolKind == kind)
                act(cell);
        });
    }
}
