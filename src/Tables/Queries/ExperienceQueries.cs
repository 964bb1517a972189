namespace Zuno.Tables;

/// <summary>Levels and experience. A character's experience is a running total; each level row tells what that level takes, by tier.</summary>
public static class ExperienceQueries
{
    extension(MasterTables data)
    {
        public GradeData? GetCharGradeData(int tier) => data.charGradeData.GetValueOrDefault(tier);

        /// <summary>The highest level of a tier after that many limit breaks.</summary>
        public int getMaxLv(int tier, int breakCount) =>
            data.GetCharGradeData(tier) is { } grade ? grade.lmtlvl + breakCount * grade.maxlvrise : 1;

        /// <summary>What a level takes; 0 for a tier outside 1 to 5.</summary>
        public int getTierExpByData(ExpData level, int tier) => tier switch
        {
            1 => level.TIER1,
            2 => level.TIER2,
            3 => level.TIER3,
            4 => level.TIER4,
            5 => level.TIER5,
            _ => 0,
        };

        public int getTierExpByLevel(int level, int tier) => data.getTierExpByData(data.charExpData[level - 1], tier);

        /// <summary>The level reached; -1 when the experience reaches the end of the table.</summary>
        public int getLevel(int experience, int tier)
        {
            var sum = 0;
            foreach (var level in data.charExpData)
            {
                sum += data.getTierExpByData(level, tier);
                if (sum > experience)
                    return level.lvl;
            }
            return -1;
        }

        /// <summary>The experience at which a level starts.</summary>
        public int getMinExpByLevel(int level, int tier)
        {
            var sum = 0;
            for (var i = 0; i < level - 1; i++)
                sum += data.getTierExpByData(data.charExpData[i], tier);
            return sum;
        }

        /// <summary>The experience at which the current level started; beyond the table, the sum of all levels.</summary>
        public int getMinExpByExp(int experience, int tier)
        {
            var sum = 0;
            foreach (var level in data.charExpData)
            {
                var span = data.getTierExpByData(level, tier);
                if (sum + span > experience)
                    break;
                sum += span;
            }
            return sum;
        }

        /// <summary>What the current level takes; beyond the table, what the last one takes.</summary>
        public int getTierExpByExp(int experience, int tier)
        {
            int sum = 0, span = 0;
            foreach (var level in data.charExpData)
            {
                span = data.getTierExpByData(level, tier);
                sum += span;
                if (sum > experience)
                    break;
            }
            return span;
        }

        /// <summary>How much of the current level is done, from 0 to 1.</summary>
        public float getCurrentExpRatio(int experience, int tier) =>
            ((float)experience - data.getMinExpByExp(experience, tier)) / data.getTierExpByExp(experience, tier);
    }
}
