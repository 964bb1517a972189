using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Shows the piece to draw, the one after it and the turns that are left, with a warning when they run out.</summary>
public sealed class BlockUI : Component, IStagePart
{
    const int LastTurns = 3;
    const string Warning = "TurnCha_Notenough";
    const string LastBomb = "display_bomb_last";
    const string InUse = "it_fx_light";

    /// <summary>The first stages of the first episode never warn.</summary>
    const string FirstEpisode = "Episode1";
    const int CalmStages = 2;

    public SceneObject obj_NextBlock, obj_NextNextBlock;
    public SpriteView img_NextBlock, img_NextNextBlock;
    public SceneObject itemUseDisplay;
    public SceneObject obj_Turn, obj_TurnRed;
    public ZNLabel txt_Turn;
    public SceneObject obj_Swap;
    public ZNLabel txt_SwapCount;
    public ScaleTween ts_Turn, ts_Swap;

    Stage stage = null!;
    SceneObject? turnChaNotEnough;
    bool forceNormalTurnLabel;
    bool showsBombs;
    Routine? itemSound;

    /// <summary>The picture of a piece, an item or a bomb; null for what is never placed.</summary>
    public static string? getBlockSpriteName(EN_CNST kind) => kind switch
    {
        EN_CNST.D1 or EN_CNST.SG => "display_block_EV1",
        EN_CNST.DB => "display_block_EV2",
        EN_CNST.I2 or EN_CNST.V3 or EN_CNST.I3 or EN_CNST.O4 or EN_CNST.S4 or EN_CNST.Z4 or EN_CNST.J4 or EN_CNST.L4
            or EN_CNST.O6 or EN_CNST.U5 or EN_CNST.J5 or EN_CNST.L5 or EN_CNST.S5 or EN_CNST.Z5 => $"display_block_{kind}",
        EN_CNST.BOMB_HARDEN => "display_hardenbomb",
        EN_CNST.BOMB_CUBE => "display_bomb_3x3",
        EN_CNST.BOMB_VERT => "display_bomb_vertical",
        EN_CNST.BOMB_HORZ => "display_bomb_horizontal",
        EN_CNST.BOMB_SUPER => "display_bomb_super",
        EN_CNST.BOMB_THREEVERT => "display_bomb_missile",
        EN_CNST.THUNDER => "display_thunder",
        EN_CNST.IT_THUNDER => "display_it_thunder",
        EN_CNST.NUCLEAR => "block_superbomb",
        EN_CNST.COIN_BOX => "block_coinbox",
        EN_CNST.RANDOMBOX => "display_randombox",
        EN_CNST.HARDEN => "display_harden",
        EN_CNST.FEVER => "display_star",
        EN_CNST.KAVUMASK => "display_kavumask",
        EN_CNST.GIMO => "display_gimo_neon",
        EN_CNST.COAL => "display_coal",
        EN_CNST.DIAMOND => "display_diamond",
        EN_CNST.FIRECRACKER => "display_firework",
        EN_CNST.HAMMER => "display_hammer",
        EN_CNST.COLOR_BOMB => "display_colorbomb",
        _ => null,
    };

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        forceNormalTurnLabel = GlobalDataManager.mapIndex <= CalmStages && GlobalDataManager.episodeFilename == FirstEpisode;
        obj_Turn.Active = !stage.start.IsTimed && stage.goal != EN_CND.SUPERSCORE;
        TurnsChanged();
        PiecesChanged(stage.shapeManager);
    }

    /// <summary>While an item waits for its cell, its piece comes first.</summary>
    public void PiecesChanged(ShapeManager pieces)
    {
        var isItem = pieces.optCnst != EN_OPT.NA;
        Show(img_NextBlock, getBlockSpriteName(pieces.GetSelectedCnst(pieces.optCnst)));
        Show(img_NextNextBlock, getBlockSpriteName(isItem ? pieces.cnst0 : pieces.cnst1));
    }

    public void TurnsChanged()
    {
        if (showsBombs)
            setBlockLastBonus(stage.statistics.PaidTurnCount);
        setTurnCount(stage.statistics.RemainTurnCount);
    }

    public void setTurnCount(int turns)
    {
        if (turns >= IngameDefines.INFINITE_TURN || stage.start.IsTimed)
        {
            obj_Turn.Active = false;
            return;
        }
        var isFew = turns <= LastTurns && !forceNormalTurnLabel;
        obj_TurnRed.Active = isFew;
        txt_Turn.SetLiteral($"{turns}");
        Warn(isFew ? turns : null);
    }

    /// <summary>The last seconds of fever time count down in the balloon of the last turns.</summary>
    public void FeverCountDown(int countValue) => Warn(countValue is >= 1 and <= 3 ? countValue : null);

    public void StageCleared() => Calm();

    public void StageFailed(EndReason reason) => Warn(null);

    /// <summary>Turns that are left become bombs, one after the other.</summary>
    public void LastBonusBegins(int turns)
    {
        showsBombs = true;
        setBlockLastBonus(turns);
    }

    public void SwapsChanged(int left)
    {
        if (left > 0)
            txt_SwapCount.SetLiteral($"{left}");
        else if (obj_Swap.Active)
            EffectHelper.instantiateEffect("swap_End_Effect", obj_Swap.WorldPosition);
        obj_Swap.Active = left > 0;
    }

    public void Clicked_Swap()
    {
        var before = stage.shapeManager.cnst0;
        stage.swaps.Swap();
        if (stage.shapeManager.cnst0 != before)
            ts_Swap.Restart();
    }

    /// <summary>Lights the frame of the piece while an item waits to be placed.</summary>
    public void ShowItemUseDisplay(bool show)
    {
        if (itemUseDisplay.Active == show)
            return;
        itemUseDisplay.Active = show;
        itemSound?.Stop();
        if (show)
            StartRoutine(ref itemSound, Cor_ItemUseDisplaySound());
        else
            SoundManager.instance.StopSound(InUse);
    }

    static IEnumerator<Wait> Cor_ItemUseDisplaySound()
    {
        while (true)
        {
            SoundManager.instance.PlaySound(InUse);
            yield return Wait.Seconds(1);
        }
    }

    void setBlockLastBonus(int turns)
    {
        Show(img_NextBlock, turns >= 1 ? LastBomb : null);
        Show(img_NextNextBlock, turns >= 2 ? LastBomb : null);
    }

    void Calm()
    {
        forceNormalTurnLabel = true;
        obj_TurnRed.Active = false;
        Warn(null);
    }

    /// <summary>The balloon of the playing friend with a number; it goes with null.</summary>
    void Warn(int? number)
    {
        if (number == null)
        {
            turnChaNotEnough?.Active = false;
            return;
        }
        var first = turnChaNotEnough is not { Active: true };
        turnChaNotEnough ??= EffectHelper.getEffectPreset(Warning);
        if (turnChaNotEnough == null)
            return;
        turnChaNotEnough.Active = true;
        if (first)
            SoundManager.instance.PlaySound("game_turn_alarm");
        EffectHelper.SetText(turnChaNotEnough, $"{number}", "numBox/txt_ChaTurn");
        var box = turnChaNotEnough.Find("numBox")!;
        box.ShowAnew();
    }

    static void Show(SpriteView view, string? name)
    {
        view.Enabled = name != null;
        if (name != null)
            view.SpriteName = name;
    }
}
