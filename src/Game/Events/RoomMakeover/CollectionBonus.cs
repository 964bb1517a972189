using System.Globalization;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What a collection adds in the room makeover: the higher its characters, the more.</summary>
static class CollectionBonus
{
    static MasterData Data => MasterData.instance;

    /// <param name="setId">That of a slot.</param>
    /// <returns>Null for an empty slot, and for a collection that adds nothing.</returns>
    public static DBWaveDecoCollectionData? Of(string setId, List<WaveDecoCollection> collections) =>
        collections.Find(collection => collection.setId == setId) is { } chosen ? Of(chosen) : null;

    public static DBWaveDecoCollectionData? Of(WaveDecoCollection collection) =>
        Data.getSetEffectData(collection.setId) is { } set ? Data.GetWaveDecoCollectionData(set.tier, collection.totalLevel) : null;

    extension(DBWaveDecoCollectionData bonus)
    {
        /// <summary>More points for each line.</summary>
        public float Points => float.TryParse(bonus.eff_activept, CultureInfo.InvariantCulture, out var points) ? points : 0;
    }
}
