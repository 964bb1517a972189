namespace Zuno.Puzzle;

public class FeverTests
{
    /// <summary>The gauge rises, the board fills up, every touch bursts a block, a swept board fills again; after its seconds all is as before.</summary>
    [Fact]
    public void FeverTimeFromTheFullGaugeToItsEnd()
    {
        var stage = Timed(STAGETYPE.TEAMBATTLE, "first I2\nmap\n..\nQ.");
        var view = (Countdown)stage.View;
        stage.fever.AddValue(15);
        Pass(stage, 1.1);
        Assert.Equal((0.5f, FeverState.None), (stage.fever.Gauge, stage.fever.feverState));
        stage.fever.AddValue(50);
        Assert.True(stage.fever.IsComing);
        Pass(stage, 0.6);
        Assert.Equal((FeverState.FeverStarBlockFilling, EN_CNST.FEVER), (stage.fever.feverState, stage.shapeManager.cnst0));
        Pass(stage, 0.4);
        Assert.Equal("??\nQ?", Drawn.Blocks(stage));
        var time = stage.statistics.RemainTimeTB;

        Tap(stage, (0, 0), (1, 0), (1, 1));
        Assert.Equal("..\nQ.", Drawn.Blocks(stage));
        Tap(stage, (0, 1));
        Pass(stage, 0.4);
        Assert.Equal("??\n??", Drawn.Blocks(stage));

        stage.pausing.setPause(true);
        Pass(stage, 20);
        Assert.True(stage.fever.IsFeverTime);
        stage.pausing.setPause(false);
        Pass(stage, 7);
        Assert.Equal([3, 2, 1, 0], view.Shown);
        Pass(stage, 1);
        Assert.Equal((false, "..\n..", EN_CNST.I2, 0f), (stage.fever.IsComing, Drawn.Blocks(stage), stage.shapeManager.cnst0, stage.fever.Gauge));
        Assert.Equal(time, stage.statistics.RemainTimeTB);
    }

    [Fact]
    public void ATappedBombTakesWhatItReaches()
    {
        var stage = Timed(STAGETYPE.CHEERUP, "V = column-bomb\nmap\n...\n..B\n...\nV..");
        stage.fever.AddValue(100);
        Pass(stage, 1.5);
        Tap(stage, (0, 3));
        Pass(stage, 0.8);
        Assert.Equal(".??\n.?B\n.??\n.??", Drawn.Blocks(stage));
        Tap(stage, (2, 1));
        Pass(stage, 0.8);
        Assert.Equal("...\n...\n...\n.??", Drawn.Blocks(stage));
    }

    /// <summary>Fever pieces fit nowhere; that is no reason for a rescue.</summary>
    [Fact]
    public void AHammerInFeverTimeFindsRoom()
    {
        var stage = Timed(STAGETYPE.TEAMBATTLE, "map\n..\nm.");
        stage.fever.AddValue(100);
        Pass(stage, 1.5);
        Assert.Null(stage.itemModes.Arm(ITEMCODE.IT_MINIHAM));
        stage.items.processItemForBlock(Drawn.At(stage, 0, 1));
        Pass(stage, 2);
        Assert.Equal((1, false), (stage.statistics.ItemUsed["IT_MINIHAM"], stage.noRoom.b_ProcessingNoSpace));
    }

    /// <summary>A gauge that becomes full behind the pause screen waits for the player, also when the last rows burst there.
    /// So does one that becomes full after the time was over, until more of it is bought.</summary>
    [Theory]
    [InlineData(100, 0, false)]
    [InlineData(0, 100, false)]
    [InlineData(0, 100, true)]
    public void FeverWaitsForTheEndOfAPause(float before, float behind, bool isTimeOver)
    {
        var stage = Timed(STAGETYPE.TEAMBATTLE, "map\n..\nQ.");
        stage.fever.AddValue(before);
        if (isTimeOver)
            stage.ends.GameEnd(EndReason.NoTime);
        else
            stage.pausing.setPause(true);
        stage.fever.AddValue(behind);
        Pass(stage, 3);
        Assert.False(stage.fever.IsFeverTime);
        if (isTimeOver)
            stage.continues.AddTime(10);
        else
            stage.pausing.setPause(false);
        Assert.True(stage.Clock.JumpUntil(() => stage.fever.IsFeverTime, 4));
    }

    /// <summary>Who explains fever time may be through while the player looks elsewhere.</summary>
    [Fact]
    public void FeverExplainedBehindThePauseScreenGoesOnAfterIt()
    {
        var stage = Timed(STAGETYPE.CHEERUP, "map\n..\nQ.");
        var view = (Countdown)stage.View;
        view.Explains = true;
        stage.fever.AddValue(100);
        Pass(stage, 2);
        stage.pausing.setPause(true);
        view.Heard!();
        Pass(stage, 20);
        Assert.True(stage.fever.IsFeverTime);
        stage.pausing.setPause(false);
        Pass(stage, 9);
        Assert.False(stage.fever.IsComing);
    }

    /// <summary>Fever time puts the pieces away, so one that a friend brings just then comes after it.</summary>
    [Fact]
    public void TheFriendsPieceIsNotLost()
    {
        var stage = Timed(STAGETYPE.TEAMBATTLE, "first I2\nmap\n..\nQ.", skill: "PLAY_LINECLEAR_PER_NB_COIN");
        stage.fever.AddValue(100);
        Pass(stage, 0.8);
        stage.skills.CheckSkill(SKILL_OPERATION_TYPE.LINECLEAR);
        Pass(stage, 2);
        Assert.Equal(EN_CNST.FEVER, stage.shapeManager.cnst1);
        Assert.True(stage.Clock.JumpUntil(() => !stage.fever.IsComing, 20));
        Pass(stage, 0.1);
        Assert.Equal((EN_CNST.I2, EN_CNST.COIN_BOX), (stage.shapeManager.cnst0, stage.shapeManager.cnst1));
    }

    /// <summary>Real seconds: timed stages are played faster.</summary>
    static void Pass(Stage stage, double seconds) => stage.Clock.Pass(seconds * 1.3);

    static void Tap(Stage stage, params (int Column, int Row)[] cells)
    {
        foreach (var (column, row) in cells)
        {
            stage.touch.onTouchDown(stage.board.idxToPosition(Drawn.At(stage, column, row)));
            stage.touch.onTouchEnd();
        }
    }

    static Stage Timed(STAGETYPE type, string map, string? skill = null) => Drawn.Played("", new StageStart
    {
        Level = Drawn.Level("goal time 60\nnobombs\n" + map),
        StageType = type,
        EventType = type == STAGETYPE.CHEERUP ? INGAME_EVENT_TYPE.CHEERUP : INGAME_EVENT_TYPE.NONE,
        TeamBattle = new Dictionary<string, int> { ["TB_PLAYTIME_SEC"] = 60, ["TB_FEVERTIME_SEC"] = 7, ["TB_FEVER_MAX"] = 30 },
        CheerUp = new Dictionary<string, int> { ["CU_FEVER_TIME"] = 7, ["CU_FEVER_GAUGE_MAX"] = 30 },
        Skill = skill == null ? null : new CharacterSkill(skill, 1000000, 20000, ProbValue: 2, ProbStep: 1, FailCount: 0, Share: 0),
    }, new Countdown());

    sealed class Countdown : IStageView
    {
        public readonly List<int> Shown = [];

        public bool Explains { get; set; }

        public Action? Heard { get; private set; }

        bool IBonusView.OffersMoreTime() => true;

        void IBonusView.FeverCountDown(int countValue) => Shown.Add(countValue);

        void IBonusView.FeverFilled(Action go)
        {
            Heard = go;
            if (!Explains)
                go();
        }
    }
}
