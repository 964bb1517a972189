using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Bench.Days;

/// <summary>Events that collect something. Some go on by themselves while people play elsewhere: those only look how far they are.</summary>
static class Collections
{
    /// <summary>The chance of a wrong press at each step of the snake.</summary>
    const float Carelessness = 0.02f;

    public static bool Snake(Person person)
    {
        var (tables, settings) = (person.Tables, person.Tables.Settings);
        var scene = person.Ask<ToC_minigamescene>(new ToS_minigamescene());
        var gifts = tables.miniGameGiftData.FindAll(row => row.mg_gift_reward == settings.EventText(scene.eventCode, "MG_GIFT"));
        var friend = gifts.Find(static gift => gift.rewardtype == "CHAR")!;
        person.Note("snake", scene.eventCode, scene.totalMedal, friend.needcakecount);
        if (scene.nowMedal >= friend.needcakecount && scene.gifts!.TrueForAll(gift => gift.giftid != friend.mg_giftid))
            person.Ask<ToC_minigameexchange>(new ToS_minigameexchange { giftid = friend.mg_giftid });
        var price = settings["MG_PLAY_COIN"].CostCount;
        if (scene.ads!.Exists(static ad => ad is { adCode: "AD_MG_COIN", coolTime: 0 }))
            person.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = "GAIN_AD_COIN" });
        if (scene.ads!.Exists(static ad => ad is { adCode: "AD_MG_GIFT", coolTime: 0 }))
            person.Ask<ToC_minigamegain>(new ToS_minigamegain { gaincode = "GAIN_AD_GIFT" });
        if (person.Purse.Coins < price)
            return false;

        person.Ask<ToC_minigamestart>(new ToS_minigamestart());
        var places = tables.miniGameMapData.FindAll(static row => row.mg_map == "MG_MAP_001");
        var run = new SnakeRun(SnakeBalance.Read(key => tables.miniGameBalanceData.Find(row => row.mg_bal_key == key)?.mg_bal_value),
            new(places.Find(static row => row.mg_gimic == "ash")?.position, places.Find(static row => row.mg_gimic == "wood")?.position), person.NextSeed());
        run.Start();
        new SnakeBot(run, person.NextSeed()) { Carelessness = Carelessness }.Play();
        person.Time = person.Time.AddSeconds(run.Clock.Time);
        person.Ask<ToC_minigameend>(new ToS_minigameend { score = run.Medals });
        return true;
    }

    public static bool Churros(Person person)
    {
        if (person.Lobby.findingChurrosEvent is { newParticipation: true } known)
        {
            person.Ask<ToC_fcjoin>(new ToS_fcjoin());
            known.newParticipation = false;
        }
        var hunt = person.Ask<ToC_fcscene>(new ToS_fcscene()).findingChurrosEvent!;
        person.Note("churros", hunt.eventCode, hunt.churros, int.Parse(person.Tables.Settings.EventText(hunt.eventCode, "FC_CHURROS_REWARD_MAX")));
        return false;
    }

    /// <summary>Some stamps ask for a look at a screen. The first page that isn't full is the one that counts.</summary>
    public static bool Stamps(Person person)
    {
        var scene = person.Ask<ToC_stampscene>(new ToS_stampscene());
        person.Note("stamps", scene.eventCode, scene.pageInfos!.Sum(), scene.pageCount);
        var next = scene.pageInfos!.IndexOf(0) + 1;
        if (next > 0 && next != scene.selPage)
            person.Ask<ToC_stampscene>(new ToS_stampscene { page = next, selectFlag = 1 });
        foreach (var tap in (string[])["TAP_BTN_GACHA", "TAP_BTN_COLLECTION", "TAP_BTN_CHARINFO", "TAP_MAIN_CHAR"])
            person.Ask<ToC_eventclick>(new ToS_eventclick { questCode = tap });
        return false;
    }

    /// <summary>One draw at a time, as soon as there are amethysts for it.</summary>
    public static bool Amethysts(Person person)
    {
        var price = person.Tables.Settings["AG_COST_1"].CostCount;
        while (person.Purse.Amethysts >= price)
            person.Ask<ToC_agachagetting>(new ToS_agachagetting { costKey = "AG_COST_1" });
        var scene = person.Ask<ToC_agachascene>(new ToS_agachascene());
        person.Note("amethyst draw", scene.eventCode, scene.specialCount + (double)scene.gettingCount / scene.gettingMax, 1);
        if (scene.gettingCount >= scene.gettingMax && scene.specialCount < scene.specialMax)
            person.Ask<ToC_agachaspecial>(new ToS_agachaspecial());
        return false;
    }

    /// <summary>Missions bring its levels, each with a gift.</summary>
    public static bool Pass(Person person)
    {
        var scene = person.Ask<ToC_znpassscene>(new ToS_znpassscene());
        var season = person.Tables.znPassData[scene.znpassId];
        var levels = person.Tables.znPassLevelData.FindAll(level => level.lvgroup == season.level_group);
        foreach (var level in levels.Where(level => level.lv <= scene.znpassLevel && level.free_rw_type != "" && scene.levelRewardList!.TrueForAll(taken => taken.level != level.lv)))
            person.Ask<ToC_znpassrewardlevel>(new ToS_znpassrewardlevel { znpassLevel = level.lv });
        person.Note("pass", $"pass {scene.znpassId}", scene.znpassLevel, levels.Count, season.period);
        return false;
    }

    public static bool PrizeStages(Person person)
    {
        var prizes = person.Lobby.stageClearEvent!;
        person.Note("prize stages", $"{prizes[0].eventType} {prizes[0].stage}", prizes.Count(static prize => prize.clearFlag == 1), prizes.Count);
        return false;
    }
}
