using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The mailbox: what waits there, and how it is taken.</summary>
static class GiftBox
{
    /// <summary>Mails that are taken one by one only: they open something, or begin at once.</summary>
    static readonly HashSet<ATTACH_TYPE> single = [ATTACH_TYPE.AT_NONE, ATTACH_TYPE.AT_CHARACTER, ATTACH_TYPE.AT_HEART_FREE, ATTACH_TYPE.AT_AD];

    public static ToC_mailbox mailbox(Player player, ToS_mailbox request)
    {
        player.ReceiveFromFriends();
        return new()
        {
            adCooltime = player.AdGiftWait,
            gift = player.ShownMails(),
            items = player.Held("IT_", "BS_"),
            potions = player.Held("EXP_POTION_"),
        };
    }

    public static ToC_gettingmailitem gettingmailitem(Player player, ToS_gettingmailitem request)
    {
        var mail = player.Mails.FirstOrDefault(mail => mail.Id == request.mailId) ?? throw new Refusal(Refusal.General, $"there is no mail {request.mailId}");
        Refusal.Unless(!mail.IsTicket, "a ticket is used, not taken");
        if (mail.Type == (int)MAIL_TYPE.MT_REQ_HEART)
            player.Did(Deed.Heart);
        var reply = new ToC_gettingmailitem { mailId = mail.Id };
        if (mail.AttachType == (int)ATTACH_TYPE.AT_CHARACTER)
        {
            reply.myBuddy = player.Meet(mail.Code);
            player.Mailbox.Mails.Remove(mail);
            return reply;
        }
        reply.rmnCount = player.Take(mail);
        if (reply.rmnCount > 0 && mail.AttachType == (int)ATTACH_TYPE.AT_HEART)
            reply.noMoreHeartMsg = "POP_ACCEPT_STR_13";
        return reply;
    }

    public static ToC_gettingmailall gettingmailall(Player player, ToS_gettingmailall request)
    {
        var left = player.Mails.Where(static mail => !single.Contains((ATTACH_TYPE)mail.AttachType)).ToList()
            .ConvertAll(mail => new GiftRemainCount { mailId = mail.Id, rmnCount = player.Take(mail) });
        return new()
        {
            mailbox = left,
            adCooltime = player.AdGiftWait,
            gift = player.ShownMails(),
            items = player.Held("IT_", "BS_"),
            potions = player.Held("EXP_POTION_"),
        };
    }

    public static ToC_adwatchforgiftbox adwatchforgiftbox(Player player, ToS_adwatchforgiftbox request)
    {
        Refusal.Unless(player.Mailbox.Ad.IsOver(player.Now), "no ad yet");
        player.Mailbox.Ad.Start(player.Now, player.Settings.Value("ad_mail_cooltime"));
        return new() { reward = player.GiveFrom("G_AD_MAIL"), adCooltime = player.AdGiftWait, gift = player.ShownMails() };
    }

    public static ToC_decoticketgacha decoticketgacha(Player player, ToS_decoticketgacha request)
    {
        var mail = player.Mails.FirstOrDefault(mail => mail.Id == request.mailId && mail.Type == (int)MAIL_TYPE.MT_TICKET_DECO);
        Refusal.Unless(mail != null, $"mail {request.mailId} is no ticket");
        var missing = player.Tables.roomDecoData.FindAll(row => row.eventtype == "" && player.HasRoom(int.Parse(row.roomid))
            && !player.Rooms.All[int.Parse(row.roomid)].Decorations.Contains(row.decocode));
        player.Mailbox.Mails.Remove(mail!);
        // Whoever has all decorations gets points for those of a later room.
        if (missing.Count == 0)
        {
            player.Give("DECO", "DECO", player.Settings.Value("deco_ticket_points"));
            return new();
        }
        var drawn = missing[player.Realm.Random.Next(missing.Count)].decocode;
        player.Give("DECO_ITEM", drawn, 1);
        return new() { decoCode = drawn };
    }

    extension(Player player)
    {
        long AdGiftWait => player.Mailbox.Ad.Left(player.Now);

        /// <summary>The newest first.</summary>
        public List<MailBoxData> ShownMails() => [.. player.Mails.OrderByDescending(static mail => mail.Id).Select(mail => new MailBoxData
        {
            mailId = mail.Id,
            mailType = mail.Type,
            attachType = mail.AttachType,
            attachCode = mail.Code,
            attachCount = mail.Count,
            messageKey = mail.MessageKey,
            message = mail.Message,
            userId = mail.SenderId,
            userName = mail.SenderName,
            snsId = FriendPlays.SocialIdOf(mail.SenderId),
            rmnTime = (int)(mail.Until - player.Now),
        })];

        /// <summary>All codes that begin so, also those that the player has none of: only what is listed can be taken.</summary>
        List<ItemStateData> Held(params string[] starts) => [.. player.Tables.sellData.Values.Select(static row => row.item_code)
            .Concat(player.Tables.expPotionData.Keys).Concat(player.Items.Amounts.Keys).Concat(player.Mails.Select(static mail => mail.Code))
            .Where(code => starts.Any(start => code.StartsWith(start, StringComparison.Ordinal))).Distinct()
            .Select(code => new ItemStateData { itemCode = code, itemAmount = player.Items[code] })];

        /// <summary>Takes what fits of a mail.</summary>
        /// <returns>What is left in it.</returns>
        int Take(Mail mail)
        {
            var fits = mail.AttachType == (int)ATTACH_TYPE.AT_NONE ? 0 : player.RoomFor(mail.RewardType, mail.Code, mail.Count);
            if (fits > 0)
                player.Give(mail.RewardType, mail.Code, fits);
            mail.Count = mail.AttachType == (int)ATTACH_TYPE.AT_NONE ? 0 : mail.Count - fits;
            if (mail.Count == 0)
                player.Mailbox.Mails.Remove(mail);
            return mail.Count;
        }
    }
}
