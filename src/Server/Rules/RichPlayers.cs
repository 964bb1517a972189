namespace Zuno.Server;

/// <summary>Players who have everything, so that a developer can open any screen.</summary>
static class RichPlayers
{
    const int Money = 50_000, Items = 50, Tickets = 20, ChallengePoints = 1_000, Stage = 50;

    extension(Player player)
    {
        /// <summary>Lifts the player to stage 50, with every character and plenty of all that can be spent.</summary>
        public void Enrich()
        {
            var wallet = player.Wallet;
            foreach (var purse in new[] { wallet.Ruby, wallet.Coin, wallet.Amethyst })
                purse.Free = Math.Max(purse.Free, Money);
            wallet.DecoPoints = Math.Max(wallet.DecoPoints, Money);
            (wallet.RubyTickets, wallet.CoinTickets) = (Math.Max(wallet.RubyTickets, Tickets), Math.Max(wallet.CoinTickets, Tickets));
            player.Get<ChallengeState>().Points = ChallengePoints;
            foreach (var product in player.Tables.sellData.Values.Where(static product => product.item_type is "ITEM" or "BOOST"))
                player.Items[product.item_code] = Items;
            foreach (var potion in player.Tables.expPotionData.Keys)
                player.Items[potion] = Items;
            foreach (var charCode in player.Tables.charInfoData.Keys)
                player.Characters.Owned.TryAdd(charCode, new Character { AcquiredAt = player.Now });
            if (player.Characters.Playing == "")
                player.Characters.Playing = player.Characters.Owned.Keys.First();

            for (var stage = 1; stage < Stage; stage++)
                player.Progress.Stages.TryAdd(stage, new StageRecord { Stars = 1 + stage % 3, FirstClear = player.Now });
            player.Progress.Highest = Math.Max(player.Progress.Highest, Stage);
            player.Progress.Current = Math.Max(player.Progress.Current, Stage);
            player.Account.PrologueDone = true;
            player.Account.TutorialStep = player.Tables.tutorialPlayData.Keys.Max();
            player.Progress.Tutorials.UnionWith(player.Tables.tutorialTable.Keys);
            player.Rooms.AreAllOpen = true;
            player.Furnish();
        }

        /// <summary>Puts the first decoration of the table into each area, and friends into the others.</summary>
        void Furnish()
        {
            var friends = new Queue<string>(player.Characters.Owned.Keys.DistinctBy(code => player.Tables.charInfoData[code].chartype));
            foreach (var (number, room) in player.Rooms.All)
            {
                var group = player.Tables.roomData[$"{number}"].areagroup;
                foreach (var area in player.Tables.roomAreaData.Where(area => area.areagroup == group))
                {
                    var isFriend = area.areatype == "CHAR";
                    if (isFriend)
                        friends.Enqueue(friends.Peek());
                    var code = isFriend ? friends.Dequeue() : player.Tables.roomDecoData.Find(row => row.roomid == $"{number}" && row.areaid == area.areaid)!.decocode;
                    if (room.Areas.TryAdd(int.Parse(area.areaid), code) && !isFriend)
                        room.Decorations.Add(code);
                }
            }
        }
    }
}
