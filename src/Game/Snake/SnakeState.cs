using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the replies told of the snake event. Each time counts from the reply that brought it.</summary>
sealed class SnakeState
{
    readonly Dictionary<string, MiniGameAd> ads = [];
    MiniGameBuff? buff;

    public static SnakeState Current => World.Current.State<SnakeState>();

    public string eventCode { get; set; } = "";

    /// <summary>How often the player has taken each gift.</summary>
    public List<MiniGameGift> miniGameGifts { get; private set; } = [];

    /// <summary>Whom the player is compared with: the next one ahead, or for the first the second.</summary>
    public MiniGameRank? miniGameTargetRank { get; private set; }

    public MiniGameRank? miniGameMyRank { get; private set; }

    public long miniGameMedalBuffTime => buff == null ? 0 : Remaining.Of(buff.remainTime, buff.packetTime);

    public bool b_miniGameMedalBuff => miniGameMedalBuffTime > 0;

    /// <summary>The gifts of the event that can still be taken, the first one first.</summary>
    public IEnumerable<DBMiniGameGiftData> OpenGifts =>
        Gifts.Where(gift => TimesTaken(gift) < gift.limitcount).OrderBy(static gift => gift.mg_giftid);

    public ICollection<DBMiniGameGiftData> Gifts =>
        MasterData.instance.GetMiniGameGiftData(MasterData.instance.Settings.EventText(eventCode, "MG_GIFT")).Values;

    public int TimesTaken(DBMiniGameGiftData gift) => miniGameGifts.Find(taken => taken.giftid == gift.mg_giftid)?.exchangeCnt ?? 0;

    /// <summary>Seconds until an ad can be watched again; 0 or less when it can be now.</summary>
    public long AdSeconds(string adCode) => ads.TryGetValue(adCode, out var ad) ? Remaining.Of(ad.coolTime, ad.packetTime) : 0;

    public void Take(ToC_minigamescene reply)
    {
        eventCode = reply.eventCode;
        miniGameGifts = reply.gifts ?? [];
        miniGameMyRank = reply.myRanking;
        miniGameTargetRank = Target(reply.topRanking?.ranker ?? [], reply.myRanking?.rank ?? 0);
        buff = null;
        reply.buffs?.ForEach(Take);
        reply.ads?.ForEach(Take);
        TakeMedals(reply.nowMedal, reply.totalMedal);
    }

    public void Take(MiniGameAd? ad)
    {
        if (ad != null)
            ads[ad.adCode] = ad;
    }

    public void Take(MiniGameBuff? running)
    {
        if (running?.buffCode == MiniGameBuff.DoubleMedals)
            buff = running;
    }

    public void Take(MiniGameGift? gift)
    {
        if (gift == null)
            return;
        miniGameGifts.RemoveAll(taken => taken.giftid == gift.giftid);
        miniGameGifts.Add(gift);
    }

    /// <summary>An ad was watched whose next one the reply doesn't tell.</summary>
    public void StartWait(string adCode) =>
        Take(new MiniGameAd { adCode = adCode, coolTime = MasterData.instance.Settings.Value(adCode), packetTime = World.Current.Time.UnixNow });

    /// <param name="total">What ranks the player; left as it is without one.</param>
    public static void TakeMedals(int now, int? total = null)
    {
        var user = GlobalDataManager.UserData;
        user.userMedal = now;
        user.userTotalMedal = total ?? user.userTotalMedal;
        PopupManager.instance.panelUITop?.SetTopUI();
    }

    static MiniGameRank? Target(List<MiniGameRank> top, int rank) => rank switch
    {
        1 => top.ElementAtOrDefault(1),
        > 100 => top.LastOrDefault(),
        _ => top.FirstOrDefault(),
    };
}
