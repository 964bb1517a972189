using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The level of a character with a bar of what is reached of the next one.</summary>
public sealed class LevelBar : Component
{
    /// <summary>Whoever gains many levels at once doesn't watch each of them as long as a single one.</summary>
    const float LongestRiseSeconds = 3;

    public ProgressBar bar_Exp;
    public ZNLabel txt_Level;
    public ZNLabel txt_Exp;

    public float SecondsForWhole { get; set; } = 1;

    /// <summary>Tells the highest level too: "3 / 10".</summary>
    public bool ShowsCap { get; set; } = true;

    public void Show(CharacterData character) => Show(character.tierNo, character.breakCount, character.exp);

    public void Show(int tier, int breakCount, int experience)
    {
        var shown = new ExperienceBar(bar_Exp, txt_Level, txt_Exp, ShowsCap, tier, breakCount);
        var level = GOHelper.GetShownLevel(experience, tier);
        if (level >= shown.Cap && shown.IsWhollyBroken)
        {
            shown.Value = 1;
            shown.ShowMax();
            return;
        }
        shown.Value = level > shown.Cap ? 1 : shown.ShareOf(experience);
        shown.ShowLevel(Math.Min(level, shown.Cap));
        shown.ShowPercent();
    }

    /// <summary>Moves on from one experience to another, or back, as long as nothing is decided.</summary>
    public IEnumerator<Wait> Preview(CharacterData character, int from, int to, Action levelPassed)
    {
        var (tier, breaks) = (character.tierNo, character.breakCount);
        Show(tier, breaks, from);
        return to >= from
            ? GOHelper.CorCharExpUpProgress(SecondsForWhole, bar_Exp, txt_Level, txt_Exp, ShowsCap, tier, breaks, from, to, lvUpSound: false, _ => levelPassed(), guard: false)
            : GOHelper.CorCharExpDownProgress(SecondsForWhole, bar_Exp, txt_Level, txt_Exp, ShowsCap, tier, breaks, from, to, levelPassed, guard: false);
    }

    /// <summary>Shows what a character has gained, level by level.</summary>
    /// <param name="guard">Keeps the player from touching anything meanwhile.</param>
    /// <param name="lvUpSound">Celebrates the first new level.</param>
    public IEnumerator<Wait> Rise(CharacterData character, Action<int>? levelReached = null, bool guard = true, bool lvUpSound = true)
    {
        Show(character.tierNo, character.breakCount, character.prevExp);
        var bars = 1 + GOHelper.GetShownLevel(character.exp, character.tierNo) - GOHelper.GetShownLevel(character.prevExp, character.tierNo);
        return GOHelper.CorCharExpUpProgress(Math.Min(SecondsForWhole, LongestRiseSeconds / bars), bar_Exp, txt_Level, txt_Exp, ShowsCap, character.tierNo, character.breakCount,
            character.prevExp, character.exp, lvUpSound, levelReached, guard: guard);
    }
}
