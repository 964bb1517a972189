using Zuno.Engine;

namespace Zuno.Puzzle;

public class GimmickTests
{
    /// <summary>Each snowball freezes two blocks, each chain bunch chains two; blocks that have a cap already are spared.</summary>
    [Theory]
    [InlineData("QQQQQ\nQQQQQ", 2, 0, "iiii", 0)]
    [InlineData("QQQQQ\nQQQQQ", 1, 1, "ii", 2)]
    [InlineData("iiiii\niiiQ.", 2, 0, "iiiiiiiii", 0)]
    public void CapsAreGiven(string map, int snowballs, int chainBalls, string frozen, int chained)
    {
        var stage = Drawn.Stage("map\n" + map);
        for (var i = 0; i < snowballs; i++)
            stage.capGifts.list_SnowBallPos.Add(Drawn.At(stage, i, 0));
        for (var i = 0; i < chainBalls; i++)
            stage.capGifts.list_ChainBunchPos.Add(Drawn.At(stage, i, 0));
        Run(stage, stage.capGifts.processGiveAllCapsuleStat());
        var blocks = Drawn.Blocks(stage);
        Assert.Equal((frozen.Length, chained), (blocks.Count('i'.Equals), blocks.Count('c'.Equals)));
        Assert.Equal(chained, stage.finder.Count(cell => cell.stuck));
    }

    /// <summary>A chain catches its block in the air.</summary>
    [Fact]
    public void AChainHoldsAFallingBlock()
    {
        var stage = Drawn.Played("first I2\nmap\n...\n...\n...\n...\n...");
        Drawn.Trace(stage, (0, 0), (1, 0));
        stage.capGifts.list_ChainBunchPos.Add(Drawn.At(stage, 0, 4));
        Run(stage, stage.capGifts.processGiveAllCapsuleStat());
        stage.Clock.Pass(5);
        Assert.Equal("cc.\n...\n...\n...\n...", Drawn.Blocks(stage));
    }

    /// <summary>A black hole whose count is over swallows its neighbours, but no other free black hole; a burst of its row holds it back.</summary>
    [Theory]
    [InlineData(false, "QQQQ\nQ...\nQ.k.\nQ.k.")]
    [InlineData(true, "QQQQ\nQQQQ\nQQkQ\nQQkQ")]
    public void BlackHolesErupt(bool rowBurst, string left)
    {
        var stage = Drawn.Stage("h = black-hole 1\nmap\nQQQQ\nQQQQ\nQQhQ\nQQkQ");
        var hole = stage.board.cells[Drawn.At(stage, 2, 2)].block!;
        stage.countdowns.CountDown([]);
        hole.m_isBurstBlackHoleBlock = rowBurst;
        stage.countdowns.Process();
        Assert.Equal(left, Drawn.Blocks(stage));
        Assert.Equal(1, hole.vitalStat);
    }

    [Fact]
    public void ABlackHoleWaitsForWhatFalls()
    {
        var stage = Drawn.Played("h = black-hole 1\nfirst I2\nmap\n.....\n.....\n.....\nhQ...");
        stage.countdowns.CountDown([]);
        Drawn.Trace(stage, (3, 0), (4, 0));
        stage.Clock.Pass(0.9);
        Assert.Equal(".....\n.....\n...QQ\nkQ...", Drawn.Blocks(stage));
        Drawn.Rest(stage);
        stage.Clock.Pass(1);
        Assert.Equal(".....\n.....\n.....\nk..QQ", Drawn.Blocks(stage));
    }

    [Fact]
    public void DamagedMetalHealsAfterThreeTurns()
    {
        var stage = Drawn.Stage("map\nQr.");
        var iron = stage.board.cells[Drawn.At(stage, 1, 0)].block!;
        iron.dealDamage(2);
        var vital = new List<int>();
        for (var turn = 0; turn < 7; turn++)
        {
            stage.countdowns.CountDown([]);
            stage.countdowns.Process();
            vital.Add(iron.vitalStat);
        }
        Assert.Equal([3, 3, 4, 4, 4, 5, 5], vital);
    }

    /// <summary>A lit neon block stays lit for the cascade that hit it, and goes dark after the next one.</summary>
    [Fact]
    public void NeonGoesDarkAgain()
    {
        var stage = Drawn.Stage("h = neon\nmap\nQh.");
        var neon = stage.board.cells[Drawn.At(stage, 1, 0)].block!;
        stage.bursts.BurstGem(neon.Cell!.x, neon.Cell.y, EN_BSTSQ.SINGLE);
        Run(stage, stage.gimoBlocks.processResetGimo());
        Assert.Equal(1, neon.vitalStat);
        Run(stage, stage.gimoBlocks.processResetGimo());
        Assert.Equal(2, neon.vitalStat);
    }

    /// <summary>A lollipop that lies on its pit waits only for its cap to go, whoever breaks that.</summary>
    [Theory]
    [InlineData(ITEMCODE.IT_HARDENBOMB, "NONE_SKILL")]
    [InlineData(null, "PLAY_LINECLEAR_PER_DEL_ICE")]
    public void WhatIsFreedOnItsPitWinsAtOnce(ITEMCODE? item, string skill)
    {
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level("p = lollipop ice-2 pit\ngoal lollipops 1\nmap\n...\n.p."),
            Skill = new CharacterSkill(skill, 1000000, 10000, 0, 0, 0, 0),
        });
        stage.Clock.Pass(1);
        stage.skills.CheckSkill(SKILL_OPERATION_TYPE.LINECLEAR);
        if (item != null)
            Assert.Null(stage.itemModes.Arm(item.Value));
        stage.touch.onTouchDown(stage.board.idxToPosition(Drawn.At(stage, 0, 1)));
        stage.Clock.Pass(5);
        Assert.True(stage.finish.IsWon);
    }

    /// <summary>A muncher that walks onto a bubble squeezes it, and so does a block from a generator.</summary>
    [Theory]
    [InlineData(".e\nb#")]
    [InlineData(".G\nb#")]
    public void WhatComesToLieOnABubbleSqueezesIt(string map)
    {
        var stage = Drawn.Played($"G = generator-1 brick 1\nmap\n{map}");
        stage.board.getTile(1, stage.board.validTop)!.b_OperationGeneration = true;
        stage.Clock.Start(stage.generators.processGeneration());
        stage.walkers.GhostMove();
        stage.Clock.Pass(4);
        Assert.Equal(0, stage.finder.Count(static cell => cell.dolKind == EN_DOL.BUBBLE));
    }

    /// <summary>How many event boxes may appear depends on the stage's place and on whether it was won before.</summary>
    [Theory]
    [InlineData(true, 0, STAGETYPE.NORMAL, 1, 1, 3)]
    [InlineData(true, 1, STAGETYPE.NORMAL, 0, 1, 2)]
    [InlineData(true, 2, STAGETYPE.NORMAL, 0, 0, 2)]
    [InlineData(false, 2, STAGETYPE.NORMAL, 1, 2, 5)]
    [InlineData(true, 2, STAGETYPE.TEAMBATTLE, 2, 2, 0)]
    public void BoxesAreLimited(bool wonBefore, int behind, STAGETYPE type, int fewestKeys, int mostKeys, int churros)
    {
        var seen = new HashSet<int>();
        for (var seed = 0ul; seed < 20; seed++)
        {
            var stage = new Stage(new StageStart
            {
                Level = Drawn.Level("map\nQQQQQQQQ\nQQQQQQQQ"),
                Seed = seed,
                StageType = type,
                ClearedBefore = wonBefore,
                Drops = new BoxDrops
                {
                    KeyBoxes = true,
                    EpisodesBehind = behind,
                    Churros = new Dictionary<string, float>
                    {
                        ["FC_CHURROS_BLOCK_MAX"] = 9, ["FC_CHURROS_BLOCK_RATIO"] = 1, ["FC_NEW_STAGE_MAXCOUNT"] = 5,
                        ["FC_NOW_EPISODE_MAXCOUNT"] = 3, ["FC_BEFORE_EPISODE_MAXCOUNT"] = 2,
                    },
                },
            });
            for (var i = 0; i < 30; i++)
            {
                Run(stage, stage.drops.processKeyBox());
                Run(stage, stage.drops.processChurrosGen());
            }
            seen.Add(stage.finder.Count(cell => cell.dolKind == EN_DOL.KEYBOX));
            Assert.Equal(churros, stage.finder.Count(cell => cell.dolKind == EN_DOL.CHURROS));
        }
        Assert.Equal((fewestKeys, mostKeys), (seen.Min(), seen.Max()));
    }

    [Fact]
    public void TheBoxSkillMakesAsManyBoxesAsItMay()
    {
        var skill = new CharacterSkill("boxmaker", 0, 0, 0, 0, 0, Share: 3);
        var stage = new Stage(new StageStart { Level = Drawn.Level("map\nQQQQQQQQ"), Skill = skill });
        for (var i = 0; i < 100; i++)
            Run(stage, stage.drops.processRandomBox());
        Assert.Equal(3, stage.finder.Count(cell => cell.dolKind == EN_DOL.RANDOMBOX));
    }

    /// <summary>Points left from the stage before fill the gauge; the block from it costs no item, and the gauge fills anew when it has run empty.</summary>
    [Fact]
    public void TheWaveGaugeGivesASingleBlock()
    {
        var view = new Items();
        var stage = Drawn.Played("", new StageStart
        {
            Level = Drawn.Level("map\n...."), EventType = INGAME_EVENT_TYPE.WAVEDECO, WaveDecoTotalPoint = 130, WaveDecoPoint = 10,
        }, view);
        stage.Clock.Pass(0.4);
        stage.waveGauge.Clicked_Active();
        Assert.Equal(EN_OPT.NA, stage.shapeManager.optCnst);
        stage.Clock.Pass(0.2);
        stage.waveGauge.Clicked_Active();
        Assert.Equal(EN_OPT.SINGLE, stage.shapeManager.optCnst);

        Drawn.Trace(stage, (0, 0));
        stage.touch.onTouchEnd();
        Assert.Equal((0, false, 0f, 130f),
            (view.Used, stage.waveGauge.m_isActive, stage.statistics.FeverValue, stage.waveGauge.waveDecoIngameTotalPoint));
        stage.scoring.computeScoreByLineCount(10);
        stage.Clock.Pass(1.4);
        Assert.False(stage.waveGauge.m_isActive);
        stage.Clock.Pass(0.2);
        Assert.True(stage.waveGauge.m_isActive);
    }

    sealed class Items : IStageView
    {
        public int Used;

        void ITurnView.ItemUsed(ITEMCODE item) => Used++;
    }

    /// <summary>The colour that counts changes every five seconds that are not paused, and counts once.</summary>
    [Fact]
    public void ASuperBlockCountsOnceUntilTheNext()
    {
        var stage = Drawn.Played("goal score 500\nturns 0\nmap\n....");
        var kinds = Enumerable.Range(1, (int)EN_DOL.Z5).Select(kind => (EN_DOL)kind).ToList();
        stage.Clock.Pass(0.1);
        for (var i = 0; i < 5; i++)
        {
            Assert.Single(kinds, stage.superBlock.CheckSuperBlock);
            Assert.DoesNotContain(kinds, stage.superBlock.CheckSuperBlock);
            stage.Clock.Pass(2);
            Assert.True(stage.pausing.setPause(true));
            stage.Clock.Pass(20);
            Assert.True(stage.pausing.setPause(false));
            Assert.DoesNotContain(kinds, stage.superBlock.CheckSuperBlock);
            stage.Clock.Pass(3);
        }
    }

    static void Run(Stage stage, IEnumerator<Wait> steps)
    {
        var routine = stage.Clock.Start(steps);
        Assert.True(stage.Clock.JumpUntil(() => !routine.Running, 60));
    }
}
