namespace Zuno.Tables;

/// <summary>The league ladder of the cheer-up event, the highest grade first.</summary>
public static class LeagueGrades
{
    extension(List<DBCheerUpLeagueGradeData> grades)
    {
        /// <summary>The grade of a player by rank, by place among the masters, or by score. The highest one that fits counts, the last one is for all others.</summary>
        /// <param name="masterRank">Less than 0 for a player who isn't among the masters.</param>
        /// <param name="masters">How many masters there are.</param>
        public DBCheerUpLeagueGradeData Of(int rank, int masterRank, int score, int masters)
        {
            return grades.Find(Fits) ?? grades[^1];

            bool Fits(DBCheerUpLeagueGradeData grade)
            {
                if (grade.rank >= 1)
                    return rank <= grade.rank;
                if (masterRank < 0 || masters < 1)
                    return grade.score >= 1 && grade.score <= score;
                return grade.rate >= 1 ? (float)masterRank / masters * 100 <= grade.rate : grade.score <= score;
            }
        }

        /// <summary>What makes a player a master.</summary>
        public int MasterScore => grades.FindLast(grade => grade.group == grades[0].group)!.score;
    }
}
