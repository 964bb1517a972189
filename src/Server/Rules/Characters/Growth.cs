using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>How characters are won and grow.</summary>
static class Growth
{
    extension(Player player)
    {
        public bool Owns(string charCode) => player.Characters.Owned.ContainsKey(charCode);

        /// <summary>The record that the client shows; nothing for a character that the player doesn't own.</summary>
        /// <param name="expBefore">What the experience was, when it grew just now.</param>
        public CharacterData? Character(string charCode, int? expBefore = null)
        {
            if (!player.Characters.Owned.TryGetValue(charCode, out var owned))
                return null;
            var row = player.Tables.charInfoData[charCode];
            var before = expBefore ?? owned.Exp;
            var level = player.Level(row, owned, owned.Exp);
            return new CharacterData
            {
                charCode = charCode,
                tierNo = row.tier,
                level = level,
                prevExp = before,
                exp = owned.Exp,
                breakCount = owned.Breaks,
                acqTime = owned.AcquiredAt,
                levelUpFlag = level > player.Level(row, owned, before) ? 1 : 0,
                newFlag = owned.IsNew ? 1 : 0,
                setId = row.setid,
                setQty = player.Characters.Owned.Keys.Count(other => player.Tables.charInfoData[other].setid == row.setid),
            };
        }

        /// <summary>The characters in the team slots, empty slots left out.</summary>
        public List<CharacterData> Team(List<string>? slotCharCodes) =>
            [.. (slotCharCodes ?? []).Select(code => player.Character(code)).OfType<CharacterData>()];

        /// <summary>Whether it has room for more experience, as long as no limit is broken.</summary>
        public bool CanGrow(string charCode) =>
            player.Characters.Owned.TryGetValue(charCode, out var owned) && owned.Exp < player.MostExp(player.Tables.charInfoData[charCode], owned);

        /// <summary>Gives experience, cut at the start of the level that it reaches past the cap, or at the cap itself when no break is left.</summary>
        public CharacterData? Train(string charCode, int exp)
        {
            if (!player.Characters.Owned.TryGetValue(charCode, out var owned))
                return null;
            var row = player.Tables.charInfoData[charCode];
            var before = owned.Exp;
            owned.Exp = Math.Max(before, player.CutExp(row, owned, before + exp));
            player.Did(Deed.LevelUp, player.Level(row, owned, owned.Exp) - player.Level(row, owned, before));
            return player.Character(charCode, before);
        }

        /// <summary>Lifts a character by one whole level, as long as its limit allows.</summary>
        public CharacterData LevelUp(string charCode)
        {
            var character = player.Character(charCode) ?? throw new Refusal(Refusal.General, $"{charCode} is not owned");
            var (level, tier) = (character.level, character.tierNo);
            Refusal.Unless(level < player.Tables.getMaxLv(tier, character.breakCount), $"{charCode} is at its limit");
            return player.Train(charCode, player.Tables.getTierExpByLevel(level, tier))!;
        }

        /// <summary>Gives a character. Whoever has it gets a limit break, or coins when none is left, and amethysts in any case.</summary>
        public CharacterData Meet(string charCode)
        {
            var row = player.Tables.charInfoData[charCode];
            if (!player.Characters.Owned.TryGetValue(charCode, out var owned))
            {
                player.Characters.Owned.Add(charCode, new Character { AcquiredAt = player.Now, IsNew = true });
                var met = player.Character(charCode)!;
                met.action = "Get";
                return met;
            }

            var grade = player.Tables.GetCharGradeData(row.tier)!;
            player.Wallet.Amethyst.Free += grade.getamethyst;
            var grows = owned.Breaks < grade.limitcount;
            if (grows)
                owned.Breaks++;
            var before = owned.Exp;
            var isFull = before >= player.MostExp(row, owned);
            var record = player.Train(charCode, grade.getexp)!;
            record.newBreakFlag = grows ? 1 : 0;
            if (!grows && isFull)
                player.Wallet.Coin.Free += record.newCoin = grade.getcoin;
            return record;
        }

        /// <returns>The coins that it costs.</returns>
        public int BreakLimit(string charCode)
        {
            var owned = player.Characters.Owned.GetValueOrDefault(charCode) ?? throw new Refusal(Refusal.General, $"{charCode} is not owned");
            var row = player.Tables.charInfoData[charCode];
            var grade = player.Tables.GetCharGradeData(row.tier)!;
            var hasOutgrown = player.Tables.getLevel(owned.Exp, row.tier) > player.Tables.getMaxLv(row.tier, owned.Breaks);
            Refusal.Unless(hasOutgrown && owned.Breaks < grade.limitcount, $"{charCode} has room to grow");
            return grade.GetBreakCost(++owned.Breaks);
        }

        int CutExp(CharInfoData row, Character owned, int exp)
        {
            var most = player.MostExp(row, owned);
            if (exp <= most || owned.Breaks >= player.Tables.GetCharGradeData(row.tier)!.limitcount)
                return Math.Min(exp, most);
            // Behind the last level there is none.
            var lastLevel = player.Tables.getMinExpByLevel(player.Tables.charExpData.Count, row.tier);
            return player.Tables.getMinExpByExp(Math.Min(exp, lastLevel), row.tier);
        }

        int MostExp(CharInfoData row, Character owned)
        {
            var cap = player.Tables.getMaxLv(row.tier, owned.Breaks);
            var isBroken = owned.Breaks >= player.Tables.GetCharGradeData(row.tier)!.limitcount;
            return player.Tables.getMinExpByLevel(isBroken ? cap : cap + 1, row.tier);
        }

        int Level(CharInfoData row, Character owned, int exp) =>
            Math.Min(player.Tables.getLevel(exp, row.tier), player.Tables.getMaxLv(row.tier, owned.Breaks));
    }
}
