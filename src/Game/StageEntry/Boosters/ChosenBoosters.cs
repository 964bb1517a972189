using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The boosters that the player takes into the next stage.</summary>
public static class ChosenBoosters
{
    delegate ref bool Mark();

    /// <summary>In the order in which a start names them.</summary>
    static readonly (ITEMCODE Code, Mark Mark)[] all =
    [
        (ITEMCODE.BS_ADDTURN, static () => ref PlayState.Now.plus3),
        (ITEMCODE.BS_CTBOMB, static () => ref PlayState.Now.superBomb),
        (ITEMCODE.BS_DBLBLOCK, static () => ref PlayState.Now.boosterDoubleBlk),
        (ITEMCODE.BS_SWAP, static () => ref PlayState.Now.swap),
        (ITEMCODE.BS_ADDTIME, static () => ref PlayState.Now.addtime),
        (ITEMCODE.BS_FEVERCHARGE, static () => ref PlayState.Now.feverCharge),
        (ITEMCODE.BS_SCOREUP, static () => ref PlayState.Now.scoreUp),
        (ITEMCODE.BS_COMBO, static () => ref PlayState.Now.bsCombo),
    ];

    public static IEnumerable<ITEMCODE> All => all.Where(static booster => booster.Mark()).Select(static booster => booster.Code);

    /// <summary>Whether a stage can be started with this item.</summary>
    public static bool Knows(string itemCode) => Array.Exists(all, booster => booster.Code.ToString() == itemCode);

    public static bool Has(ITEMCODE code) => Find(code)();

    public static void Set(ITEMCODE code, bool chosen) => Find(code)() = chosen;

    /// <summary>Chooses those that are boosters.</summary>
    public static void Set(IEnumerable<string> itemCodes)
    {
        foreach (var code in itemCodes.Where(Knows))
            Set(Enum.Parse<ITEMCODE>(code), true);
    }

    /// <summary>What a stage has left of its boosters goes on to the next one of its run.</summary>
    public static void HandOn(Stage stage)
    {
        PlayState.Now.swap = stage.swaps.swap_Count > 0;
        PlayState.Now.swap_Count = stage.swaps.swap_Count;
        PlayState.Now.boosterDoubleBlk = stage.shapeManager.boosterDoubleBlk;
        PlayState.Now.boosterDoubleBlk_Count = stage.shapeManager.boosterDoubleBlk_Count;
    }

    /// <summary>Uses them up: the stage that begins has them.</summary>
    public static HashSet<ITEMCODE> Take()
    {
        var taken = All.ToHashSet();
        Clear();
        return taken;
    }

    public static void Clear()
    {
        foreach (var (_, mark) in all)
            mark() = false;
    }

    static Mark Find(ITEMCODE code) => Array.Find(all, booster => booster.Code == code).Mark;
}
