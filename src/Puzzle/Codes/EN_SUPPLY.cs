namespace Zuno.Puzzle;

/// <summary>How new rows come in: FILL for burst rows, ITEM for burst producing blocks, TIME on the clock.</summary>
public enum EN_SUPPLY
{
    FILL_TOP = 0, FILL_FALL, FILL_BTM, FILL_ANY, FILL_MAX, ITEM_TOP, ITEM_FALL, ITEM_BTM, ITEM_ANY, ITEM_MAX,
    TIME_TOP = 10, TIME_FALL, TIME_BTM, TIME_ANY, TIME_MAX,
}
