using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Brings what every reply tells about the player's possessions into the user's state.</summary>
static class CommonUserFields
{
    const string PassPoints = "ZNPOINT";

    public static void Apply(ToC_UBase reply)
    {
        var user = GlobalDataManager.UserData;
        var lobby = UIManager.instance;
        user.packetUpdTime = reply.packetTime;

        var changed = false;
        Take(reply.chargedCoin, ref user.userChargedCoin, ref changed);
        Take(reply.chargedRuby, ref user.userChargedRuby, ref changed);
        Take(reply.chargedAmethyst, ref user.userChargedAmethyst, ref changed);
        Take(reply.freeCoin, ref user.userFreeCoin, ref changed);
        Take(reply.freeRuby, ref user.userFreeRuby, ref changed);
        Take(reply.freeAmethyst, ref user.userFreeAmethyst, ref changed);
        Take(reply.deco, ref user.userDeco, ref changed);
        Take(reply.starPoint, ref user.userStarPoint, ref changed);
        Take(reply.heart, ref user.userHeart, ref changed);
        Take(reply.infHeartTime, ref user.userinfHeartTime, ref changed);
        Take(reply.gachaTicket, ref user.userGachaTicket, ref changed);
        Take(reply.coinGachaTicket, ref user.userCoinGachaTicket, ref changed);
        // The seconds to the next heart differ in every reply and are no reason to draw the top bar anew.
        var ignored = false;
        Take(reply.heartChgTime, ref user.userHeartCoolTime, ref ignored);
        if (changed)
            user.RaiseChanged(reply.instantInfHeart == 1);

        ItemStock.Tell(reply.toldItems);
        if (reply.newGiftFlag != ToC_UBase.emptyValue)
            lobby.newGiftCount += reply.newGiftFlag;
        lobby.isQuestComplete |= reply.isQuestComplete > 0;
        EpisodeManager.SetStempComplete(reply.stampQuestFlag);
        user.RaiseApplied(reply);

        if (reply.znpassMissionCompletion is { } completion)
            TakePassMissions(completion, lobby);
        if (reply.newGiftDecoTicket > 0)
            TellDecorationTickets(reply.newGiftDecoTicket);
    }

    static void Take(int sent, ref int held, ref bool changed)
    {
        if (sent == ToC_UBase.emptyValue)
            return;
        changed |= held != sent;
        held = sent;
    }

    static void TakePassMissions(ZnPassMissionReward completion, UIManager lobby)
    {
        PassRecord.Take(completion);
        foreach (var reward in completion.missionReward ?? [])
        {
            var same = reward.rewardType == PassPoints
                ? lobby.znPassMissionRewardList.Find(waiting => waiting.rewardType == PassPoints)
                : null;
            if (same == null)
            {
                lobby.znPassMissionRewardList.Add(reward);
                continue;
            }
            same.rewardCode = reward.rewardCode;
            same.rewardCount += reward.rewardCount;
        }
    }

    static void TellDecorationTickets(int count) => Message.Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.NEW_TICKET_DECO);
        popup.SetNewTicketDeco(count);
    });
}
