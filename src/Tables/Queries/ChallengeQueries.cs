namespace Zuno.Tables;

/// <summary>Points and prices of the brand challenge.</summary>
public static class ChallengeQueries
{
    extension(MasterTables data)
    {
        /// <summary>The score of a map; 0 when no row names it.</summary>
        public int GetZnChallengeDifficultyScore(string mapName) =>
            data.znChallengeConfigData?.Values.FirstOrDefault(row => mapName != "" && row.znc_string == mapName)?.znc_score ?? 0;

        /// <summary>The rubies for other stages. The last price of the table stays.</summary>
        /// <param name="resets">How often they were changed before.</param>
        public int GetZnChallengeResetPrice(int resets) =>
            data.znChallengeResetRuby[Math.Min(resets + 1, data.znChallengeResetRuby.Count)].ruby;
    }
}
