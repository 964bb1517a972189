using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the player's records of character sets tell.</summary>
static class SetRecords
{
    const int WholeSet = 7;
    const int Ready = 1, Coming = 2;

    /// <summary>What the codes of set effects begin with; the gift's own code follows.</summary>
    const string Gives = "PRODUCE_";

    extension(CharacterData friend)
    {
        /// <summary>Whether this friend has just come, and is the last one of a set.</summary>
        public bool CompletesSet => friend is { action: "Get", setQty: WholeSet };
    }

    extension(CollectionData record)
    {
        public bool IsComplete => record.characters?.Count == WholeSet;

        public int SecondsLeft => (int)Remaining.Of(record.rmnTime, record.updTime);

        public bool IsReady => record.rwdState == Ready || record.rwdState == Coming && record.SecondsLeft <= 0;

        /// <summary>A gift was taken: the next one is on its way.</summary>
        public void Wait(int seconds) => (record.rwdState, record.rmnTime, record.updTime) = (Coming, seconds, World.Current.Time.UnixNow);
    }

    public static string GiftOf(SetEffectData set) => set.skillcode[Gives.Length..];

    /// <summary>Puts complete sets first, and among them those whose gift is ready or comes next.</summary>
    public static List<SetEffectData> Sort_CollectionListOrderByTime(IEnumerable<SetEffectData> sets, IReadOnlyDictionary<string, CollectionData> records, bool isDescending = true)
    {
        var sign = isDescending ? 1 : -1;
        return
        [
            .. from set in sets
               let record = records.GetValueOrDefault(set.setid)
               let isComplete = record?.IsComplete == true
               orderby isComplete descending,
                   record != null descending,
                   sign * Rank(record) descending,
                   isComplete ? sign * record!.SecondsLeft : 0,
                   (record == null ? 1 : sign) * set.setorder descending
               select set,
        ];
    }

    /// <summary>Among complete sets, a gift that is ready comes before one that is on its way.</summary>
    static int Rank(CollectionData? record) => record is { rwdState: Ready, IsComplete: true } ? Coming + 1 : record?.rwdState ?? 0;
}
