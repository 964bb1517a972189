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

        /// <summary>Nobody comes into an empty house: a friend who lives nowhere yet waits in each new room.</summary>
        public void MoveIn()
        {
            var homes = player.Rooms.All.Values.SelectMany(static room => room.Areas.Values).ToHashSet();
            foreach (var (number, room) in player.Rooms.All)
                if (player.HasRoom(number) && !room.Areas.ContainsKey(player.FirstPlace(number))
                    && player.Characters.Owned.Keys.FirstOrDefault(code => !homes.Contains(code)) is { } friend && homes.Add(friend))
                    room.Areas.Add(player.FirstPlace(number), friend);
        }

        /// <summary>Puts a friend into the first place for friends of the first room.</summary>
        public void MoveIn(string charCode) => player.Rooms.All.First().Value.Areas.Add(player.FirstPlace(player.Rooms.All.First().Key), charCode);

        int FirstPlace(int room) => int.Parse(player.Tables.roomAreaData.Find(area => area.areagroup == player.Tables.roomData[$"{room}"].areagroup && area.areatype == "CHAR")!.areaid);
    }
}
