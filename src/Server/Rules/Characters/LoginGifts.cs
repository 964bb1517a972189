using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Some friends like to have a booster ready when the player comes.</summary>
static class LoginGifts
{
    extension(Player player)
    {
        /// <summary>What a friend brings at the first login of a day; null when nobody does.</summary>
        public SkillReward? WelcomeGift()
        {
            var today = player.Today<LoginDay>();
            if (today.HasCome)
                return null;
            today.HasCome = true;
            foreach (var (charCode, friend) in player.Characters.Owned)
            {
                var row = player.Tables.charInfoData[charCode];
                if (row.LoginGift(friend.Breaks) is not var (booster, count, percent) || player.Realm.Random.Next(100) >= percent)
                    continue;
                player.Give("BOOST", booster, count);
                return new() { charCode = charCode, skillCode = row.skillcode, itemCode = booster, itemCount = count };
            }
            return null;
        }
    }
}
