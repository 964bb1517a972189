namespace Zuno.Puzzle;

public class MissionTests
{
    const string EmptyMap = "map\n........\n........\n........\n........\n........\n........\n........\n........";

    [Fact]
    public void LampsGoOutCountAndAreLitAgain()
    {
        var stage = Drawn.Stage("goal lamps 9\nlamps one steel-one steel-both\n" + EmptyMap);
        var mission = stage.lampMission;
        // A beginner's first lamp hangs low and shines on both sides.
        Assert.Equal((3, true, true, 2), (mission.Lamps[0].Row, mission.Lamps[0].Left, mission.Lamps[0].Right, mission.Lamps[0].MissionCount));
        Assert.Equal(3, mission.Lamps.Select(lamp => lamp.Row).Distinct().Count());

        List<int> rows = [.. mission.Lamps.Select(lamp => lamp.Row)];
        Assert.True(mission.processLampMission(rows));
        Assert.Equal((2, 2), (stage.statistics.MissionCurCount, stage.statistics.CollectLight));
        Assert.True(mission.processLampMission(rows));
        Assert.Equal((5, 5), (stage.statistics.MissionCurCount, stage.statistics.CollectLight));
        Assert.False(mission.processLampMission(rows));
        mission.generateLightLine();
        Assert.All(mission.Lamps, lamp => Assert.InRange(lamp.Row, stage.board.validBtm, stage.board.validTop));
    }

    [Fact]
    public void MoreLampsThanRowsWait()
    {
        var stage = Drawn.Stage("goal lamps 9\nlamps both both both\nmap\n....\n....");
        Assert.Equal([-1, 5, 6], stage.lampMission.Lamps.Select(lamp => lamp.Row).Order());
        Assert.True(stage.lampMission.processLampMission([5]));
        stage.lampMission.generateLightLine();
        Assert.Equal(2, stage.lampMission.Lamps.Count(lamp => lamp.Row >= 0));
    }

    [Fact]
    public void UfosNeverMeetAndStayBesideTheMap()
    {
        for (ulong seed = 0; seed < 20; seed++)
        {
            var stage = Drawn.Stage("goal ufos 9\nufos 7\nmap\n....\n....\n....\n....", seed);
            for (var i = 0; i < 50; i++)
            {
                var before = stage.ufoMission.Ufos.Select(ufo => ufo.Row).ToArray();
                stage.ufoMission.RandomMoveUfoList();
                var places = stage.ufoMission.Ufos.Select(ufo => (ufo.Row, ufo.Left)).ToArray();
                Assert.Equal(7, places.Distinct().Count());
                Assert.All(places.Zip(before), move => Assert.InRange(move.First.Row - move.Second, -1, 1));
                Assert.All(places, place => Assert.InRange(place.Row, stage.board.validBtm, stage.board.validTop));
            }
            var row = stage.ufoMission.Ufos[0].Row;
            var beside = stage.ufoMission.Ufos.Count(ufo => ufo.Row == row);
            Assert.True(stage.ufoMission.processUfoMission([row]));
            Assert.Equal(beside, stage.statistics.MissionCurCount);
            stage.ufoMission.SetUfoLine();
            Assert.All(stage.ufoMission.Ufos, ufo => Assert.True(ufo.Placed));
        }
    }

    /// <summary>Every boss has to go, also when a bomb that hurts it more took the first.</summary>
    [Fact]
    public void EachBossCountsOnce()
    {
        var stage = Drawn.Stage("k = boss\ngoal bosses\nmap\nk.k");
        Burst(Drawn.At(stage, 0, 0), EN_BSTSQ.SPLASH);
        Assert.Equal((1, false), (stage.statistics.MissionCurCount, stage.statistics.isClearMissionCount));
        Burst(Drawn.At(stage, 2, 0), EN_BSTSQ.SINGLE);
        Assert.Equal((2, true), (stage.statistics.MissionCurCount, stage.statistics.isClearMissionCount));

        void Burst(CellPos at, EN_BSTSQ hit)
        {
            while (stage.board.cells[at.X, at.Y].block != null)
                stage.bursts.BurstGem(at.X, at.Y, hit);
        }
    }

    [Theory]
    [InlineData(22, IntervalType.Fast10, 10)]
    [InlineData(36, IntervalType.Slow45, 45)]
    [InlineData(29, IntervalType.IntervalTypeMax, 0)]
    [InlineData(39, IntervalType.IntervalTypeMax, 0)]
    public void StageFilesNameIntervals(int option, IntervalType interval, int seconds)
    {
        Assert.Equal(interval, SpeedIntervals.optToIntervalType((OptionType)option));
        Assert.Equal(seconds, SpeedIntervals.getIntervalTime(interval));
    }

    [Fact]
    public void TimedStagesSpeedUpByTheirTable()
    {
        var mission = new TimeMission(new StageStart
        {
            Level = new Level(),
            StageType = STAGETYPE.CHEERUP,
            CheerUp = new Dictionary<string, int> { ["CU_FALLING_SPD_03"] = 500, ["CU_FALLING_SPD_07"] = 0 },
        });
        Assert.True(mission.GameSpeedChanged());
        Assert.False(mission.GameSpeedChanged());
        mission.decGameSpeed();
        Assert.False(mission.GameSpeedChanged());
        mission.incGameSpeed();
        mission.incGameSpeed();
        Assert.Equal((0.5f, 3f), (mission.getFallingTime, mission.getSupplyTime));
        for (var i = 0; i < 9; i++)
            mission.incGameSpeed();
        Assert.Equal((6, 0.8f), (mission.speedIdx, mission.getFallingTime));
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(17, 1, 17)]
    [InlineData(18, 2, 1)]
    [InlineData(34, 2, 17)]
    [InlineData(35, 3, 1)]
    public void StagesAreNumberedThroughAllEpisodes(int stage, int episode, int place) =>
        Assert.Equal(new EpisodePlace(episode, place), EpisodePlace.Of(stage));

    [Theory]
    [InlineData(30, INGAME_EVENT_TYPE.NONE, 0, 0, false, 30)]
    [InlineData(0, INGAME_EVENT_TYPE.WAVE2, 12, 0, false, 999)]
    [InlineData(30, INGAME_EVENT_TYPE.WAVE2, 12, 0, false, 12)]
    [InlineData(30, INGAME_EVENT_TYPE.WAVE2, 0, 0, false, 30)]
    [InlineData(30, INGAME_EVENT_TYPE.WAVEDECO, 0, 0, false, 30)]
    [InlineData(30, INGAME_EVENT_TYPE.AZIT, 0, 10, false, 27)]
    [InlineData(30, INGAME_EVENT_TYPE.AZIT, 0, 15, false, 26)]
    [InlineData(30, INGAME_EVENT_TYPE.NONE, 0, 0, true, 33)]
    [InlineData(30, INGAME_EVENT_TYPE.SEASON, 0, 0, true, 30)]
    public void AStageStartsWithItsModesTurns(int turns, INGAME_EVENT_TYPE mode, int carried, int reduction, bool buff, int expected)
    {
        var level = StageText.Read($"stage A\ngoal blocks 5\nturns {turns}\npieces I2\nmap\n....").levels[0];
        var stage = new Stage(new StageStart
        {
            Level = level,
            EventType = mode,
            CarriedTurns = carried,
            TurnReduction = reduction,
            TurnBuff = buff,
            StartTable = new Dictionary<string, int> { ["cbu_stage_turnbuff_count"] = 3 },
        });
        Assert.Equal(expected, stage.statistics.RemainTurnCount);
    }
}
