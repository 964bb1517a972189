using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The wave-decoration event: each wave wins the next decoration of a room.</summary>
static class RoomMakeover
{
    const string Event = "EV_WAVEDECO";

    public static ToC_wedscene wedscene(Player player, ToS_wedscene request)
    {
        var run = player.MustRun(Event);
        var state = player.Get<WaveState>(run.Id);
        var slots = player.Get<MakeoverSlots>(run.Id);
        state.HasJoined = true;
        var waves = player.Waves(run.Code);
        return new ToC_wedscene
        {
            eventCode = run.Code,
            rmnTime = run.End - player.Now,
            waveOrder = state.Order,
            waveOrderMax = waves,
            stageInfo = state.Order > waves ? null : player.Tell(player.Stages(run.Code, state.Order), 0),
            heartInGiftbox = player.MailedHearts,
            collectionSlot1 = slots.Turns,
            collectionSlot2 = slots.Points,
            collectionList = player.Collection().ConvertAll(set => new WaveDecoCollection
            {
                setId = set.setId,
                totalLevel = set.characters!.Sum(character => player.Character(character)!.level),
                tier = set.tierNo,
            }),
        };
    }

    public static ToC_wedcollection wedcollection(Player player, ToS_wedcollection request)
    {
        var slots = player.Get<MakeoverSlots>(player.MustRun(Event).Id);
        var (turns, points) = (request.collectionSlot1, request.collectionSlot2);
        Refusal.Unless(turns == "" || turns != points, $"{turns} can't be in both slots");
        var owned = player.Collection();
        Refusal.Unless(turns == "" || owned.Exists(set => set.setId == turns), $"nobody of {turns} is owned");
        Refusal.Unless(points == "" || owned.Exists(set => set.setId == points), $"nobody of {points} is owned");
        (slots.Turns, slots.Points) = (turns, points);
        return new() { collectionSlot1 = turns, collectionSlot2 = points };
    }

    public static ToC_wedstagestart wedstagestart(Player player, ToS_wedstagestart request)
    {
        var run = player.MustRun(Event);
        Refusal.Unless(request.waveOrder == player.Get<WaveState>(run.Id).Order, $"wave {request.waveOrder} is not next");
        player.StartRun(player.Stages(run.Code, request.waveOrder), run, request.waveOrder, player.Settings["WED_ENTER_COST"],
            player.Characters.Playing, boosters: null, request.useGiftHeart);
        return new ToC_wedstagestart
        {
            inMysteryBoxEvent = 1,
            inChurrosEvent = player.IsFindingChurros ? 1 : 0,
            waveOrder = request.waveOrder,
            skillFailCount = player.SkillFails,
            heartInGiftbox = player.MailedHearts,
        };
    }

    public static ToC_wedstagecontinue wedstagecontinue(Player player, ToS_wedstagecontinue request) =>
        new() { continuation = player.Continue(PlayMode.WaveDeco), skillFailCount = player.SkillFails };

    public static ToC_wedstageend wedstageend(Player player, ToS_wedstageend request)
    {
        var outcome = player.End(PlayMode.WaveDeco, request);
        var (next, decoration) = player.GoOn(outcome, request, player.Stages, player.WinDecoration);
        return outcome.Tell(request, new ToC_wedstageend
        {
            skillFailCount = player.SkillFails,
            nextStageInfo = next,
            finishReward = decoration,
        });
    }

    extension(Player player)
    {
        public WaveDecoEvent? MakeoverInLobby()
        {
            if (player.Running(Event) is not { } run)
                return null;
            var state = player.Get<WaveState>(run.Id);
            return new()
            {
                eventCode = run.Code,
                rmnTime = run.End - player.Now,
                newParticipation = !state.HasJoined,
                completeFlag = state.Order > player.Waves(run.Code),
                waveOrder = state.Order,
            };
        }

        /// <returns>Nothing for a decoration that the player had: the reply tells of the ticket in its place.</returns>
        EventReward? WinDecoration(string run, int order)
        {
            player.Get<WaveState>(run).Order = order + 1;
            var rewards = player.EventText(run, "WED_CLEAR_REWARD");
            var reward = player.Tables.waveDecoClearRewardData.Find(row => row.wed_clear_reward == rewards && row.wed_order == order)!;
            var won = player.Give(reward.rewardtype, reward.rewardcode, reward.rewardcount);
            return player.News.DecorationTickets > 0 ? null : won;
        }

        int Waves(string run)
        {
            var map = player.EventText(run, "WED_MAP");
            return player.Tables.waveDecoStageMapData.Count(row => row.wed_map == map);
        }

        List<OpenPlay> Stages(string run, int order)
        {
            var map = player.EventText(run, "WED_MAP");
            var wave = player.Tables.waveDecoStageMapData.Find(row => row.wed_map == map && row.wed_map_order == order)
                ?? throw new Refusal(Refusal.General, $"there is no wave {order}");
            return WaveRuns.StagesOfFile(PlayMode.WaveDeco, wave.wed_episode, wave.stagemap);
        }
    }
}
