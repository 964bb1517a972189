/*
 * Plays one stage of an event for a simulated person, with a public method for each event, called
 * through the rows of EventHabit.All. A method asks the server for the event's scene, notes the
 * progress it shows, and returns false when nothing can be played now. Otherwise it sends the
 * start request, lets Person.Play run the stage, and sends the end request made from that play, in
 * this order. The Person carries the state between them: its Lobby, Items and Purse decide what is
 * sent.
 */
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Bench.Days;

/// <summary>Events with rankings and maps of their own.</summary>
static class Contests
{
    public static bool Season(Person person)
    {
        var scene = person.Ask<ToC_sescene>(new ToS_sescene());
        var settings = person.Tables.Settings;
        person.Note("season", scene.eventCode, scene.stages!.Count(static stage => stage.clearFlag == 1), scene.stages!.Count);
        // The first stage not yet cleared goes first; once all are cleared, the first with fewer
        // than three stars. With flags 1, 1, 0 it is the third stage; with flags 1, 1, 1 and stars
        // 3, 2, 3 the second. Null means that nothing is left.
        var stage = scene.stages!.Find(static stage => stage.clearFlag == 0) ?? scene.stages!.Find(static stage => stage.star < 3);
        if (stage == null || !person.HasHearts)
            return false;
        person.Ask<ToC_sestart>(new ToS_sestart { stage = stage.stage, charCode = person.Friend, boosters = person.Boosters("BS_ADDTURN") });
        var play = person.Play(settings.EventText(scene.eventCode, "SE_MAP"), stage.stage, new() { Drops = person.Drops },
            item => new ToS_seproc { stage = stage.stage, item = item }, new ToS_secontinue());
        person.Ask<ToC_seend>(play.Report<ToS_seend>());
        return true;
    }

    public static bool Hideout(Person person)
    {
        var scene = person.Ask<ToC_azitscene>(new ToS_azitscene());
        // Noted before the hearts are checked, so a visit without hearts still counts as a day of
        // the event, which EventDiary.Whole goes by.
        person.Note("hideout", scene.eventCode, scene.totalLike, int.Parse(person.Tables.Settings.EventText(scene.eventCode, "AZ_LIKE_REWARD_MAX")));
        if (!person.HasHearts)
            return false;
        var floor = person.Ask<ToC_azitstart>(new ToS_azitstart { stage = scene.curAzitStage, charCode = person.Friend });
        var place = EpisodePlace.Of(floor.realStage);
        var play = person.Play($"Episode{place.Episode}", place.MapIndex, new() { EventType = INGAME_EVENT_TYPE.AZIT, IsCleared = true, Drops = person.Drops },
            item => new ToS_azitproc { stage = floor.stage, item = item }, new ToS_azitcontinue());
        person.Ask<ToC_azitend>(play.Report<ToS_azitend>());
        return true;
    }

    /// <summary>Five hard stages a day, of which the last one needs the others. The goal is what half of all players reach in a season.</summary>
    public static bool BrandChallenge(Person person)
    {
        const double pointsOfHalf = 450;
        var scene = person.Ask<ToC_zncscene>(new ToS_zncscene());
        // 450 points count as all of it, 225 as 0.5. The length of 14 makes a run whole from 13
        // noted days on, where the default of 7 asks for 6.
        person.Note("brand challenge", $"season {scene.seasonNo}", scene.seasonPoint, pointsOfHalf, length: 14);
        // With sets to choose from, the first is selected and the reply brings its stages; when
        // selectSet is null or empty, those of the scene are used.
        var stages = scene.selectSet is [var set, ..] ? person.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = set.selectNo }).stageList : scene.stageList;
        if (stages!.Find(static stage => !stage.isComplete) is not { } stage || !person.HasHearts)
            return false;
        person.Ask<ToC_zncstagestart>(new ToS_zncstagestart { episodeName = stage.episodeName, stage = stage.stageNo, charCode = person.Friend, boosters = person.Boosters("BS_ADDTURN") });
        var play = person.Play("Episode" + stage.episodeName, stage.stageNo, new() { Drops = person.Drops }, static item => new ToS_zncstageproc { item = item },
            new ToS_zncstagecontinue { episodeName = stage.episodeName, stage = stage.stageNo });
        person.Ask<ToC_zncstageend>(play.Report<ToS_zncstageend>());
        return true;
    }

    /// <summary>Wins blasters and shoots them at once.</summary>
    public static bool BubbleBlaster(Person person)
    {
        // The first of the two events that isn't null gives the type, which all requests below
        // repeat. EventHabit calls this only when one of them is there.
        var type = (person.Lobby.fizzoGunEvent ?? person.Lobby.fizzoGunEvent2)!.eventType;
        var scene = person.Ask<ToC_qygunscene>(new ToS_qygunscene { eventType = type });
        for (var blasters = scene.totalGun; blasters > 0; blasters--)
            person.Ask<ToC_qygunshoot>(new ToS_qygunshoot { eventType = type, count = 1 });
        person.Note("bubble blaster", scene.eventCode, scene.lastCollect, int.Parse(person.Tables.Settings.EventText(scene.eventCode, "ZG_BANG_REWARD_MAX")));
        if (!person.HasHearts)
            return false;
        if (scene.diffDownFlag)
            person.Ask<ToC_qygundiffidown>(new ToS_qygundiffidown { eventType = type });
        var stage = person.Ask<ToC_qygunstart>(new ToS_qygunstart { eventType = type, charCode = person.Friend });
        var place = EpisodePlace.Of(stage.realStage);
        var play = person.Play($"Episode{place.Episode}", place.MapIndex, new() { EventType = INGAME_EVENT_TYPE.FIZZOGUN, IsCleared = true, Drops = person.Drops },
            item => new ToS_qygunproc { eventType = type, item = item }, new ToS_qyguncontinue { eventType = type });
        var report = play.Report<ToS_qygunend>();
        report.eventType = type;
        person.Ask<ToC_qygunend>(report);
        return true;
    }

    /// <summary>Ten friends cheer, a round each; the best first.</summary>
    public static bool CheerUp(Person person)
    {
        const int rounds = 10;
        var scene = person.Ask<ToC_cheerupscene>(new ToS_cheerupscene());
        var gifts = person.Tables.cheerUpRivalRewardData.FindAll(row => row.cu_rival_reward == person.Tables.Settings.EventText(scene.eventCode, "CU_RIVAL_REWARD"));
        person.Note("cheer-up", scene.eventCode, scene.bestScore, gifts[^1].cu_score_need);
        // scene.rival serves as the index of the next gift, so those before it are skipped. With
        // needs of 100, 200, 300 and 400, a rival of 2 and a best score of 350, the gift at 300 is
        // taken and the loop stops at 400. A score equal to the need isn't enough.
        for (var taken = scene.rival; taken < gifts.Count && scene.bestScore > gifts[taken].cu_score_need; taken++)
            person.Ask<ToC_cheeruprivalgift>(new ToS_cheeruprivalgift());
        if (scene.mask >= person.Tables.Settings.Value("CU_MASK_NEED_COUNT"))
            person.Try<ToC_cheerupmaskgift>(new ToS_cheerupmaskgift { giftCode = ToS_cheerupmaskgift.Day });
        // && binds before ||: too few friends end it in any round, but missing hearts only after
        // round 1. The first round goes on without hearts.
        if (scene.buddys!.Count < rounds || !person.HasHearts && scene.roundNo > 1)
            return false;

        // Ten rounds that the server already holds are kept, so a game under way goes on with its
        // team; otherwise the ten friends of the highest level are taken.
        var team = scene.rounds is { Count: rounds } chosen ? chosen.ConvertAll(static round => round.charCode)
            : [.. scene.buddys.OrderByDescending(static friend => friend.level).Take(rounds).Select(static friend => friend.charCode)];
        if (scene.rounds is not { Count: rounds })
            person.Ask<ToC_cheerupbuddy>(new ToS_cheerupbuddy { rounds = [.. team.Select(static (code, index) => new CheerUpRound { roundNo = index + 1, charCode = code })] });
        person.Ask<ToC_cheerupstart>(new ToS_cheerupstart { roundNo = scene.roundNo, charCode = team[scene.roundNo - 1], boosters = person.Boosters("BS_ADDTIME", "BS_SCOREUP") });
        // Neither an item nor a continue is passed, so the play uses none. The bonus given here
        // stands, because Person.Play puts in the person's own only where it finds 0.
        var play = person.Play(person.Tables.Settings.EventText(scene.eventCode, "CU_MAP"), scene.roundNo, new() { ScoreBonusPercent = CheerPower(person, scene, team[scene.roundNo - 1]) });
        var report = play.Report<ToS_cheerupend>();
        (report.roundNo, report.mask) = (scene.roundNo, play.Masks);
        person.Ask<ToC_cheerupend>(report);
        return true;
    }

    /// <summary>The stars of the map, the levels of all costumes of the friend, and the one that cheers.</summary>
    static float CheerPower(Person person, ToC_cheerupscene scene, string code)
    {
        var settings = person.Tables.Settings;
        var row = person.Tables.charInfoData[code];
        var family = scene.buddys!.FindAll(friend => person.Tables.charInfoData[friend.charCode].chartype == row.chartype);
        // Three parts are added up, and the first two get 1 each on top. 90 stars at a
        // CU_BONUS_PT_STAR of 30 would give 4, and 50 levels at a CU_BONUS_PT_CHAR of 100 would
        // give 1.5. The casts keep the fractions.
        return scene.episodeStar / (float)settings.Value("CU_BONUS_PT_STAR") + 1
            + family.Sum(static friend => friend.level) / (float)settings.Value("CU_BONUS_PT_CHAR") + 1
            + person.Tables.GetCharGradeData(row.tier)!.ScoreBonus(family.Find(friend => friend.charCode == code)!.level);
    }

    public static bool TeamBattle(Person person)
    {
        var code = person.Lobby.teambattleInfo!.eventCode;
        if (person.Lobby.teambattleInfo.team == "")
        {
            var heads = person.Tables.teamBattleEvent.FindAll(row => row.eventcode == code && row.tb_key.StartsWith("CHAR_TEAM", StringComparison.Ordinal));
            person.Ask<ToC_teambattleselectteam>(new ToS_teambattleselectteam { teamCharCode = heads[0].rewardcode });
            // Lobby is renewed only by EnterLobby, so the choice is written into it by hand;
            // otherwise another try before then would select a team again.
            person.Lobby.teambattleInfo.team = heads[0].rewardcode;
        }
        var scene = person.Ask<ToC_teambattlescene>(new ToS_teambattlescene());
        var quests = person.Tables.teamBattleQuestData.Count(row => row.tb_quest_code == person.Tables.Settings.EventText(code, "TB_QUEST_CODE"));
        // The current quest isn't done yet, so a tbOrder of 4 counts as 3 done; no quest at all
        // counts as all done.
        person.Note("team battle", code, scene.quest == null ? quests : scene.quest.tbOrder - 1, quests);
        if (scene.left == 0)
            return false;
        person.Ask<ToC_teambattlestart>(new ToS_teambattlestart { charCode = person.Friend, boosters = person.Boosters("BS_ADDTIME", "BS_SCOREUP") });
        var play = person.Play(person.Tables.Settings.EventText(code, "TB_MAP"), 1, new(), static item => new ToS_challengeproc { item = item });
        // EventDiary keeps the highest figure and each date once, so this second note on the same
        // day can only raise the progress.
        if (person.Ask<ToC_teambattleend>(play.ReportBattle()).quest is { } met)
            person.Note("team battle", code, met.tbOrder, quests);
        return true;
    }
}
