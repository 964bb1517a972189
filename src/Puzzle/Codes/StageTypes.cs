namespace Zuno.Puzzle;

/// <summary>The kind of a stage. Team battle and cheer-up stages run against the clock.</summary>
public enum STAGETYPE { NORMAL = 0, FINALE, TEAMBATTLE, CHEERUP }

/// <summary>The event that a stage belongs to.</summary>
public enum INGAME_EVENT_TYPE { NONE = 0, SEASON, AZIT, FIZZOGUN, WAVE, CHEERUP, WAVE2, ZNCHALLENGE, WAVEDECO }

/// <summary>Boosters bought before a stage (BS) and items used in play (IT). Data and requests carry the names.</summary>
public enum ITEMCODE
{
    BS_ADDTURN = 0, BS_CTBOMB, BS_DBLBLOCK, BS_KINGHAM, BS_SWAP, IT_SGLBLOCK, IT_MINIHAM, IT_CTPWR, IT_CHANGER,
    IT_CLBOMB, IT_HARDEN, IT_BLACKBOMB, IT_HARDENBOMB, LOCK, BS_ADDTIME, BS_SCOREUP, BS_FEVERCHARGE, BS_COMBO,
}
