/*
 * Collects what costs nothing at a visit. Take is the way in: the wheel and the shop ask for their
 * own state first, the steps after them go by the Lobby that the person last entered, and the
 * mails come last. Ask lets a refusal through as an exception, so the steps look at flags, counts
 * or cooldowns before they claim; Try is for a request that may be refused all the same.
 */
using Zuno.Protocol;

namespace Zuno.Bench.Days;

/// <summary>What is there for the taking at a visit: mails, the wheel, free goods, gifts for ads, boxes and finished quests.</summary>
static class Gifts
{
    public static void Take(Person person)
    {
        Spin(person);
        TakeFreeGoods(person);
        var lobby = person.Lobby;
        if (lobby.collectGimo is { isTakenDailyReward: false, isHaveNextGimo: true })
            person.Ask<ToC_gimoDailyRewards>(new ToS_gimoDailyRewards());
        // Each reply replaces the box both here and in the lobby, where Person.Drops reads its
        // grade. At grade 2, three keys are enough and two aren't. The loop ends at grade 5, or
        // when there is no box.
        for (var box = lobby.mysteryBoxEvent; box is { boxGrade: < 5 } && box.key > box.boxGrade;)
            box = lobby.mysteryBoxEvent = person.Ask<ToC_znboxreward>(new ToS_znboxreward()).box;
        if (lobby.setCompRwdConut > 0)
            person.Ask<ToC_buddysetreward>(new ToS_buddysetreward
            {
                sets = [.. person.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene()).collection!.Where(static set => set.rwdState == 1).Select(static set => set.setId)],
            });
        for (var episode = 1; episode <= lobby.maxEpisode; episode++)
            TakeQuests(person, episode);
        ReadMails(person);
    }

    static void Spin(Person person)
    {
        var wheel = person.Ask<ToC_logineventscene>(new ToS_logineventscene());
        // This spin and the one for an ad have cooldowns of their own, so a visit can bring none,
        // one or both.
        if (wheel.cooltime == 0)
            wheel.eventProc = person.Ask<ToC_logineventproc>(new ToS_logineventproc()).eventProc;
        if (wheel.adCooltime == 0)
            wheel.eventProc = person.Ask<ToC_adwatchforspinqf>(new ToS_adwatchforspinqf()).eventProc;
        // Each spin above has replaced eventProc, so the count noted here, and the flag checked
        // next, are those after the last spin.
        person.Note("wheel", "wheel", wheel.eventProc!.procCount, wheel.eventProc.max);
        if (wheel.eventProc.completeFlag == 1)
            person.Ask<ToC_logineventreward>(new ToS_logineventreward());
    }

    static void TakeFreeGoods(Person person)
    {
        var shop = person.Ask<ToC_shop>(new ToS_shop());
        foreach (var goods in shop.dailyGoods!.Where(static goods => goods is { costCount: 0, soldOut: false }))
            person.Ask<ToC_purchasedailygoods>(new ToS_purchasedailygoods { dgNo = goods.dgNo });
        if (shop.adCooltime == 0)
            person.Ask<ToC_purchaseadgoods>(new ToS_purchaseadgoods());
    }

    static void TakeQuests(Person person, int episode)
    {
        const int ready = 1;
        var quests = person.Ask<ToC_episodequest>(new ToS_episodequest { episode = episode });
        foreach (var quest in quests.quest!.Where(static quest => quest.completeFlag == ready))
            person.Ask<ToC_episodequestreward>(new ToS_episodequestreward { questId = quest.questId });
        // questState has a questId of its own and is claimed apart from the quests in the list; a
        // null one doesn't match.
        if (quests.questState is { completeFlag: ready } all)
            person.Ask<ToC_episodequestreward>(new ToS_episodequestreward { questId = all.questId });
    }

    static void ReadMails(Person person)
    {
        if (person.Ask<ToC_mailbox>(new ToS_mailbox()).adCooltime == 0)
            person.Ask<ToC_adwatchforgiftbox>(new ToS_adwatchforgiftbox());
        var box = person.Ask<ToC_gettingmailall>(new ToS_gettingmailall());
        foreach (var mail in box.gift!)
        {
            switch ((MAIL_TYPE)mail.mailType)
            {
                case MAIL_TYPE.MT_TICKET_NC:
                    person.Ask<ToC_ncticketgacha>(new ToS_ncticketgacha { mailId = mail.mailId });
                    break;
                case MAIL_TYPE.MT_TICKET_DECO:
                    person.Try<ToC_decoticketgacha>(new ToS_decoticketgacha { mailId = mail.mailId });
                    break;
                // No request goes out for these two kinds.
                case MAIL_TYPE.MT_TICKET_SC or MAIL_TYPE.MT_COUPON_DISCOUNT:
                    break;
                default:
                    // Unlimited hearts begin at once: those of the next visit wait.
                    if ((ATTACH_TYPE)mail.attachType == ATTACH_TYPE.AT_CHARACTER || (ATTACH_TYPE)mail.attachType == ATTACH_TYPE.AT_HEART_FREE && person.Purse.UnlimitedHearts == 0)
                        person.Ask<ToC_gettingmailitem>(new ToS_gettingmailitem { mailId = mail.mailId });
                    break;
            }
        }
        // The server's amounts replace the counts that Person.Boosters and Person.Play have
        // lowered since; a code that isn't in the reply keeps its old count.
        foreach (var item in box.items!)
            person.Items[item.itemCode] = item.itemAmount;
    }
}
