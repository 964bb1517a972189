using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The way to the mailbox, from wherever the player wants to see it.</summary>
public static class Mailbox
{
    static UIManager Lobby => UIManager.instance;

    /// <param name="forceCloseCallBack">Handed to the mailbox, for when it closes to lead somewhere else.</param>
    /// <param name="won">What the player comes for; null for a look.</param>
    public static void sendMailbox(Action? forceCloseCallBack = null, List<EventReward>? won = null) =>
        Asking.AskInScene<ToC_mailbox>(new ToS_mailbox(), reply =>
        {
            setupMailData(reply.gift, reply.adCooltime);
            var mailbox = PopupManager.instance.Open<PopupMailBoxList>();
            mailbox.Init(Lobby.list_GiftData.Clear, forceCloseCallBack);
            if (won != null)
                mailbox.Unpack(won);
        });

    /// <summary>Takes over the mails of a reply. A video to watch stands first while one may be watched.</summary>
    public static void setupMailData(List<MailBoxData>? gift, long adCooltime)
    {
        Lobby.list_GiftData.Clear();
        if (adCooltime <= 0 && gift?.Exists(static mail => mail.mailType == (int)MAIL_TYPE.MT_AD) != true)
            Lobby.list_GiftData.Add(new() { mailType = (int)MAIL_TYPE.MT_AD, attachType = (int)ATTACH_TYPE.AT_AD, rmnTime = int.MaxValue });
        Lobby.list_GiftData.AddRange(gift ?? []);
        foreach (var mail in Lobby.list_GiftData)
            mail.updTime = World.Current.Time.UnixNow;
    }

    /// <summary>Seconds until a mail leaves.</summary>
    public static int TimeLeft(MailBoxData mail) => (int)Math.Clamp(Remaining.Of(mail.rmnTime, mail.updTime), 0, int.MaxValue);
}
