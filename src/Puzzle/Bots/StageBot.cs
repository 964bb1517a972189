using System.Numerics;
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Plays a stage without a window, through the same touches as a player: it completes rows, those with a part of the goal first, and leaves no gaps that nothing fits into.</summary>
public sealed class StageBot(Stage stage, ulong seed)
{
    const int RowBonus = 60;
    const int SupportBonus = 15;
    const int GapCost = 12;
    const int MostWishes = 4;
    const int WishBonus = 12;
    const float TapSeconds = 0.25f;
    const double PatienceSeconds = 300;

    static readonly UInt128 leftColumn = Column(0), rightColumn = Column(Board.xMax);

    readonly RandomSource random = new(seed);
    readonly List<Placement> places = new(400);

    /// <summary>How much the goal asks for each row.</summary>
    readonly int[] wishes = new int[IngameDefines.ySize];

    readonly Func<bool> mayDraw = () => IsOver(stage) || stage.fever.EnableFeverBlockBurst || (stage is { gameState: GameState.GS_PLAY, board.anyBlockFalling: false }
        && stage.drawing.isValidTouchDown && !stage.statistics.isTurnEnd);

    /// <summary>Seconds that the bot takes for each piece.</summary>
    public float ThinkSeconds { get; init; }

    /// <summary>Hears of every touch of the bot, when it is through: the cells of a piece, or the one that it tapped.</summary>
    public Action<CellPos[]>? Touched { get; init; }

    /// <summary>Won, lost, or out of time.</summary>
    public static bool IsOver(Stage stage) => stage.gameState >= GameState.GS_LVLUP;

    /// <summary>The board waits for a drawing, or the stage is over.</summary>
    public bool MayDraw => mayDraw();

    /// <summary>Where the present piece is best drawn; null when it fits nowhere.</summary>
    public CellPos[]? FindRoute() => Choose()?.Cells;

    /// <summary>Plays on until the stage is over. Returns the turns played.</summary>
    public int Play(int maxTurns = int.MaxValue)
    {
        var turns = 0;
        while (turns < maxTurns && PlayTurn())
            turns++;
        return turns;
    }

    /// <summary>Waits for the board and draws one piece. False when the stage is over, or nothing can be drawn for minutes.</summary>
    public bool PlayTurn()
    {
        var limit = stage.Clock.Time + PatienceSeconds;
        while (stage.Clock.Time < limit && stage.Clock.JumpUntil(mayDraw, PatienceSeconds) && !IsOver(stage))
        {
            if (stage.fever.EnableFeverBlockBurst)
            {
                TapInFever();
                continue;
            }
            if (ThinkSeconds > 0 && !Think())
                continue;
            if (Choose() is { } place)
            {
                Touch(place.Cells);
                return true;
            }
            // The stage sees for itself that the piece fits nowhere.
            stage.Clock.Jump();
        }
        return false;
    }

    /// <summary>Traces a route with the finger, from touch to release.</summary>
    public static void Trace(Stage stage, CellPos[] route)
    {
        stage.touch.onTouchDown(stage.board.idxToPosition(route[0]));
        for (var i = 1; i < route.Length; i++)
            stage.touch.onDragging(stage.board.idxToPosition(route[i]));
        stage.touch.onTouchEnd();
    }

    void Touch(CellPos[] route)
    {
        Trace(stage, route);
        Touched?.Invoke(route);
    }

    /// <summary>Bursts the next block of a fever, as fast as a finger.</summary>
    void TapInFever()
    {
        const int cells = IngameDefines.xSize * IngameDefines.ySize;
        var first = random.Next(cells);
        for (var i = first; i < first + cells; i++)
        {
            var pos = new CellPos(i % IngameDefines.xSize, i / IngameDefines.xSize % IngameDefines.ySize);
            if (stage.board.cells[pos].block == null)
                continue;
            Touch([pos]);
            break;
        }
        WaitFor(TapSeconds);
    }

    /// <summary>Lets time pass. False when the board has changed its mind meanwhile.</summary>
    bool Think()
    {
        WaitFor(ThinkSeconds);
        return mayDraw() && !IsOver(stage) && !stage.fever.EnableFeverBlockBurst;
    }

    void WaitFor(float seconds)
    {
        var until = stage.Clock.Time + seconds;
        stage.Clock.JumpUntil(() => stage.Clock.Time >= until);
    }

    Placement? Choose()
    {
        places.Clear();
        stage.fit.FindAll(stage.drawing.Kind, places);
        ReadBoard(out var filled, out var resting);
        ReadWishes();
        Placement? best = null;
        var bestScore = int.MinValue;
        foreach (var place in places)
        {
            var score = Judge(place, filled, resting);
            if (score <= bestScore || !Array.TrueForAll(place.Cells, stage.View.MayTouch))
                continue;
            bestScore = score;
            best = place;
        }
        return best;
    }

    int Judge(Placement place, UInt128 filled, UInt128 resting)
    {
        var mask = place.Mask.Bits;
        var after = filled | mask;
        var score = random.Next(4);
        if ((mask & (resting << IngameDefines.xSize | 0xFF)) != 0)
            score += SupportBonus;
        var last = -1;
        foreach (var (_, y) in place.Cells)
        {
            if (y == last)
                continue;
            last = y;
            var row = (int)(after >> (y * IngameDefines.xSize)) & 0xFF;
            score += row == 0xFF ? RowBonus + WishBonus * wishes[y] : BitOperations.PopCount((uint)row) + wishes[y];
        }
        var free = ~after;
        var beside = free << IngameDefines.xSize | free >> IngameDefines.xSize
            | (free << 1 & ~leftColumn) | (free >> 1 & ~rightColumn);
        var gaps = free & ~beside;
        return score - GapCost * (BitOperations.PopCount((ulong)gaps) + BitOperations.PopCount((ulong)(gaps >> 64)));
    }

    /// <summary>Rows with something that the goal asks for, or under something that has to fall.</summary>
    void ReadWishes()
    {
        Array.Clear(wishes);
        if (stage.goal == EN_CND.DOLS)
            return;
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (stage.missionCount.Wants(stage.board.cells[x, y]))
                    Wish(y, stage.goal is EN_CND.NEUTRON or EN_CND.BLACKHOLE);
            }
            if (stage.lampMission.isLightLine(y))
                Wish(y);
        }
        foreach (var ufo in stage.ufoMission.Ufos)
        {
            if (ufo.Placed)
                Wish(ufo.Row);
        }
    }

    void Wish(int row, bool withRowsBelow = false)
    {
        for (var y = row; y >= (withRowsBelow ? 0 : row); y--)
            wishes[y] = Math.Min(wishes[y] + 1, MostWishes);
    }

    /// <summary>Cells that count as filled in their row, and cells on which a piece can rest.</summary>
    void ReadBoard(out UInt128 filled, out UInt128 resting)
    {
        var full = new CellSet();
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (stage.board.cells[x, y].dolStat != EN_DSTAT.NONE)
                    full.Add(x, y);
            }
        }
        // Above the grid there is nothing to fill.
        const int cells = IngameDefines.xSize * IngameDefines.ySize;
        filled = full.Bits | UInt128.MaxValue << cells;
        resting = full.Bits;
    }

    static UInt128 Column(int x)
    {
        var column = new CellSet();
        for (var y = 0; y <= Board.yMax; y++)
            column.Add(x, y);
        return column.Bits;
    }
}
