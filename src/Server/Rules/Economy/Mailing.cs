using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Puts mails into the mailbox.</summary>
static class Mailing
{
    const int DaysKept = 30;

    /// <summary>What may have been paid for can be kept for later.</summary>
    const int DaysPaidKept = 365;

    /// <summary>Types of rewards and how a mail carries them. Tickets come last, as their code decides.</summary>
    static readonly (string Type, ATTACH_TYPE Attachment)[] attachments =
    [
        ("RUBY", ATTACH_TYPE.AT_RUBY), ("HEART", ATTACH_TYPE.AT_HEART), ("COIN", ATTACH_TYPE.AT_COIN), ("ITEM", ATTACH_TYPE.AT_ITEM), ("BOOST", ATTACH_TYPE.AT_ITEM),
        ("CHAR", ATTACH_TYPE.AT_CHARACTER), ("HEART_FREE", ATTACH_TYPE.AT_HEART_FREE), ("EXP_POTION", ATTACH_TYPE.AT_EXP_POTION), ("DECO", ATTACH_TYPE.AT_DECO),
        ("AMETHYST", ATTACH_TYPE.AT_AMETHYST), ("TICKET", ATTACH_TYPE.AT_TICKET_RG), ("TICKET", ATTACH_TYPE.AT_TICKET_CG),
    ];

    extension(Player player)
    {
        /// <param name="text">Tells where it comes from; left out, that is the kind of the mail.</param>
        public void Send(MAIL_TYPE kind, string type, string code, int count, string? text = null)
        {
            if (type == "TICKET" && code is not ("TICKET_RG" or "TICKET_CG"))
                player.SendTickets(code, count);
            else
                player.Send(new Mail
                {
                    Type = (int)kind,
                    AttachType = (int)Attachment(type, code),
                    Code = code,
                    Count = count,
                    MessageKey = text ?? kind.ToString(),
                });
        }

        /// <summary>Sends a reward that a screen shows with its way to the mailbox. What no mail can carry is booked at once.</summary>
        public EventReward SendReward(MAIL_TYPE kind, string type, string code, int count, string? text = null)
        {
            if (type is "DECO_ITEM" or "ZNPOINT" or "HEART_FREE_APPLY" or "EV_FIZZOGUN")
                return player.Give(type, code, count);
            player.Send(kind, type, code, count, text);
            return new() { rewardType = type, rewardCode = code, rewardCount = count };
        }

        /// <summary>Sends tickets that are used from the mailbox, one per mail.</summary>
        public void SendTickets(string code, int count)
        {
            var kind = code switch
            {
                "TICKET_NC" => MAIL_TYPE.MT_TICKET_NC,
                "TICKET_SC" => MAIL_TYPE.MT_TICKET_SC,
                "TICKET_DECO" => MAIL_TYPE.MT_TICKET_DECO,
                _ => throw new ArgumentException($"there is no ticket {code}", nameof(code)),
            };
            for (var i = 0; i < count; i++)
                player.Send(new Mail { Type = (int)kind, Code = code, Count = 1, MessageKey = kind.ToString() });
        }

        public void Send(Mail mail)
        {
            mail.Id = ++player.Mailbox.LastId;
            mail.SentAt = player.Now;
            mail.Until = player.Now + (mail.IsTicket || (MAIL_TYPE)mail.Type is MAIL_TYPE.MT_PACKAGE or MAIL_TYPE.MT_SHOP_GOODS ? DaysPaidKept : DaysKept) * 86_400;
            player.Mailbox.Mails.Add(mail);
            player.News.Mails++;
        }

        /// <summary>The days on which the player was away don't count for the mails. Some may have been sent by a clock that ran ahead.</summary>
        /// <param name="left">When that began.</param>
        public void KeepMails(long left)
        {
            foreach (var mail in player.Mailbox.Mails.Where(mail => mail.Until > left))
                mail.Until += Math.Max(0, player.Now - Math.Max(left, mail.SentAt));
        }

        /// <summary>Throws away what has long been over. The last ones are kept, as they come back when a clock that runs ahead is set right.</summary>
        public void ClearMails() => player.Mailbox.Mails.RemoveAll(mail => mail.Until + DaysKept * 86_400 < player.Now);

        /// <summary>The mails that are still there. One with a character that this version of the game doesn't have stays hidden.</summary>
        public IEnumerable<Mail> Mails => player.Mailbox.Mails.Where(mail => mail.Until > player.Now
            && (mail.AttachType != (int)ATTACH_TYPE.AT_CHARACTER || player.Tables.charInfoData.ContainsKey(mail.Code)));

        /// <summary>Hearts in the mailbox that can pay a start, time without hearts among them.</summary>
        public int MailedHearts => player.Mails.Where(static mail => IsHeart(mail) || IsHeartTime(mail)).Sum(static mail => mail.Count);

        public int MailedTickets(MAIL_TYPE kind) => player.Mails.Count(mail => mail.Type == (int)kind);

        /// <summary>Takes a heart out of the mailbox, or the shortest time in which none is needed.</summary>
        public void TakeMailedHeart()
        {
            var mail = player.Mails.FirstOrDefault(IsHeart) ?? player.Mails.Where(IsHeartTime).MinBy(static mail => HeartTime.Seconds(mail.Code))
                ?? throw new Refusal(Refusal.NoHeartMail);
            if (IsHeart(mail))
                player.AddHearts(1);
            else
                player.AddUnlimitedHearts(HeartTime.Seconds(mail.Code));
            if (--mail.Count == 0)
                player.Mailbox.Mails.Remove(mail);
        }

        public void UseTicket(MAIL_TYPE kind)
        {
            var mail = player.Mails.FirstOrDefault(mail => mail.Type == (int)kind);
            Refusal.Unless(mail != null, $"no ticket {kind}");
            player.Mailbox.Mails.Remove(mail!);
        }
    }

    extension(Mail mail)
    {
        /// <summary>The type of the reward that is attached.</summary>
        public string RewardType => Array.Find(attachments, row => (int)row.Attachment == mail.AttachType).Type;

        /// <summary>It is used, not taken.</summary>
        public bool IsTicket => (MAIL_TYPE)mail.Type is MAIL_TYPE.MT_COUPON_DISCOUNT or MAIL_TYPE.MT_TICKET_NC or MAIL_TYPE.MT_TICKET_SC or MAIL_TYPE.MT_TICKET_DECO;
    }

    static bool IsHeart(Mail mail) => mail.AttachType == (int)ATTACH_TYPE.AT_HEART;

    static bool IsHeartTime(Mail mail) => mail.AttachType == (int)ATTACH_TYPE.AT_HEART_FREE;

    static ATTACH_TYPE Attachment(string type, string code)
    {
        if (code == "TICKET_CG")
            return ATTACH_TYPE.AT_TICKET_CG;
        var found = Array.FindIndex(attachments, row => row.Type == type);
        return found >= 0 ? attachments[found].Attachment : throw new ArgumentException($"{type} can't be mailed", nameof(type));
    }
}
