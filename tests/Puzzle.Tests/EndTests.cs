namespace Zuno.Puzzle;

public class EndTests
{
    /// <summary>Every turn left drops a bomb on a block, which scores; without a turn limit there is none to pay.</summary>
    [Theory]
    [InlineData("turns 6", 6, 1200)]
    [InlineData("turns 0", 0, 0)]
    public void TurnsLeftBecomeBombs(string turns, int bombs, int points)
    {
        var view = new Ends();
        // The row that wins gives its turn back.
        var stage = Won($"{turns}\ngoal blocks 4\nfirst I2\nmap\n....\n....\nW...\nm...\nWW..", INGAME_EVENT_TYPE.NONE, view);
        Assert.Equal((bombs, bombs), (view.Bombs, stage.statistics.SendRemainTurnCount));
        Assert.All(view.Landings, static at => Assert.Equal(0, at.X));
        Assert.Equal(bombs > 0 ? 0 : IngameDefines.INFINITE_TURN + 1, stage.statistics.RemainTurnCount);
        var row = 40 + 20 + (bombs > 0 ? 110 : 0);
        // The character adds ten percent to all that.
        Assert.Equal((row + points + (bombs > 0 ? 1000 : 0)) * 1.1f, stage.statistics.lastScore, 0.1f);
        Assert.Equal(1, view.Reports);
        // What the bombs burst doesn't fly to the mission.
        Assert.Equal((4, bombs > 0 ? 5 : 4), (view.Flights, stage.statistics.MissionCurCount));
    }

    /// <summary>Wave stages pay their turns in coins; runs of stages carry them on and pay at the last one.</summary>
    [Theory]
    [InlineData(INGAME_EVENT_TYPE.WAVE, 1, 12)]
    [InlineData(INGAME_EVENT_TYPE.WAVE2, 1, 0)]
    [InlineData(INGAME_EVENT_TYPE.WAVE2, 3, 22)]
    [InlineData(INGAME_EVENT_TYPE.WAVEDECO, 3, 22)]
    [InlineData(INGAME_EVENT_TYPE.ZNCHALLENGE, 1, 5)]
    public void EventStagesPayInCoins(INGAME_EVENT_TYPE type, int place, int coins)
    {
        var view = new Ends();
        var stage = Won("turns 7\ngoal blocks 4\nfirst I2\nmap\n....\nWW..", type, view, place);
        Assert.Equal((coins, 7, 0, 1), ((int)stage.statistics.GainCoin, stage.waveFinish.TurnsLeft, view.Bombs, view.Reports));
        Assert.Equal(coins == 0 ? 7 : 0, stage.statistics.RemainTurnCount);
    }

    /// <summary>When the time is over the player may buy more; otherwise the bonuses follow and the end is reported once.</summary>
    [Fact]
    public void ATimedStageGoesOnOrIsReported()
    {
        var view = new Ends { Offers = true };
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level("goal time 5\nmap\n....\n...."),
            StageType = STAGETYPE.TEAMBATTLE,
            Boosters = new HashSet<ITEMCODE> { ITEMCODE.BS_SCOREUP },
            TeamBattle = new Dictionary<string, int> { ["TB_PLAYTIME_SEC"] = 5, ["TB_BS_SCOREUP_VALUE"] = 10 },
        }, view);
        stage.statistics.addScoreBySweep(1000);
        stage.Clock.Pass(12);
        Assert.Equal((GameState.GS_END, 0), (stage.gameState, view.Reports));
        stage.continues.AddTime(10);
        stage.Clock.Pass(3);
        Assert.Equal((GameState.GS_PLAY, true), (stage.gameState, stage.statistics.RemainTimeTB > 8));
        view.Offers = false;
        stage.Clock.Pass(30);
        Assert.Equal((1, 1100), (view.Reports, (int)stage.statistics.lastScore));
    }

    /// <summary>The clock of a super score runs until the clear display has begun, which may wait for the last bombs.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWinInTheLastSecondCounts(bool bombsFollow)
    {
        var view = new Ends();
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level("goal score 1\nturns 5\nmap\n....\nW..."),
            EventType = INGAME_EVENT_TYPE.ZNCHALLENGE,
        }, view);
        Assert.True(stage.Clock.JumpUntil(() => stage.statistics.RemainTimeTB == 1));
        stage.Clock.Pass(0.95);
        var (x, y) = Drawn.At(stage, 0, 1);
        stage.bursts.BurstGem(x, y, EN_BSTSQ.KILL);
        if (!bombsFollow)
            stage.ends.TestMission();
        stage.Clock.Pass(10);
        Assert.Equal((true, 1, EndReason.NA), (stage.finish.IsWon, view.Reports, stage.ends.endReason));
    }

    /// <summary>Rows may burst while GIMO makes room; they go on when he is through.</summary>
    [Fact]
    public void ARescueLeavesACascadeAlone()
    {
        var view = new Ends();
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level("goal time 60\nmap\n" + string.Concat(Enumerable.Repeat("........\n", 11)) + "WWWWWWW."),
            StageType = STAGETYPE.TEAMBATTLE,
            TeamBattle = new Dictionary<string, int> { ["TB_PLAYTIME_SEC"] = 60 },
        }, view);
        stage.noRoom.ProcessNoSpaceTeamBattle();
        view.States.Clear();
        stage.Clock.Pass(4);
        stage.generation.GenSimpleBlock(7, 0, EN_DOL.J4, 0, BlockCap.None, firm: false);
        stage.Clock.Pass(6);
        Assert.Equal([GameState.GS_BURST, GameState.GS_PLAY], view.States);
        Assert.Equal(1, stage.statistics.BurstCount);
    }

    /// <summary>Rows that burst when the time was over go on bursting after more of it was bought. Otherwise the end is told when they are through.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheEndOfTheTimeLeavesACascadeAlone(bool buysMore)
    {
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level("goal time 5\nfirst I2\nmap\n....\n....\nQQ..\n\nrows top\n....\n" + string.Concat(Enumerable.Repeat("QQQQ\n", 7))),
            StageType = STAGETYPE.TEAMBATTLE,
            TeamBattle = new Dictionary<string, int> { ["TB_PLAYTIME_SEC"] = 5, ["TB_FEVER_MAX"] = 1000 },
        }, new Ends { Offers = true });
        stage.Clock.Pass(4);
        Drawn.Trace(stage, (2, 2), (3, 2));
        stage.Clock.Pass(8);
        Assert.Equal((GameState.GS_END, true), (stage.gameState, stage.cascade.b_WaitBurstLoopRoutine));
        if (!buysMore)
        {
            stage.Clock.Start(stage.finish.processBonusTeamBattle());
            Assert.True(stage.Clock.JumpUntil(() => stage.finish.IsPaid, 30));
            Assert.False(stage.cascade.b_WaitBurstLoopRoutine);
            return;
        }
        stage.continues.AddTime(10);
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState != GameState.GS_END, 5));
        Assert.Equal((GameState.GS_BURST, true), (stage.gameState, stage.cascade.b_WaitBurstLoopRoutine));
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY, 20));
        Assert.False(stage.cascade.b_WaitBurstLoopRoutine);
    }

    static Stage Won(string map, INGAME_EVENT_TYPE type, IStageView view, int place = 1)
    {
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level(map),
            Seed = 1,
            EventType = type,
            IsLastOfWave = place == 3,
            CarriedTurns = place == 1 ? 0 : 7,
            CharacterBonusPercent = 10,
            StartTable = new Dictionary<string, int> { ["lastbonus_point"] = 200, ["blockallclear"] = 1000 },
            EventTable = new Dictionary<string, int>
            {
                ["WE_COINFORMULA_MIN"] = 10, ["WE_COINFORMULA_CORRECTION"] = 3,
                ["WE2_COINFORMULA_MIN"] = 15, ["WE2_COINFORMULA_CORRECTION"] = 1, ["ZNC_COINFORMULA_MIN"] = 5,
            },
        }, view);
        var floor = stage.board.mapHeight - 1;
        Drawn.Trace(stage, (2, floor), (3, floor));
        Assert.True(stage.Clock.JumpUntil(() => stage.finish.IsPaid, 60));
        stage.Clock.Pass(5);
        return stage;
    }

    sealed class Ends : IStageView
    {
        public int Bombs => Landings.Count;
        public int Flights { get; private set; }
        public int Reports { get; private set; }
        public bool Offers { get; set; }

        public List<GameState> States { get; } = [];

        public List<CellPos> Landings { get; } = [];

        void ITurnView.StateChanged(GameState state) => States.Add(state);

        void ITurnView.MissionGained(EN_DOL kind, CellPos from) => Flights++;

        void IBonusView.BonusBombLands(CellPos at) => Landings.Add(at);

        void IBonusView.PlayEnded() => Reports++;

        bool IBonusView.OffersMoreTime() => Offers;
    }
}
