namespace Zuno.Puzzle;

/// <summary>A UFO stage: a burst row shoots down the UFOs beside it, new ones come, and all move up or down with every burst.</summary>
public sealed class UfoMission
{
    readonly Stage stage;
    readonly List<UFOInfo> ufos = [];
    readonly int limitMoveDownIdx_Ufo, limitMoveUpIdx_Ufo;

    internal UfoMission(Stage stage)
    {
        this.stage = stage;
        limitMoveDownIdx_Ufo = stage.board.mapYUnderIdx;
        limitMoveUpIdx_Ufo = limitMoveDownIdx_Ufo + stage.board.mapHeight - 1;
        if (stage.goal != EN_CND.UFO)
            return;
        for (var i = 0; i < (stage.levelData.optionset?.Length ?? 0); i++)
            ufos.Add(new UFOInfo());
        SetUfoLine();
    }

    public bool isActive => ufos.Count > 0;

    public IReadOnlyList<UFOInfo> Ufos => ufos;

    /// <summary>Places every UFO that is not on the board. Without a free place it waits for the next call.</summary>
    public void SetUfoLine()
    {
        foreach (var ufo in ufos)
        {
            if (!ufo.Placed && GetArrangeUfoPos(ufo))
                stage.View.UfoArrived(ufo);
        }
    }

    /// <summary>Shoots down the UFOs beside burst rows. Returns whether one was hit.</summary>
    public bool processUfoMission(List<int> burstLines)
    {
        var hit = false;
        foreach (var ufo in ufos)
        {
            if (!ufo.Placed || !burstLines.Contains(ufo.Row))
                continue;
            hit = true;
            stage.statistics.addCurrentMissionCount(1);
            stage.statistics.CollectUfo++;
            stage.View.UfoHit(ufo);
            ufo.Row = -1;
        }
        return hit;
    }

    /// <summary>Each UFO moves one row up or down at random, never onto or through another.</summary>
    public void RandomMoveUfoList()
    {
        Span<int> steps = stackalloc int[ufos.Count];
        for (var i = 0; i < ufos.Count; i++)
        {
            var up = MayMove(ufos[i], 1);
            var down = MayMove(ufos[i], -1);
            steps[i] = up && down ? stage.Random.Next(2) * -2 + 1 : up ? 1 : down ? -1 : 0;
        }
        // Two that would meet in the row between them: the upper one turns back when it can.
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] == -1 && Meets(i, steps))
                steps[i] = MayMove(ufos[i], 1) ? 1 : 0;
        }
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] > 0)
                MoveUfo(ufos[i], 1);
        }
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] < 0 && !IsTaken(ufos[i].Row - 1, ufos[i].Left))
                MoveUfo(ufos[i], -1);
        }
    }

    bool Meets(int upper, Span<int> steps)
    {
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] == 1 && ufos[i].Left == ufos[upper].Left && ufos[upper].Row == ufos[i].Row + 2)
                return true;
        }
        return false;
    }

    void MoveUfo(UFOInfo ufo, int step)
    {
        var from = ufo.Row;
        ufo.Row += step;
        stage.View.UfoMoved(ufo, from);
    }

    bool MayMove(UFOInfo ufo, int step)
    {
        var row = ufo.Row + step;
        return ufo.Placed && row >= limitMoveDownIdx_Ufo && row <= limitMoveUpIdx_Ufo && !IsTaken(row, ufo.Left);
    }

    bool GetArrangeUfoPos(UFOInfo ufo)
    {
        var free = 0;
        for (var row = limitMoveDownIdx_Ufo; row <= limitMoveUpIdx_Ufo; row++)
        {
            var left = !IsTaken(row, left: true);
            var right = !IsTaken(row, left: false);
            // Any row with a free side is as likely as another.
            if ((!left && !right) || stage.Random.Next(++free) != 0)
                continue;
            (ufo.Row, ufo.Left) = (row, left && (!right || stage.Random.Chance(0.5f)));
        }
        return free > 0;
    }

    bool IsTaken(int row, bool left)
    {
        foreach (var ufo in ufos)
        {
            if (ufo.Row == row && ufo.Left == left)
                return true;
        }
        return false;
    }
}
