using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What a request brought about beside what it was asked for; its reply tells.</summary>
sealed class News
{
    public int Mails { get; set; }

    public bool QuestDone { get; set; }

    public bool StampDone { get; set; }

    /// <summary>Missions of the pass that were finished.</summary>
    public ZnPassMissionReward? PassMissions { get; set; }

    public bool UnlimitedHeartsStarted { get; set; }

    /// <summary>Decoration tickets that were given for decorations owned already.</summary>
    public int DecorationTickets { get; set; }

    public void Show(ToC_UBase reply)
    {
        if (Mails > 0)
            reply.newGiftFlag = Mails;
        if (QuestDone)
            reply.isQuestComplete = 1;
        reply.znpassMissionCompletion = PassMissions;
        if (StampDone)
            reply.stampQuestFlag = 1;
        if (UnlimitedHeartsStarted)
            reply.instantInfHeart = 1;
        if (DecorationTickets > 0)
            reply.newGiftDecoTicket = DecorationTickets;
    }
}
