using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>What the lobby shows when it opens.</summary>
static class Lobby
{
    public static ToC_lounge lounge(Player player, ToS_lounge request)
    {
        player.ReceiveFromFriends();
        player.SettlePastEvents();
        player.SendForgottenBoxes();
        player.MoveIn();
        player.Set(new UnreadGifts());
        var progress = player.Progress;
        var lastStage = player.Settings.Value("stage_max");
        var hasNewStages = player.OpenNewStages();
        var notices = Notices(player);
        player.ClearMails();
        // Three stars bring a stage's decoration, too.
        var hasAllStars = Enumerable.Range(1, lastStage).All(progress.HasDecoration);
        var lobby = new ToC_lounge
        {
            maxClearNewEpOpen = hasNewStages,
            maxEpOfGame = player.Settings.Value("episode_max"),
            maxEpisode = player.Episode(progress.Highest),
            maxStage = progress.Highest,
            maxStageClear = progress.IsCleared(lastStage),
            completeStageStar = hasAllStars,
            completeStageDeco = hasAllStars,
            curEpisode = player.Episode(progress.Current),
            curStage = progress.Current,
            curCharCode = player.Characters.Playing,
            gameId = player.Account.GameId,
            mid = player.Account.Mid,
            couponEnable = 1,
            quest = player.PayQuests(),
            epQuestRwdCount = player.ReadyEpisodeRewards(request.episode > 0 ? request.episode : player.Episode(progress.Highest)),
            specialGachaEvent = player.SpecialGacha,
            propUpEvent = player.LuckyGacha,
            eventList = PrizeEvent(player),
            stageClearEvent = player.Prizes(),
            roomList = player.RoomList(),
            bubbleList = player.OfferBubbles(),
            shop = player.ShopNews(),
            sellInfo = player.LimitedProducts(),
            rubySaleEvent = player.Sale("RUBY"),
            coinSaleEvent = player.Sale("COIN"),
            episodeRewards = player.OpenRewardBox(),
            minigameInfo = player.SnakeInLobby(),
            massMessage = notices.Count > 0 ? notices : null,
            mysteryBoxEvent = player.BoxesOfTheDay(),
            loginAttend = player.Attend(),
            findingChurrosEvent = player.Churros(inLobby: true),
            loginEvent = player.SpinInLobby(),
            agachaEvent = player.AmethystsInLobby(),
            seasonEvent = player.SeasonInLobby(),
            waveEvent = player.WavePartyInLobby(),
            wedEvent = player.MakeoverInLobby(),
            azitEvent = player.HideoutInLobby(),
            wave2Event = player.JigsawInLobby(),
            fizzoGunEvent = player.GunsInLobby("EV_FIZZOGUN1"),
            fizzoGunEvent2 = player.GunsInLobby("EV_FIZZOGUN2"),
            collectGimo = player.GimoInLobby(),
            collectStampsEvent = player.StampsInLobby(),
            znpassEvent = player.PassInLobby(),
            cheerupEvent = player.CheerUpInLobby(),
            teambattleInfo = player.TeamBattleInLobby(),
            zncEvent = player.ChallengeInLobby(),
            // What has just come with all this counts as well.
            charMenuInfo = CharacterMenu(player),
            setCompRwdConut = player.ReadyGifts,
            mailCount = player.Mails.Count() + (player.Mailbox.Ad.IsOver(player.Now) ? 1 : 0),
            mailSpecialCount = player.Mails.Count(static mail => mail.IsTicket),
        };
        if (Calendar.IsWinter(player.Now))
            (lobby.effectCode, lobby.bgmCode) = ("EFF_SNOW", "BGM_WINTER");
        if (player.ComingGift is { } gift)
            (lobby.setId, lobby.setRmnTime) = (gift.setId, gift.rmnTime);
        player.ShowNotices(lobby);
        return lobby;
    }

    /// <summary>What the server has to tell, once.</summary>
    static List<MassMessage> Notices(Player player)
    {
        var notices = new List<MassMessage>();
        var realm = player.Realm;
        if (realm.Notice != "" && player.Account.NoticeRead != realm.Run)
        {
            player.Account.NoticeRead = realm.Run;
            notices.Add(new() { msgId = 1, msgType = "STR_KEY", msgKey = realm.Notice });
        }
        if (realm.CutShort.TryRemove(player.Id, out _))
            notices.Add(new() { msgId = 2, msgType = "STR_KEY", msgKey = "NOTICE_CUT_SHORT" });
        if (player.WelcomeBack() is { } welcome)
            notices.Add(welcome);
        return notices;
    }

    static CharMenuInfo CharacterMenu(Player player)
    {
        var potion = player.Tables.expPotionData.Keys.LastOrDefault(code => player.Items[code] > 0);
        return new CharMenuInfo
        {
            newCharCount = player.Characters.Owned.Values.Count(static character => character.IsNew),
            potionInfo = potion == null ? null : new() { itemCode = potion, itemAmount = player.Items[potion] },
        };
    }

    static List<EventInfoData> PrizeEvent(Player player) => player.Running(StageClears.PrizeEvent) is { } run
        ? [new EventInfoData { eventId = 1, eventType = StageClears.PrizeEvent, rmnTime = run.End - player.Now }]
        : [];
}
