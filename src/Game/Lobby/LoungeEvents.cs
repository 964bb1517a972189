using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Takes over what the lobby's reply tells of notices, events, sales and mails.</summary>
static class LoungeEvents
{
    static UIManager Lobby => UIManager.instance;

    public static void InitEventState(ToC_lounge reply)
    {
        TakeNotices(reply);
        Notificator.instance.TakeNextGift(reply);
        EpisodeManager.SetCharacterBadge(reply.setCompRwdConut >= 1 || reply.charMenuInfo is { newCharCount: > 0 });
        EpisodeManager.SetCharacterPotionBadge();
        TakeEvents(reply);
        Lobby.newGiftCount = reply.mailCount;
        EpisodeManager.SetMailBoxBadge();
        EpisodeManager.SetMailBoxSpecialAnim(reply.mailSpecialCount);
        TakeGachaEvents(reply);
        Replace(Lobby.list_SellCoolTime, reply.sellInfo, static sale => sale.productCode);
        GlobalDataManager.keyBlockGen = reply.mysteryBoxEvent != null;
        QueueMessages(reply);
        Lobby.loginAttendData = reply.loginAttend;
    }

    static void TakeNotices(ToC_lounge reply)
    {
        if (reply.newBannerFlag == 1)
        {
            NoticeDays.Forget();
            NoticeDays.HasNews = true;
        }
        Lobby.list_BannerDetail = [.. reply.sysBannerEvents ?? []];
        Lobby.list_Banner = [.. reply.bannerEvents ?? []];
        Lobby.list_BannerInfo = [.. reply.bannerList ?? []];
        Lobby.gachaBanner = reply.gachaBannerEvents is [var first, ..] ? first : -1;
    }

    static void TakeEvents(ToC_lounge reply)
    {
        Replace(Lobby.list_Event, reply.eventList, static row => row.eventId);
        Lobby.list_EventStageClearData = [.. reply.stageClearEvent ?? []];
        Lobby.spinNibbetData = reply.loginEvent;
        foreach (var row in GameEvents.Current.All)
            row.Record.Take(reply);
        // A guest who has come is told once, and may still wait to be seen.
        reply.collectGimo?.gimo ??= Lobby.collectGimoData?.gimo;
        Lobby.collectGimoData = reply.collectGimo;
        GameEvents.Current.Forget(ended: true);
    }

    static void TakeGachaEvents(ToC_lounge reply)
    {
        Lobby.propUpData = reply.propUpEvent;
        Lobby.specialGachaData = reply.specialGachaEvent;
        Lobby.newCharData = reply.newCharEvent;
        EpisodeManager.Find<GachaEventBadge>()?.Show();
    }

    /// <summary>What quests and events brought comes last.</summary>
    static void QueueMessages(ToC_lounge reply)
    {
        MassMessages.Init(reply.massMessage);
        MassMessages.AddMassMessageQuest(reply.quest);
        MassMessages.AddMassMessageAzit(reply.azitEvent?.rankReward);
        MassMessages.AddMassMessageFizzoGun(reply.fizzoGunEvent);
        MassMessages.AddMassMessageFizzoGun(reply.fizzoGunEvent2);
        MassMessages.AddMassMessageMiniGame(reply.minigameInfo?.rankReward);
        MassMessages.AddMassMessageCheerUp(reply.cheerupEvent);
        MassMessages.AddMassMessageEpisodeReward(reply.episodeRewards);
    }

    static void Replace<TKey, TRow>(Dictionary<TKey, TRow> rows, List<TRow>? received, Func<TRow, TKey> key) where TKey : notnull
    {
        rows.Clear();
        foreach (var row in received ?? [])
            rows[key(row)] = row;
    }
}
