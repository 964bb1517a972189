namespace Zuno.Puzzle;

/// <summary>What a new gimmick may ask about cells before it acts on them.</summary>
public static class CellQueries
{
    public static EN_DOL getBlockKind(this Board board, int x, int y) => board.getCellInfo(x, y)?.dolKind ?? EN_DOL.NONE;

    /// <summary>A bonus may take this cell: it is free, or a colour lies in it that can leave.</summary>
    public static bool AbleToGenBonus(this Board board, int x, int y) =>
        board.getCellInfo(x, y) is { dolStat: not EN_DSTAT.NA, stuck: false, dolKind: <= EN_DOL.NORMAL_MAX };

    public static bool AbleToSwap(this Board board, int x, int y) =>
        board.getCellInfo(x, y) is { dolStat: EN_DSTAT.FIRM, dolKind: <= EN_DOL.FAIL };

    public static bool AbleToEat(this Board board, int x, int y) =>
        board.getBlockKind(x, y) is EN_DOL.MUSICNOTE or (> EN_DOL.NONE and < EN_DOL.NORMAL_MAX);

    /// <summary>The block rests, and would fall if something gave way below it.</summary>
    public static bool AbleToDown(this Board board, int x, int y) =>
        board.getCellInfo(x, y) is { dolStat: EN_DSTAT.FIRM, stuck: false } cell && !EnumUtility.IsIronDol(cell.dolKind);

    /// <summary>The highest free row from this one up to a bound; -1 without one.</summary>
    public static int FindBlankUpLimit(this Board board, int x, int y, int yBound)
    {
        while (yBound >= y && !board.AbleToTarget(x, yBound))
            yBound--;
        return yBound >= y ? yBound : -1;
    }

    /// <summary>The first free row from this one down; -1 without one.</summary>
    public static int FindBlankDown(this Board board, int x, int y)
    {
        while (y >= 0 && !board.AbleToTarget(x, y))
            y--;
        return y;
    }

    /// <summary>A falling group rests on something: seen from this cell, sideways and upwards.</summary>
    public static bool IsDolsFirm(this Board board, int x, int y, int id)
    {
        var visited = new CellSet();
        return Rests(x, y);

        bool Rests(int cellX, int cellY) => visited.Add(cellX, cellY)
            && (!Board.ValidIndex(cellX, cellY - 1) || board.cells[cellX, cellY - 1].dolStat == EN_DSTAT.FIRM
                || PartRests(cellX - 1, cellY) || PartRests(cellX + 1, cellY) || PartRests(cellX, cellY + 1));

        bool PartRests(int cellX, int cellY) =>
            board.IsDolMove(cellX, cellY) && board.cells[cellX, cellY].dolID == id && Rests(cellX, cellY);
    }
}
