namespace Zuno.Puzzle;

/// <summary>The skill that the playing character brings into a stage, at its break count.</summary>
/// <param name="Code">The name of the skill; "NONE_SKILL" for none.</param>
/// <param name="Value1">The first value of the character's break count, in ten-thousandths.</param>
/// <param name="ProbValue">How the chance grows with failed attempts: per attempt, and the step.</param>
/// <param name="Share">What skills without a chance give: the percent of a gain, turns, boxes.</param>
public sealed record CharacterSkill(string Code, int Value1, int Value2, int ProbValue, int ProbStep, int FailCount, int Share);
