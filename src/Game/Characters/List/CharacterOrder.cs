using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>How lists of characters are put in order: those that the player has come first.</summary>
static class CharacterOrder
{
    extension(SortButtons order)
    {
        /// <param name="owned">By their codes.</param>
        public List<CharInfoData> Sort_CharacterList(IEnumerable<CharInfoData> rows, Dictionary<string, CharacterData> owned)
        {
            Func<CharInfoData, int> key = order.Is("Grade") ? static row => row.tier
                : order.Is("Level") ? row => owned.GetValueOrDefault(row.charcode)?.level ?? 0
                : static row => MasterData.instance.GetCharacterSkillOrder(row.skillcode);
            var sorted = rows.OrderByDescending(row => owned.ContainsKey(row.charcode));
            return order.IsDescending
                ? [.. sorted.ThenByDescending(key).ThenByDescending(static row => row.charorder)]
                : [.. sorted.ThenBy(key).ThenBy(static row => row.charorder)];
        }
    }
}
