namespace Zuno.Server;

/// <summary>What players do that quests, stamps and missions count. Tables write "TASK_LINE" or "QUEST_DO_LINE" for <see cref="Line"/>.</summary>
enum Deed
{
    Login, Stage, NewStage, Star, Star3, Line, Score, Bomb, Combo, Special, Coin, Booster, Item,
    ZnBox, Quest, Spin, Gacha, LevelUp, Deco, Heart,
    TapBtnGacha, TapBtnCollection, TapBtnCharInfo, TapMainChar,
    /// <summary>The same as <see cref="Stage"/> in quests.</summary>
    Clear = Stage,
}

/// <summary>Everything that players do is told here, and reaches all who count it.</summary>
static class Counting
{
    /// <summary>Each gets every deed, and how often it was done.</summary>
    static readonly Action<Player, Deed, int>[] counters = [MenuQuests.Count, EpisodeQuests.Count, Stamps.Count, PassMissions.Count];

    extension(Player player)
    {
        /// <param name="count">How often; for a combo, how long it was.</param>
        public void Did(Deed deed, int count = 1)
        {
            if (count <= 0)
                return;
            foreach (var counter in counters)
                counter(player, deed, count);
        }
    }

    /// <summary>The deed behind a code of the tables; null for what isn't counted, such as a certain stage.</summary>
    public static Deed? DeedOf(string code)
    {
        var name = code.Replace("TASK_", "").Replace("QUEST_DO_", "").Replace("_", "");
        return Enum.TryParse<Deed>(name, ignoreCase: true, out var deed) ? deed : null;
    }

    /// <summary>Adds to a counter, which stops at its goal. Of combos only the longest counts.</summary>
    public static int Add(Deed deed, int value, int count, int goal) =>
        (int)Math.Min(goal, deed == Deed.Combo ? Math.Max(value, count) : (long)value + count);
}
