using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Bombs, rockets and what the gimmicks of the board shoot. Behind them the screen gets darker.</summary>
public sealed class BombEffects : Component, IStagePart
{
    const string MadeBomb = "Lineclear_item_create";
    const float MadeSize = 1.7f, PieceSize = 0.5f;

    Stage stage = null!;
    BoardEffects effects = null!;
    DimmedLayers dimmed = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        effects = World.FindActive("BoardEffects")!.Get<BoardEffects>()!;
        dimmed = World.FindActive<DimmedLayers>()!;
    }

    public void BombsGoOff() => Dim(true);

    public void BombsOver() => Dim(false);

    public void BombMade(EN_CNST bomb, float shownSeconds, float moveSeconds)
    {
        var shown = EffectHelper.getEffectPreset("BombGen")!;
        var icon = shown.Find(MadeBomb)!;
        // The bomb before may still be on its way.
        shown.StopTweens();
        icon.StopTweens();
        EffectHelper.Replay("BombGen");
        shown.Position = new(0, 156);
        icon.Scale = new(MadeSize);
        if (BlockUI.getBlockSpriteName(bomb) is { } picture)
            icon.Find("IMG_Bomb")!.Get<EffectLayer>()!.Sprite = World.Resources.FindSprite("ingame", picture);
        shown.MoveToWorld(StagePlaces.NextPiece, moveSeconds).With(Ease.OutExpo).After(shownSeconds).OnEnd(() => shown.Active = false);
        icon.ScaleTo(PieceSize, moveSeconds).With(Ease.OutExpo).After(shownSeconds);
    }

    public void RocketLaunched(CellPos from, CellPos to)
    {
        var (start, end) = (stage.board.idxToPosition(from), stage.board.idxToPosition(to));
        var way = new FlyFireCracker(start, end, Math.Max(Math.Abs(from.X - to.X), Math.Abs(from.Y - to.Y)));
        if (EffectHelper.instantiateEffect("Item_Rocket_Start", start) is not { } rocket)
            return;
        rocket.Count(0, FlyFireCracker.Seconds, FlyFireCracker.Seconds, seconds =>
            (rocket.Position, rocket.Rotation) = way.At(seconds)).With(Ease.Linear).OnEnd(() =>
        {
            effects.Play("Item_Rocket_Explosion", way.targetPos);
            rocket.Destroy();
        });
    }

    public void CapShot(BlockCap cap, CellPos from, CellPos to, float seconds) => Flights.Fly(
        cap >= BlockCap.ChainCap1 ? "Particle_chainbunch_bullet" : "IceDbCreator",
        stage.board.idxToPosition(from), stage.board.idxToPosition(to), seconds, ease: Ease.OutQuad);

    public void BlackHoleErupts(Block hole, float seconds)
    {
        if (hole.Cell is not { } cell)
            return;
        effects.Play("Particle_blackhole_fire_down", stage.board.idxToPosition(cell.Pos));
        effects.Play("Particle_blackhole_fire_up", stage.board.idxToPosition(cell.Pos));
    }

    /// <summary>The king hammer keeps the screen dark until it has gone. What still flies stays bright until the screen is.</summary>
    void Dim(bool on)
    {
        dimmed.setDimmedMode(on || stage.gameState == GameState.GS_BIGKINGHAMMER);
        CancelInvoke(nameof(LowerEffects));
        if (on)
            LiftEffects(true);
        else
            Invoke(nameof(LowerEffects), DimmedLayers.LightenSeconds);
    }

    public void LowerEffects() => LiftEffects(false);

    void LiftEffects(bool up)
    {
        dimmed.setFrontLayer(effects.Object, up);
        dimmed.setFrontLayer(EffectHelper.effectRoot!, up);
    }
}
