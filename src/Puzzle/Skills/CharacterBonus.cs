using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The playing character adds its percentage to the score of a stage.</summary>
public sealed class CharacterBonus(Stage stage)
{
    const float TitleSeconds = 1.5f;
    const float ScoreSeconds = 1;
    const float CountSeconds = 0.5f;

    /// <param name="adds">Cheer-up stages only show the character; their bonus is another one.</param>
    public IEnumerator<Wait> ProcessCharacterBonus(bool adds = true)
    {
        stage.View.Sound("fanfare_characterbounus");
        stage.View.Sound("vc_ui_character_bounus");
        stage.View.CharacterBonus(BonusStep.Shown);
        if (adds)
            stage.statistics.addScoreByCharacterBonus(stage.start.CharacterBonusPercent);
        yield return Wait.Seconds(TitleSeconds);
        stage.View.CharacterBonus(BonusStep.Added);
        yield return Wait.Seconds(ScoreSeconds);
        stage.View.CharacterBonus(BonusStep.Counted);
        stage.View.ScoreChanged();
        yield return Wait.Seconds(CountSeconds);
        stage.View.CharacterBonus(BonusStep.Over);
    }
}
