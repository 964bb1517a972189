namespace Zuno.Puzzle;

/// <summary>What the course of a stage shows, and the few things that only the client can do for its rules.</summary>
public interface ITurnView
{
    void StateChanged(GameState state) { }

    /// <summary>The rows that a cycle bursts, before their blocks go.</summary>
    void RowsBurst(List<int> rows, CellList cells) { }

    void BoardShaken() { }

    /// <summary>A block was hit or went. A score of -1 isn't shown.</summary>
    void BlockBurst(Block block, CellPos at, EN_BSTSQ seq, int score) { }

    /// <summary>An eater moves onto a block, which disappears a moment later.</summary>
    void BlockEaten(Block block) { }

    /// <summary>A super block of a super-score mission burst.</summary>
    void SuperBlockBurst(CellPos at) { }

    /// <summary>Thunder strikes the columns around a cell; they break loose a moment later.</summary>
    void ThunderStrikes(CellPos at) { }

    void ThunderEnds(CellPos[] struck) { }

    void ScoreChanged() { }

    void TurnsChanged() { }

    void TimeChanged() { }

    void MissionChanged() { }

    /// <summary>A block or a cap counts for the mission and flies to its display.</summary>
    void MissionGained(EN_DOL kind, CellPos from) { }

    void MissionGained(BlockCap cap, CellPos from) { }

    /// <summary>The combo shown, from 1 on, and what it scored.</summary>
    void ComboShown(int combo, int score) { }

    void ComboEnded() { }

    /// <summary>The rows of a cycle; each gives one turn.</summary>
    void LinesCleared(int rows) { }

    /// <summary>What the blocks and rows of a cheer-up cycle scored together.</summary>
    void CheerUpScored(int score) { }

    /// <summary>A burst went through a generator, which needs one hit less.</summary>
    void GeneratorHit(Tile generator) { }

    /// <summary>A generator shoots a block into a free cell.</summary>
    void BlockShot(CellPos from, CellPos to) { }

    /// <summary>A trigger tile drops a block into its own cell.</summary>
    void BlockDroppedIn(Block block, CellPos at, float seconds) { }

    /// <summary>Something won flies from a cell to its display.</summary>
    void Gained(Gain gain, int amount, CellPos from) { }

    /// <summary>The finger took another cell into its route: one of the notes sounds.</summary>
    void CellTraced() { }

    /// <summary>A drawing was placed and its turn is over.</summary>
    void PieceDrawn() { }

    /// <summary>The current piece fits nowhere and a single block is handed out; false when that is over.</summary>
    void NoRoomHelp(bool active) { }

    /// <summary>The single block costs a turn.</summary>
    void TurnTaken() { }

    void GameSpeedChanged(float speed) { }

    /// <summary>The play is lost, or its time is over.</summary>
    void StageFailed(EndReason reason) { }

    /// <summary>The mission is met; the clear display begins.</summary>
    void StageCleared() { }

    /// <summary>Bombs come to clear room in a timed stage.</summary>
    void RescueArrives() { }

    /// <summary>An item took effect: the client counts it and tells the server.</summary>
    void ItemUsed(ITEMCODE item) { }

    /// <summary>A guided play may keep cells from being touched.</summary>
    bool MayTouch(CellPos cell) => true;

    /// <summary>Draws what a random box holds; none without data.</summary>
    RandomBoxResult? DrawRandomBox(bool exceptHeart) => null;

    // Counters of the quests that look at a play.
    void QuestLineClear(int rows) { }

    void QuestBombCreated(int rows) { }

    void QuestSpecialBlock() { }

    void QuestCombo(int combo) { }
}

/// <summary>What a block can give when it bursts.</summary>
public enum Gain { Time, Score, Turns, TurnsFromBox, Coins, CoinsFromBox, Hearts, Mask }

/// <summary>What a random box holds: a code such as "SCORE" or "EXPLO_CUBE", and how much.</summary>
public readonly record struct RandomBoxResult(string Code, int Count);
