namespace Zuno.Server;

/// <summary>What a new account starts with, and what an update of the game brings to older ones.</summary>
static class NewPlayers
{
    extension(Player player)
    {
        public void Begin()
        {
            player.Account.GameId = $"ZN{player.Id:000000}";
            player.Account.CreatedAt = player.Now;

            player.Wallet.Coin.Free = player.Settings.Value("new_coin");
            player.Wallet.Ruby.Free = player.Settings.Value("new_ruby");
            player.Wallet.Hearts = player.Settings.Value("heart_max");
        }

        /// <summary>Fits the account to the rooms and characters that the game has now.</summary>
        public void CatchUp()
        {
            foreach (var room in player.Tables.roomData.Keys)
                player.Rooms.All.TryAdd(int.Parse(room), new Room());
            player.Characters.Sort(player.Tables.charInfoData.ContainsKey);
        }
    }
}
