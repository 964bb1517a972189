using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>How far a character has grown, and how far it can. Experience may run ahead until a limit is broken.</summary>
public static class CharacterGrowth
{
    static MasterData Data => MasterData.instance;

    extension(CharacterData character)
    {
        /// <summary>The highest level until the next limit break.</summary>
        public int LevelCap => Data.getMaxLv(character.tierNo, character.breakCount);

        public bool HasBreaksLeft => Data.GetCharGradeData(character.tierNo) is { } grade && character.breakCount < grade.limitcount;

        /// <summary>Potions bring it no farther than this: where the level after the cap begins, or the cap itself when no break is left.</summary>
        public int MostExperience => Data.getMinExpByLevel(character.LevelCap + (character.HasBreaksLeft ? 1 : 0), character.tierNo);

        public bool IsAtLimit => character.exp >= character.MostExperience;

        /// <summary>What leads past the limit counts up to the start of the level that it reaches.</summary>
        public int CutExperience(int experience) => experience <= character.MostExperience ? experience
            : character.HasBreaksLeft ? Data.getMinExpByExp(experience, character.tierNo) : character.MostExperience;

        /// <summary>Whether it has outgrown its highest level, and a break can raise that.</summary>
        public bool IsBreakDue => character.HasBreaksLeft && character.IsAtLimit;

        public bool IsFullyGrown => !character.HasBreaksLeft && character.IsAtLimit;
    }
}
