using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The random box of the board and the prices of draws.</summary>
public static class GachaQueries
{
    const string Heart = "HEART";

    extension(MasterData data)
    {
        /// <summary>Draws the prize of a random box: first its kind, then one prize of that kind. Null when there is none.</summary>
        public RandomBoxData? getRandomBoxType(bool exceptHeart, RandomSource random)
        {
            var kind = Pick(data.characterBoxGachaInfo, static row => row.constant, random, row => !exceptHeart || row.resulttype != Heart);
            return kind == null
                ? null
                : Pick(data.randomBoxData.FindAll(row => row.resulttype == kind.resulttype), static row => row.constant, random);
        }

        public GachaPriceData? getGachaPriceData(string key) => data.gachaPriceData.Find(row => row.gachacode == key);
    }

    /// <summary>Draws a row by weight. One that isn't allowed hands the draw on to the rows after it; without any left, the last row is taken.</summary>
    static T? Pick<T>(List<T> rows, Func<T, int> weight, RandomSource random, Predicate<T>? allowed = null) where T : class
    {
        if (rows.Count == 0)
            return null;
        var drawn = random.Next(rows.Sum(weight));
        var total = 0;
        foreach (var row in rows)
        {
            total += weight(row);
            if (drawn < total && (allowed == null || allowed(row)))
                return row;
        }
        return rows[^1];
    }
}
