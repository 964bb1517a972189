namespace Zuno.Puzzle;

/// <summary>Stages and boards as drawings, for tests.</summary>
static class Drawn
{
    const string Letters = """
        m = metal 5
        r = healing-metal 5
        j = brick 2
        o = lollipop
        k = black-hole 3
        b = bubble
        g = ghost
        e = muncher
        i = qz ice-2
        c = qz chain-1
        x = qz box-1
        B = bomb
        O = pit
        X = crystal
        | = pipe-down
        l = pipe-left
        / = chute-down
        """;

    /// <summary>A stage from a drawing. Settings and letters may stand before it, divided by an empty line.</summary>
    public static Stage Stage(string text, ulong seed = 1, StageStart? start = null) =>
        new(start ?? new StageStart { Level = Level(text), Seed = seed });

    public static Level Level(string text)
    {
        var settings = text.Contains("map\n") ? text : "map\n" + text;
        return StageText.Read($"{Letters}\nstage test\ngoal blocks 99\nturns 30\npieces I2 V3 O4\n{settings}").levels[0];
    }

    /// <summary>The same, with its play begun.</summary>
    public static Stage Played(string text, StageStart? start = null, IStageView? view = null)
    {
        var stage = new Stage(start ?? new StageStart { Level = Level(text), Seed = 1 }, view);
        stage.opening.Start();
        return stage;
    }

    /// <summary>Traces a piece through cells of the drawing, by column and row from the top.</summary>
    public static void Trace(Stage stage, params (int Column, int Row)[] cells)
    {
        for (var i = 0; i < cells.Length; i++)
        {
            var point = stage.board.idxToPosition(At(stage, cells[i].Column, cells[i].Row));
            if (i == 0)
                stage.touch.onTouchDown(point);
            else
                stage.touch.onDragging(point);
        }
    }

    /// <summary>Lets time pass until the board is at rest and the player may go on.</summary>
    public static void Rest(Stage stage)
    {
        stage.touch.onTouchEnd();
        Assert.True(stage.Clock.JumpUntil(() => stage.gameState != GameState.GS_BURST && stage.finder.CheckAllBlockFirm(), 60));
    }

    /// <summary>The blocks of a stage's map, with the letters above; falling ones look like resting ones.</summary>
    public static string Blocks(Stage stage)
    {
        var board = stage.board;
        var rows = new List<string>();
        for (var y = board.mapYUnderIdx + board.mapHeight - 1; y >= board.mapYUnderIdx; y--)
            rows.Add(string.Concat(Enumerable.Range(0, board.mapWidth).Select(x => Letter(board.cells[x, y]))));
        return string.Join('\n', rows);
    }

    /// <summary>The cell at a column and a row of the drawing, from the top.</summary>
    public static CellPos At(Stage stage, int column, int row) =>
        new(column, stage.board.mapYUnderIdx + stage.board.mapHeight - 1 - row);

    static char Letter(CellInfo cell) => cell.dolKind switch
    {
        EN_DOL.NONE => cell.tile == null ? '#' : '.',
        EN_DOL.I2 or EN_DOL.I3 => cell.block!.iceStat > 0 ? 'i' : cell.block.chainStat > 0 ? 'c' : cell.block.paperBoxStat > 0 ? 'x' : 'Q',
        EN_DOL.J4 or EN_DOL.J5 => 'W',
        EN_DOL.L4 or EN_DOL.L5 => 'K',
        EN_DOL.V3 => 'D',
        EN_DOL.Z4 or EN_DOL.Z5 => 'P',
        EN_DOL.S4 or EN_DOL.S5 => 'F',
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => 'N',
        EN_DOL.TITANIUM => 'm',
        EN_DOL.REGEN => 'r',
        EN_DOL.JUNK => 'j',
        EN_DOL.NEUTRON => 'o',
        EN_DOL.BLACKHOLE => 'k',
        EN_DOL.BUBBLE => 'b',
        EN_DOL.GHOST => 'g',
        EN_DOL.EATER => 'e',
        EN_DOL.BOMB_CUBE => 'B',
        _ => '?',
    };
}
