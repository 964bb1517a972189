using System.Numerics;

namespace Zuno.Puzzle;

/// <summary>What boosters, items, skills, fever time and the end of a stage show, and the answers that they need from the player.</summary>
public interface IBonusView
{
    // Boosters

    /// <summary>A booster shows itself; it takes effect after these seconds.</summary>
    void BoosterShown(ITEMCODE booster, int amount, float seconds) { }

    /// <summary>What the booster gave has arrived.</summary>
    void BoosterGiven(ITEMCODE booster) { }

    /// <summary>The swap button shows what is left; with none it goes.</summary>
    void SwapsChanged(int left) { }

    /// <summary>The super bomb flies onto the board.</summary>
    void SuperBombFlies(CellPos to, float seconds) { }

    // Items

    /// <summary>An item can't be used here. The key names the message; play goes on when it was read.</summary>
    void ItemRefused(string message, Action read) => read();

    /// <summary>The mini hammer comes down on a cell.</summary>
    void HammerStrikes(CellPos at) { }

    /// <summary>The player chooses three rows for the king hammer; false when that is over.</summary>
    void KingHammerShown(bool active) { }

    /// <summary>The king hammer aims at the rows around this cell.</summary>
    void KingHammerAims(CellPos center) { }

    void KingHammerStrikes(CellPos center) { }

    /// <summary>The colour bomb has found a block of its colours.</summary>
    void ColorBombMarks(Block block) { }

    /// <summary>The colour bomb shows beside the board until it has burst everything.</summary>
    void ColorBombShown(bool active) { }

    // Skills

    /// <summary>The character's skill fires.</summary>
    void SkillFired() { }

    /// <summary>The skill takes effect at a point of the board's space.</summary>
    void SkillLands(Vector2 at) { }

    /// <summary>A bullet flies from the character to an iron block.</summary>
    void SkillBulletFlies(CellPos to, float seconds) { }

    /// <summary>The skill is about to change the next piece.</summary>
    void SkillChangesPiece() { }

    /// <summary>Lightning over the whole board.</summary>
    void LightningShown() { }

    // Fever time

    void FeverStarted(float seconds) { }

    /// <summary>The board is full of fever blocks. Their time runs as soon as the client says so; a first fever may be explained before.</summary>
    void FeverFilled(Action go) => go();

    /// <summary>The player touched the board to burst a fever block.</summary>
    void FeverTapped() { }

    /// <summary>The last seconds: 3, 2, 1; 0 when they are over.</summary>
    void FeverCountDown(int countValue) { }

    void FeverEnded() { }

    // The end of a stage

    /// <summary>The last bonus begins: every turn left becomes a bomb.</summary>
    void LastBonusBegins(int turns) { }

    /// <summary>The bombs are about to fly.</summary>
    void LastBonusBombs() { }

    void BonusBombFlies(CellPos to, float seconds) { }

    /// <summary>The tiles around the cell flash.</summary>
    void BonusBombLands(CellPos at) { }

    /// <summary>GIMO throws a bomb to clear room. Three come, one after the other.</summary>
    void RescueBombFlies(int number, CellPos to, float seconds) { }

    /// <summary>The character's bonus shows; later its score is added up, and at last it is over.</summary>
    void CharacterBonus(BonusStep step) { }

    /// <summary>No block is left on the board. Wave stages give nothing for that.</summary>
    void BoardSwept(bool scores) { }

    void WaveCleared() { }

    /// <summary>Turns fly to the coins. The amount is added when they arrive.</summary>
    void TurnsBecomeCoins() { }

    void TimeOver() { }

    /// <summary>Offers more time for rubies. False when there is no offer: then the play ends at once.</summary>
    bool OffersMoreTime() => false;

    /// <summary>The bonus of the score booster is about to be added.</summary>
    void ScoreUpShown() { }

    /// <summary>Everything is paid; the client reports the end of the play.</summary>
    void PlayEnded() { }

    /// <summary>The skill is counted for the quests.</summary>
    void QuestSkillUsed() { }
}

/// <summary>The steps of the character's bonus at the end of a stage.</summary>
public enum BonusStep { Shown, Added, Counted, Over }
