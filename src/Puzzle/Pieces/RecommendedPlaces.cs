using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Finds good places for the current piece: those that rest on something, complete rows, and wall in few empty cells.</summary>
public sealed class RecommendedPlaces(Stage stage)
{
    /// <summary>A row that bursts makes up for any number of closed sides.</summary>
    const int RowBonus = 1000;

    static readonly CellPos[] sides = [CellPos.Left, CellPos.Right, CellPos.Down, CellPos.Up];

    /// <summary>Hints are only looked at: a source of their own leaves that of the rules alone.</summary>
    readonly RandomSource random = new(stage.start.Seed);

    /// <summary>The best ones first.</summary>
    readonly List<(int Score, Placement Place)> allRcdPositions = [];
    CellSet counted;
    bool rcdFloating;
    int rcdIndex, maxRcdCount;

    /// <summary>The piece and the board for which places were searched.</summary>
    (EN_CNST Piece, int Board)? searched;

    /// <summary>The place to show; none when the piece fits nowhere.</summary>
    public Placement? bestRcdPosition { get; private set; }

    /// <summary>Neither the piece nor the free cells have changed since the place was found.</summary>
    public bool Holds => searched == (stage.shapeManager.cnst0, stage.board.changes);

    /// <summary>Goes on to the next good place. The first few take turns.</summary>
    public void RecommendPosition()
    {
        if (!Holds)
            FindRcdPositions();
        if (maxRcdCount <= 0)
        {
            bestRcdPosition = null;
            return;
        }
        bestRcdPosition = allRcdPositions[rcdIndex].Place;
        rcdIndex = (rcdIndex + 1) % maxRcdCount;
    }

    void FindRcdPositions()
    {
        allRcdPositions.Clear();
        searched = (stage.shapeManager.cnst0, stage.board.changes);
        rcdIndex = 0;
        Search(includeFloating: false);
        if (allRcdPositions.Count == 0)
            Search(includeFloating: true);
        maxRcdCount = Math.Min((stage.board.validRight - stage.board.validLeft) * 2 + 2, allRcdPositions.Count);
    }

    void Search(bool includeFloating)
    {
        var kind = stage.shapeManager.cnst0;
        if (kind >= EN_CNST.BOMB_MAX || kind == EN_CNST.SG)
            return;
        var first = random.Next(IngameDefines.xSize);
        for (var y = stage.board.validBtm; y <= Board.yMax; y++)
        {
            for (var i = 0; i < IngameDefines.xSize; i++)
            {
                foreach (var placement in PiecePaths.PlacementsFrom(kind, (first + i) % IngameDefines.xSize, y))
                {
                    if (stage.fit.Fits(placement))
                        SortRcdPosition(placement, includeFloating);
                }
            }
        }
    }

    /// <summary>Files a place behind those that are as good.</summary>
    void SortRcdPosition(Placement placement, bool includeFloating)
    {
        counted.Clear();
        rcdFloating = true;
        var score = -RowBonus * stage.rows.CountBurstBy(placement.Mask);
        foreach (var cell in placement.Cells)
        {
            foreach (var side in sides)
                score += GetClosedCount(placement, cell + side, isDown: side == CellPos.Down);
        }
        if (rcdFloating && !includeFloating)
            return;
        var worse = allRcdPositions.FindIndex(other => other.Score > score);
        allRcdPositions.Insert(worse < 0 ? allRcdPositions.Count : worse, (score, placement));
    }

    /// <summary>How many sides of an empty neighbour the place would leave closed. Each neighbour counts once.</summary>
    int GetClosedCount(Placement placement, CellPos neighbour, bool isDown)
    {
        var empty = IsEmpty(neighbour);
        if (!empty && isDown)
            rcdFloating = false;
        if (!empty || placement.Mask.Contains(neighbour) || !counted.Add(neighbour))
            return 0;
        var closed = 0;
        foreach (var side in sides)
        {
            if (IsSideClosed(placement, neighbour + side))
                closed++;
        }
        return closed;
    }

    bool IsSideClosed(Placement placement, CellPos pos) => !IsEmpty(pos) || placement.Mask.Contains(pos);

    bool IsEmpty(CellPos pos) => stage.board.AbleToTarget(pos.X, pos.Y);
}
