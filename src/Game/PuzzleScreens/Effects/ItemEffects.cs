using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Boosters at the start, and items in play.</summary>
public sealed class ItemEffects : Component, IStagePart
{
    const float MarkDelaySeconds = 0.5f;

    static readonly string[] amounts = ["Bubble/Num_3", "Num_3 (1)"];

    readonly Dictionary<Block, Effect?> marked = [];
    Stage stage = null!;
    BoardEffects effects = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        effects = World.FindActive("BoardEffects")!.Get<BoardEffects>()!;
    }

    /// <summary>The preset that shows a booster; null for one that a screen shows.</summary>
    public static string? OfBooster(ITEMCODE booster) => booster switch
    {
        ITEMCODE.BS_ADDTURN => "Item_turn_UI",
        ITEMCODE.BS_ADDTIME => "Item_addtime_UI",
        ITEMCODE.BS_DBLBLOCK => "Item_dbblock_UI",
        ITEMCODE.BS_SWAP => "Item_swap_UI",
        ITEMCODE.BS_CTBOMB => "Item_Ssb_UI",
        ITEMCODE.BS_COMBO => "Item_Combo",
        ITEMCODE.BS_FEVERCHARGE => "Item_fevercharge_UI",
        ITEMCODE.BS_SCOREUP => "Item_scoreup_UI",
        _ => null,
    };

    public void BoosterShown(ITEMCODE booster, int amount, float seconds)
    {
        // A continue adds turns too.
        var isOfCollection = booster == ITEMCODE.BS_ADDTURN && amount == stage.start.PlusTurns && stage.gameState == GameState.GS_BEGIN;
        if ((isOfCollection ? "Item_wavedecoturn_UI" : OfBooster(booster)) is not { } name || EffectHelper.Replay(name) is not { } shown)
            return;
        var number = booster switch
        {
            ITEMCODE.BS_ADDTURN when isOfCollection => $"img_collection+{amount}",
            ITEMCODE.BS_ADDTURN => $"item_turn_num{amount}",
            ITEMCODE.BS_ADDTIME => $"BS_addsecond_{amount:D2}",
            _ => null,
        };
        foreach (var label in amounts)
        {
            if (number != null)
                shown.Find(label)!.Get<EffectLayer>()!.SpriteName = number;
        }
    }

    public void BoosterGiven(ITEMCODE booster)
    {
        if (booster == ITEMCODE.BS_ADDTURN)
            EffectHelper.instantiateEffect("Particle_TurnPlus", StagePlaces.Turns);
        else if (booster == ITEMCODE.BS_ADDTIME)
            TimeUI.ShowParticleTimePlus();
    }

    public void SuperBombFlies(CellPos to, float seconds)
    {
        var bomb = EffectHelper.getEffectPreset("Item_Ssb_UI")!;
        var home = bomb.Position;
        bomb.MoveToWorld(stage.board.idxToPosition(to), seconds).With(Ease.InCirc).OnEnd(() =>
        {
            bomb.Active = false;
            bomb.Position = home;
        });
    }

    public void HammerStrikes(CellPos at) => effects.Play("Item_minihammer_UI", stage.board.idxToPosition(at));

    public void KingHammerStrikes(CellPos center) => effects.Play("Item_hamer_UI_sellect", new(0, stage.board.idxToPosition(center).Y));

    public void ColorBombMarks(Block block)
    {
        if (block.Cell is { } cell)
            marked[block] = effects.Play("ColorBomb_Block_effect", stage.board.idxToPosition(cell.Pos), MarkDelaySeconds);
    }

    public void ColorBombShown(bool active)
    {
        var loop = EffectHelper.getEffectPreset("Item_colorbomb_display_loop")!;
        loop.WorldPosition = StagePlaces.Piece;
        loop.Active = active;
        if (!active)
            EffectHelper.Replay("Item_colorbomb_display_end")!.WorldPosition = StagePlaces.Piece;
    }

    public void BlockGone(Block block)
    {
        if (marked.Remove(block, out var mark))
            effects.Stop(mark);
    }

    /// <summary>A single block is handed out.</summary>
    public void NoRoomHelp(bool active)
    {
        if (!active)
            EffectHelper.instantiateEffect("particle_PlusSingleBlock", StagePlaces.Piece);
    }

    public void TurnTaken() => EffectHelper.instantiateEffect("TurnMinus", StagePlaces.Turns);
}
