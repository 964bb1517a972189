using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tickets that are used from the mailbox: for a character, a decoration, a stage, or cheaper goods.</summary>
sealed class MailTickets(PopupMailBoxList mailbox)
{
    static UserData User => GlobalDataManager.UserData;

    /// <returns>False when the mail is no ticket.</returns>
    public bool Use(MailBoxData mail)
    {
        switch (mail.Kind)
        {
            case MAIL_TYPE.MT_COUPON_DISCOUNT:
                PopupManager.instance.Open<PopupDiscount>().initPopupDiscount(mail.message, mail.mailId);
                return true;
            case MAIL_TYPE.MT_TICKET_NC:
                MailTaking.Confirm(mail, () => MeetFriend(mail), "POP_TICKET_NC_GET");
                return true;
            case MAIL_TYPE.MT_TICKET_SC:
                SkipStage();
                return true;
            case MAIL_TYPE.MT_TICKET_DECO:
                MailTaking.Confirm(mail, () => GetDecoration(mail), "CONFIRM_TICKET_DECO_GET");
                return true;
            default:
                return false;
        }
    }

    void MeetFriend(MailBoxData mail) => mailbox.Ask<ToC_ncticketgacha>(new ToS_ncticketgacha { mailId = mail.mailId }, reply =>
    {
        mailbox.Remove(mail);
        if (reply.myBuddy is [{ charCode: not "" } friend, ..])
            PopupGacha.Welcome(friend);
    });

    /// <summary>Whoever has all decorations gets points instead.</summary>
    void GetDecoration(MailBoxData mail)
    {
        var points = User.userDeco;
        mailbox.Ask<ToC_decoticketgacha>(new ToS_decoticketgacha { mailId = mail.mailId }, reply =>
        {
            mailbox.Remove(mail);
            if (reply.decoCode == "")
                Message.Received(new() { rewardType = "DECO", rewardCode = "DECO", rewardCount = User.userDeco - points }, "GIFTBOX_ALL_DECO", ATTACH_TYPE.AT_DECO);
            else
                Rewards.ShowBooked("DECO_ITEM_GET_NEW", [new() { rewardType = "DECO_ITEM", rewardCode = reply.decoCode, rewardCount = 1 }]);
        });
    }

    void SkipStage()
    {
        var isInLobby = SceneManager.instance.GetRunningSceneName() == "Episode";
        if (!isInLobby && PlayState.Now.ingameEventType != INGAME_EVENT_TYPE.NONE)
            Message.Tell("ALERT_TICKET_SC_NO");
        else if (!ClearTicket.IsAllowed)
            Message.Tell("ALERT_TICKET_SC_CONDITION");
        else if (User.focusEpisode != User.userMaxEpisode)
            Message.Ask(GoToLastEpisode, "CONFIRM_TICKET_SC_GO");
        else if (UIManager.instance.isMaxStageClear)
            Message.Tell("ALERT_TICKET_SC");
        else
            ClearTicket.Use();
    }

    void GoToLastEpisode()
    {
        mailbox.Clicked_Close();
        EpisodeManager.Find<PanelEpisode>()?.Init(User.userMaxEpisode, bridge: true);
    }
}
