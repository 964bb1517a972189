using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What the player wins shows at its cell and flies to its display.</summary>
public sealed class GainEffects : Component, IStagePart
{
    const float TurnSeconds = 1.5f;
    const int MysteryBoxes = 5;

    Stage stage = null!;
    BoardEffects effects = null!;
    MissionUI mission = null!;
    SceneObject? basket;
    int inBasket;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        mission = World.FindActive<MissionUI>()!;
        effects = World.FindActive("BoardEffects")!.Get<BoardEffects>()!;
    }

    /// <summary>The turns of burst rows fly to the turn display.</summary>
    public void RowsBurst(List<int> rows, CellList cells)
    {
        if (stage.start.IsTimed || !stage.statistics.HasTurnLimit || stage.bombs.flagNuclearBurst)
            return;
        var (left, right) = BurstEffects.computeBurstWidth(cells, rows[^1]);
        var from = stage.board.idxToPosition((left + right) / 2f, rows[^1]);
        Flights.Fly("LineClear_flyparticle", from, StagePlaces.Turns, TurnSeconds, arrived: onAddTurnFlyParticleEnd);
    }

    void onAddTurnFlyParticleEnd()
    {
        EffectHelper.instantiateEffect("Particle_TurnPlus", StagePlaces.Turns);
        SoundManager.instance.PlaySound("game_turn_add");
        World.FindActive<BlockUI>()?.ts_Turn.Restart();
        stage.View.TurnsChanged();
    }

    public void Gained(Gain gain, int amount, CellPos from)
    {
        var place = stage.board.idxToPosition(from);
        switch (gain)
        {
            case Gain.Time:
                effects.PlayGain("Character_scorebox_pop", place, $"+{amount}");
                Flights.Fly("Particle_pluspoint01", place, StagePlaces.Time, 1, ease: Ease.OutQuad, arrived: FlashTime);
                break;
            case Gain.Score:
                effects.PlayGain("Character_scorebox_pop", place, $"+{amount}");
                Flights.Fly("Particle_pluspoint01", place, StagePlaces.Score, 0.8f, ease: Ease.OutQuad);
                break;
            case Gain.Turns or Gain.TurnsFromBox:
                if (gain == Gain.Turns)
                    effects.Play("Block_2turnplus_pop", place);
                else
                    ShowTurns(place, amount);
                Flights.Fly("Particle_pluspoint01", place, StagePlaces.Turns, 0.8f, ease: Ease.OutQuad);
                break;
            case Gain.CoinsFromBox:
                effects.PlayGain("Character_coinbox_pop", place, $"+{amount}");
                break;
            case Gain.Hearts:
                effects.PlayGain("Character_heartbox_pop", place, $"+{amount}");
                break;
            case Gain.Mask:
                ProcessFlyKavuMask(place);
                break;
        }
    }

    static void ProcessFlyKavuMask(Vector2 from)
    {
        if (EffectHelper.instantiateEffect("Item_KavuMask", from) is { } mask)
            mask.MoveToWorld(StagePlaces.Masks, 0.5f).OnEnd(() => mask.ScaleTo(0.5f, 0.2f).OnEnd(mask.Destroy));
    }

    public void MissionGained(EN_DOL kind, CellPos from) => FlyToMission(MissionIcons.GetMissionFlyBlockName(stage.goal, kind), from);

    public void MissionGained(BlockCap cap, CellPos from) => FlyToMission(MissionIcons.GetMissionFlyCapsuleName(stage.goal, cap), from);

    public void KeyBoxesCollected(int grade, int count)
    {
        var shown = EffectHelper.instantiateEffect("Item_mysterybox")!;
        for (var i = 0; i < MysteryBoxes; i++)
            shown.Find($"Bubble/Today_box/Today_box0{i + 1}")!.Active = i == grade;
        setGainText(shown, count);
    }

    /// <summary>A basket that still shows makes room for one with the sum.</summary>
    public void ChurrosCollected(string atlas, int count)
    {
        inBasket = basket.Alive() ? inBasket + count : count;
        basket?.Destroy();
        basket = EffectHelper.instantiateEffect($"Item_{atlas.ToLowerInvariant()}basket");
        if (basket != null)
            setGainText(basket, inBasket);
    }

    static void setGainText(SceneObject parent, int gainAmount) =>
        EffectHelper.SetText(parent, $"+{gainAmount}", BoardEffects.GainText, BoardEffects.GainShadow);

    /// <summary>Each leaves when its block bursts.</summary>
    void FlyToMission(string icon, CellPos from)
    {
        // In the guided first stage nothing is counted.
        if (icon == "" || stage.start.Tutorial)
            return;
        mission.Await();
        stage.Clock.After(BlocksView.PopDelaySeconds * from.X, () => FlyToMission(icon, stage.board.idxToPosition(from)));
    }

    void FlyToMission(string icon, Vector2 place)
    {
        var seconds = 0.7f + 0.2f * World.LooksRandom.NextSingle();
        var isChain = icon == "mission_fly_chaincap";
        var way = VectorHelper.GetRandomLocalPathFly(place, StagePlaces.Mission, World.LooksRandom);
        var flying = Flights.Fly(isChain ? "Mission_fly_common" : "Mission_fly_block", place, StagePlaces.Mission, seconds, way, arrived: Land)!;
        if (isChain)
            flying.Scale = new(2);
        else
            flying.Find("block")!.Get<EffectLayer>()!.Sprite = World.Resources.FindSprite("ingame", icon);
    }

    void Land()
    {
        MissionFrameEffect();
        mission.Land();
    }

    public static void MissionFrameEffect() => EffectHelper.Replay("missionGetCommon")?.WorldPosition = StagePlaces.MissionCard;

    /// <summary>Time that comes too late doesn't count.</summary>
    void FlashTime()
    {
        if (!stage.timer.b_TimeOverProcessing)
            TimeUI.ShowParticleTimePlus();
    }

    void ShowTurns(Vector2 at, int turns)
    {
        var effect = effects.Play("Character_turnbox_pop", at)!;
        for (var i = 1; i <= 3; i++)
            effect.Find($"IMG_Turn0{i}")!.Shown = i == turns;
    }
}
