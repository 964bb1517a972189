using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Books rewards on the account. What doesn't fit waits in the mailbox.</summary>
static class Rewards
{
    extension(Player player)
    {
        /// <param name="type">"COIN", "RUBY", "ITEM" … as below; the code then tells which one, such as "IT_MINIHAM", or is the same word.</param>
        public EventReward Give(string type, string code, int count)
        {
            var wallet = player.Wallet;
            CharacterData? friend = null;
            switch (type)
            {
                case "COIN":
                    wallet.Coin.Free += count;
                    break;
                case "RUBY":
                    wallet.Ruby.Free += count;
                    break;
                case "AMETHYST":
                    wallet.Amethyst.Free += count;
                    break;
                case "DECO":
                    wallet.DecoPoints += count;
                    break;
                case "ITEM" or "BOOST" or "EXP_POTION":
                    player.GiveItem(type, code, count);
                    break;
                case "HEART":
                    player.GiveHearts(count);
                    break;
                case "HEART_FREE" or "HEART_FREE_APPLY":
                    player.GiveUnlimitedHearts(type, code, count);
                    break;
                case "TICKET":
                    player.GiveTickets(code, count);
                    break;
                case "CHAR":
                    friend = player.Meet(code);
                    break;
                case "ROOM_PACKAGE":
                    foreach (var decoration in player.Tables.roomPackageData.Find(package => package.pg_code == code)!.Products())
                        player.GiveDecoration(decoration);
                    break;
                case "DECO_ITEM":
                    player.GiveDecoration(code);
                    break;
                case "EV_FIZZOGUN":
                    player.GiveGuns(count);
                    break;
                default:
                    throw new ArgumentException($"There is no kind of reward '{type}' (for {code})", nameof(type));
            }
            return new EventReward { rewardType = type, rewardCode = code, rewardCount = count, friend = friend };
        }

        /// <summary>How much of a reward the player has room for.</summary>
        public int RoomFor(string type, string code, int count) => type switch
        {
            "ITEM" or "BOOST" or "EXP_POTION" => Math.Clamp(Items.Max - player.Items[code], 0, count),
            "HEART" => player.UnlimitedHearts > 0 ? 0 : Math.Clamp(player.Settings.Value("heart_max") - player.HeartCount, 0, count),
            "HEART_FREE" => Math.Clamp(player.RoomForUnlimitedHearts / HeartTime.Seconds(code), 0, count),
            "TICKET" => Math.Clamp(Items.Max - (code == "TICKET_RG" ? player.Wallet.RubyTickets : player.Wallet.CoinTickets), 0, count),
            _ => count,
        };

        void GiveItem(string type, string code, int count)
        {
            var fits = player.RoomFor(type, code, count);
            player.Items[code] += fits;
            if (count > fits)
                player.Send(MAIL_TYPE.MT_MAX_ITEM_STACK, type, code, count - fits);
        }

        void GiveHearts(int count)
        {
            var fits = player.RoomFor("HEART", "HEART", count);
            player.AddHearts(fits);
            if (count > fits)
                player.Send(MAIL_TYPE.MT_MAX_ITEM_STACK, "HEART", "HEART", count - fits);
        }

        void GiveUnlimitedHearts(string type, string code, int count)
        {
            var fits = player.RoomFor(type, code, count);
            if (fits > 0)
                player.AddUnlimitedHearts(HeartTime.Seconds(code) * fits);
            if (count > fits)
                player.Send(MAIL_TYPE.MT_MAX_ITEM_STACK, type, code, count - fits);
        }

        void GiveTickets(string code, int count)
        {
            switch (code)
            {
                case "TICKET_RG":
                    player.Wallet.RubyTickets += count;
                    break;
                case "TICKET_CG":
                    player.Wallet.CoinTickets += count;
                    break;
                default:
                    player.SendTickets(code, count);
                    break;
            }
        }

        void GiveGuns(int count)
        {
            var run = player.Running("EV_FIZZOGUN1") ?? player.MustRun("EV_FIZZOGUN2");
            player.Get<GunState>(run.Id).Guns += count;
        }

        /// <summary>Puts a decoration among those owned for its room. Whoever has it gets a decoration ticket.</summary>
        void GiveDecoration(string code)
        {
            var row = player.Tables.roomDecoData.Find(row => row.decocode == code)
                ?? throw new ArgumentException($"there is no decoration {code}", nameof(code));
            var owned = player.Rooms.All[int.Parse(row.roomid)].Decorations;
            if (!owned.Contains(code))
            {
                owned.Add(code);
                player.Did(Deed.Deco);
                return;
            }
            player.SendTickets("TICKET_DECO", 1);
            player.News.DecorationTickets++;
        }
    }
}
