using System.Numerics;
using Zuno.Engine;

namespace Zuno.Puzzle;

public class BombTests
{
    const string Full = "QQQQQ\nQQQQQ\nQQhQQ\nQQQQQ\nQQQQQ";

    /// <summary>What the bomb in the middle leaves of a full board. Rows and columns reach over the whole of it.</summary>
    [Theory]
    [InlineData("bomb", "QQQQQ\nQ...Q\nQ.B.Q\nQ...Q\nQQQQQ")]
    [InlineData("column-bomb", "QQ.QQ\nQQ.QQ\nQQ.QQ\nQQ.QQ\nQQ.QQ")]
    [InlineData("row-bomb", "QQQQQ\nQQQQQ\n..?..\nQQQQQ\nQQQQQ")]
    [InlineData("super-bomb", "QQ.QQ\nQ...Q\nQ...Q\nQ...Q\nQQ.QQ")]
    [InlineData("three-column-bomb", "Q...Q\nQ...Q\nQ.?.Q\nQ...Q\nQ...Q")]
    public void EachBombTakesItsCells(string bomb, string left)
    {
        var stage = Drawn.Stage($"h = {bomb}\nmap\n{Full}");
        SetOff(stage, (2, 2));
        Assert.Equal(left, Drawn.Blocks(stage));
        Assert.Equal(bomb is "bomb" or "super-bomb" ? 1 : 0, stage.statistics.CollectBlackRedBomb);
    }

    /// <summary>A bomb that was hit goes off in the next blast. A cell goes off once, however many bombs reach it.</summary>
    [Fact]
    public void BombsSetOthersOff()
    {
        var stage = Drawn.Stage("map\nQBQQQQ\nQQQQQQ\nQQQBQQ\nQQBQQQ\nQQQQQQ");
        SetOff(stage, (3, 2));
        Assert.Equal("QBQQQQ\nQQ...Q\nQ....Q\nQ....Q\nQ...QQ", Drawn.Blocks(stage));
        Assert.Equal(2, stage.statistics.CollectBlackBomb);
    }

    [Theory]
    // A capped bomb only loses its cap; hit by two bombs at once it is freed and goes off.
    [InlineData("h = bomb ice-2", "QQQQQ\nBhQQQ\nQQQQQ", 1, "..QQQ\nBBQQQ\n..QQQ")]
    [InlineData("h = bomb ice-2", "QQQQQ\nBhBQQ\nQQQQQ", 2, "....Q\n....Q\n....Q")]
    [InlineData("h = coal", "QQQQQ\nBhQQQ\nQQQQQ", 1, "..QQQ\nB?QQQ\n..QQQ")]
    public void HitsOfOneBlastAddUp(string letter, string map, int bombs, string left)
    {
        var stage = Drawn.Stage($"{letter}\nmap\n{map}");
        SetOff(stage, bombs == 1 ? [(0, 1)] : [(0, 1), (2, 1)]);
        Assert.Equal(left, Drawn.Blocks(stage));
    }

    /// <summary>Five rows go, metal and caps in them too; what lies above and below falls.</summary>
    [Fact]
    public void ANuclearBombClearsFiveRows()
    {
        var stage = Drawn.Stage("map\nQQQ\nQQm\nQmQ\nQQQ\nQQo\nQQQ\nQQQ");
        var at = Drawn.At(stage, 0, 3);
        stage.bombs.addBomb(at, EN_DOL.NUCLEAR);
        Run(stage, stage.bombs.processBomb(0, 0));
        Assert.Equal("QQQ\n...\n...\n...\n..o\n...\nQQQ", Drawn.Blocks(stage));
        Assert.Equal(EN_DSTAT.FALL, stage.board.cells[Drawn.At(stage, 0, 0)].dolStat);
        Assert.Equal(EN_DSTAT.FALL, stage.board.cells[Drawn.At(stage, 2, 4)].dolStat);
        Assert.False(stage.bombs.flagNuclearBurst);
    }

    /// <summary>Crackers burst all of their colour that touch them, but not the other colour nor through paper boxes.</summary>
    [Fact]
    public void CrackersBurstTheirColour()
    {
        var stage = Drawn.Stage("r = red-cracker 1\nw = wafer 1\nh = red-cracker 1 box-5\nmap\nrwQ\nrwr\nrhr\nrrQ");
        stage.bombs.addBomb(Drawn.At(stage, 0, 0), EN_DOL.CRACKER_RED);
        Run(stage, stage.bombs.processBomb(0, 0));
        Assert.Equal(".?Q\n.??\n.??\n..Q", Drawn.Blocks(stage));
    }

    /// <summary>The rocket goes for the mission, then for what is hard to reach.</summary>
    [Theory]
    [InlineData("goal notes 9", "QcmQ\nQjhQ", "h = note 1", 2, 1)]
    [InlineData("goal notes 9", "QcmQ\nQjQQ", "", 2, 0)]
    [InlineData("goal notes 9", "QcQQ\nQjQQ", "", 1, 0)]
    [InlineData("goal diamonds 9", "QcmQ\nQjhQ", "h = coal", 2, 1)]
    public void ARocketFliesToTheBestTarget(string goal, string map, string letter, int column, int row)
    {
        var stage = Drawn.Stage($"{letter}\n{goal}\nmap\n{map}");
        stage.bombs.addBomb(Drawn.At(stage, 0, 0), EN_DOL.FIRECRACKER);
        stage.Clock.Start(stage.bombs.processBomb(0, 0));
        stage.Clock.JumpUntil(() => stage.bombs.mBurstSplashPos.Count > 0, 1);
        Assert.Equal([Drawn.At(stage, column, row)], stage.bombs.mBurstSplashPos);
    }

    /// <summary>The rocket circles its start until it heads for the target, and explodes a little before it.</summary>
    [Theory]
    [InlineData(60, 5, 22, 0.9f)]
    [InlineData(150, 2, 13, 0.9f)]
    [InlineData(30, 1, 21, 0.45f)]
    public void RocketsCircleBeforeTheyFlyOn(float degrees, int cells, int points, float share)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var start = new Vector2(10, -20);
        var way = new Vector2(cos, sin) * cells * IngameDefines.gap;
        var flight = new FlyFireCracker(start, start + way, cells);
        Assert.Equal(points, flight.list_QuadPoints.Count);
        Assert.Equal(start, flight.At(0).Position);
        Assert.Equal(flight.list_QuadPoints[^1], flight.At(FlyFireCracker.moveTime).Position);
        Assert.True(Vector2.Distance(start + way * share, flight.At(FlyFireCracker.Seconds).Position) < 0.01f);
    }

    /// <summary>A tower that a row and a blast reach fires once, and again in the next burst.</summary>
    [Fact]
    public void ATowerFiresOncePerBurst()
    {
        var view = new Rockets();
        var stage = Drawn.Played("t = rocket-tower\nmap\nQQQQQ.\nQBtQQ.\nQQQQQ.", view: view);
        for (var burst = 1; burst <= 2; burst++)
        {
            stage.rows.PrepareBurst(first: true);
            stage.towers.CheckTowerTileBurst(2, Drawn.At(stage, 2, 1).Y);
            stage.bombs.addBomb(Drawn.At(stage, 1, 1), EN_DOL.BOMB_CUBE);
            Run(stage, stage.bombs.processBomb(0, 0));
            Assert.Equal((burst, burst), (view.Launched, view.Loaded));
        }
    }

    sealed class Rockets : IStageView
    {
        public int Launched, Loaded;

        void IGimmickView.RocketLaunched(CellPos from, CellPos to) => Launched++;

        void IGimmickView.TowerLoaded(Tile tower, bool loaded) => Loaded += loaded ? 1 : 0;
    }

    [Theory]
    [InlineData(2, false, EN_CNST.BOMB_CUBE)]
    [InlineData(3, false, EN_CNST.BOMB_SUPER)]
    [InlineData(5, false, EN_CNST.BOMB_THREEVERT)]
    [InlineData(3, true, null)]
    public void RowsTogetherMakeABomb(int rows, bool fever, EN_CNST? bomb)
    {
        var stage = Drawn.Stage("map\n....");
        var next = stage.shapeManager.cnst1;
        stage.fever.b_FeverTime = fever;
        Run(stage, stage.bombs.processBombGen(rows));
        Assert.Equal(bomb ?? next, stage.shapeManager.cnst1);
    }

    /// <summary>Sets the bombs in these cells off and lets the chain end. The board doesn't fall meanwhile.</summary>
    static void SetOff(Stage stage, params (int Column, int Row)[] cells)
    {
        foreach (var (column, row) in cells)
        {
            var pos = Drawn.At(stage, column, row);
            stage.bombs.addBomb(pos, stage.board.cells[pos].dolKind);
        }
        Run(stage, stage.bombs.processBomb(0.1f, 0.428f));
    }

    static void Run(Stage stage, IEnumerator<Wait> steps)
    {
        var routine = stage.Clock.Start(steps);
        Assert.True(stage.Clock.JumpUntil(() => !routine.Running, 60));
    }
}
