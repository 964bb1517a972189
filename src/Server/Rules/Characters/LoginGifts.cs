using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Some friends like to have a booster ready when the player comes.</summary>
static class LoginGifts
{
    extension(Player player)
    {
        /// <summary>What a friend has brought at the first login of a day; null when nobody did, or when the player has read of it.</summary>
        public SkillReward? WelcomeGift()
        {
            var today = player.Today<LoginDay>();
            if (!today.HasCome)
                player.LetFriendsBring();
            today.HasCome = true;
            return player.Get<UnreadGifts>().FromFriend is { } gift
                ? new() { charCode = gift.Friend, skillCode = player.Tables.charInfoData[gift.Friend].skillcode, itemCode = gift.Code, itemCount = gift.Count } : null;
        }

        void LetFriendsBring()
        {
            foreach (var (charCode, friend) in player.Characters.Owned)
            {
                var row = player.Tables.charInfoData[charCode];
                if (row.LoginGift(friend.Breaks) is not var (booster, count, percent) || player.Realm.Random.Next(100) >= percent)
                    continue;
                player.Give("BOOST", booster, count);
                player.Get<UnreadGifts>().FromFriend = new() { Friend = charCode, Type = "BOOST", Code = booster, Count = count };
                return;
            }
        }
    }
}
