namespace Zuno.Puzzle;

public class SkillTests
{
    [Theory]
    [InlineData(20, 5, 2, 0, 20)]
    [InlineData(20, 0, 2, 2, 20)]
    [InlineData(20, 3, 2, 2, 40)]
    [InlineData(20, 4, 2, 2, 80)]
    [InlineData(20, 500, 2, 2, 2000)]
    public void FailuresInARowRaiseTheChance(int value, int fails, int growth, int step, int chance) =>
        Assert.Equal(chance, SkillManager.FinalSkillValue(value, fails, growth, step));

    /// <summary>A skill that always succeeds, tried at every moment of a stage with these blocks: what lies there two seconds later, and whether it counts as a failure.</summary>
    [Theory]
    [InlineData("PLAY_LINECLEAR_PER_RANDOMBOX", "Q..", "RANDOMBOX", false)]
    [InlineData("PLAY_LINECLEAR_PER_COINBOX", "Q..", "COIN_BOX", false)]
    [InlineData("PLAY_LINECLEAR_PER_CTPWR_BLOCK", "m..", "TITANIUM", true)]
    [InlineData("PLAY_LINECLEAR_PER_MELODY", "Q..", "I2", false)]
    [InlineData("PLAY_LINECLEAR_PER_IRONPLATE", "m..", "", false)]
    [InlineData("PLAY_LINECLEAR_PER_IRONPLATE", "Q..", "I2", true)]
    [InlineData("PLAY_LINECLEAR_PER_DEL_ICE", "i.c", "I2 I2 ChainCap1", false)]
    [InlineData("PLAY_LINECLEAR_PER_DEL_CHAIN", "i..", "I2 IceCap2", true)]
    [InlineData("PLAY_TURN_BLOCK_VERTICAL", "Q..", "BOMB_VERT", false)]
    [InlineData("START_ADD_BLOCK_HORIZON", "Q.Q", "BOMB_HORZ BOMB_HORZ", false)]
    [InlineData("START_ADD_BLOCK_HORIZON", "Q..", "I2", true)]
    [InlineData("PLAY_LINECLEAR_COUNT_RANDOMBOX", "Q..", "I2", true)]
    [InlineData("PLAY_LINECLEAR_COUNT_CTPWR", "Q..", "I2", false)]
    [InlineData("PLAY_3COMBO_PER_RANDOMBOX", "Q..", "I2", false)]
    [InlineData("NONE_SKILL", "Q..", "I2", false)]
    [InlineData("no such skill", "Q..", "I2", false)]
    public void ASkillChangesTheBoard(string code, string blocks, string left, bool fails)
    {
        var stage = With(code, $"map\n...\n...\n{blocks}");
        stage.skills.preUseTurnCount = 100;
        foreach (var moment in Enum.GetValues<SKILL_OPERATION_TYPE>().Skip(1))
            stage.skills.CheckSkill(moment);
        stage.Clock.Pass(2);
        var row = Enumerable.Range(0, 3).Select(x => stage.board.getBlock(x, stage.board.validBtm)).OfType<Block>();
        Assert.Equal(left, string.Join(' ', row.Select(Name)));
        Assert.Equal(fails, stage.skills.skillFailCount > 0);
    }

    static string Name(Block block) => (block.dolKind == EN_DOL.I3 ? EN_DOL.I2 : block.dolKind)
        + (block.isCapsulaState ? " " + block.dolCap : "");

    /// <summary>What a friend makes of a block can't take it from the goal: it counts, and may win the stage.</summary>
    [Theory]
    [InlineData("START_ADD_BLOCK_VERTICAL")]
    [InlineData("PLAY_TURN_BLOCK_HORIZON")]
    [InlineData("PLAY_LINECLEAR_PER_COINBOX")]
    public void ABlockThatASkillChangesCounts(string code)
    {
        var stage = With(code, "goal qz 2\nmap\n...\nQQ.");
        stage.skills.preUseTurnCount = 1000;
        for (var i = 0; i < 2; i++)
        {
            stage.Clock.Pass(1);
            stage.skills.CheckSkill(SKILL_OPERATION_TYPE.CONSUMETURN);
            stage.skills.CheckSkill(SKILL_OPERATION_TYPE.LINECLEAR);
        }
        stage.Clock.Pass(2);
        Assert.True(stage.finish.IsWon);
    }

    [Fact]
    public void StartSkillsGiveTurnsOrTimeByTheKindOfStage()
    {
        var stage = With("START_ADD_TURN", "map\n....");
        stage.Clock.Pass(2);
        Assert.Equal((32, 1), (stage.statistics.RemainTurnCount, stage.skills.TotalChaSkillUseCount));

        stage = With("TB_START_ADD_TIME", "goal time 10\nmap\n....", STAGETYPE.TEAMBATTLE);
        stage.Clock.Pass(1);
        Assert.Equal(12, stage.statistics.RemainTimeTB);
        Assert.Equal(0, With("START_ADD_TURN", "map\n....", STAGETYPE.TEAMBATTLE).skills.TotalChaSkillUseCount);
    }

    /// <summary>The goal is met when the bullet lands, not when it is fired.</summary>
    [Fact]
    public void TheIronBulletWinsWhereItLands()
    {
        var stage = With("PLAY_LINECLEAR_PER_IRONPLATE", "goal metal 1\nmap\nm...\n....");
        stage.skills.CheckSkill(SKILL_OPERATION_TYPE.LINECLEAR);
        stage.Clock.Pass(1);
        Assert.Equal((0, true, GameState.GS_PLAY), (stage.statistics.MissionCurCount, stage.skills.b_SkillWait, stage.gameState));
        stage.Clock.Pass(1);
        Assert.Equal((1, false, true), (stage.statistics.MissionCurCount, stage.skills.b_SkillWait, stage.finish.IsWon));
    }

    static Stage With(string code, string map, STAGETYPE type = STAGETYPE.NORMAL) => Drawn.Played("", new StageStart
    {
        Level = Drawn.Level(map),
        Seed = 1,
        StageType = type,
        TeamBattle = new Dictionary<string, int> { ["TB_PLAYTIME_SEC"] = 10, ["TB_FEVERTIME_SEC"] = 7, ["TB_FEVER_MAX"] = 30 },
        Skill = new CharacterSkill(code, 1000000, 20000, ProbValue: 2, ProbStep: 1, FailCount: 0, Share: 0),
    });
}
