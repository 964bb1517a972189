namespace Zuno.Puzzle;

/// <summary>What is to be seen or heard of a run. The rules never wait for it.</summary>
public interface ISnakeView
{
    void CellChanged(CellPos at) { }

    /// <summary>The head has taken what lay in the cell, which is empty now.</summary>
    void Taken(CellPos at, SnakeCellType what) { }

    void FriendJoined(SnakeSegment friend) { }

    /// <summary>The head made a step; when that ended the run, the snake stands where it was.</summary>
    void Stepped() { }

    void MedalsChanged() { }

    /// <summary>How many of the ten friends for the next fever time have come.</summary>
    void FeverCounted(int friends) { }

    void FeverChanged(bool runs) { }

    /// <summary>The mark on the cell where a hazard is about to come out blinks.</summary>
    void Warned(SnakeHazard hazard, bool on) { }

    void HazardCame(SnakeHazard hazard) { }

    void HazardLeaves(SnakeHazard hazard) { }

    void HazardGone(SnakeHazard hazard) { }

    void Crashed(SnakeCrash crash) { }
}
