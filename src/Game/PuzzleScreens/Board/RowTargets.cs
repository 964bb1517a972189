using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Lamps at the ends of rows, and UFOs that hang beside them.</summary>
public sealed class RowTargets : Component, IStagePart
{
    const float LampStaySeconds = 3;
    const float LightDelaySeconds = 1, LightSeconds = 0.7f;
    const float UfoDelaySeconds = 0.5f, UfoSeconds = 1, UfoMoveSeconds = 0.5f;

    /// <summary>From a UFO to the arm with which it holds the board.</summary>
    static readonly Vector2 leftArm = new(42, 0), rightArm = new(-44, 0);

    readonly Dictionary<Lamp, List<SceneObject>> lamps = [];
    readonly Dictionary<UFOInfo, SceneObject> ufos = [];
    Stage stage = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        foreach (var lamp in stage.lampMission.Lamps)
            LampChanged(lamp);
        foreach (var ufo in stage.ufoMission.Ufos)
        {
            if (ufo.Placed)
                UfoArrived(ufo);
        }
    }

    public void LampChanged(Lamp lamp)
    {
        var hit = lamps.Remove(lamp, out var old);
        foreach (var shown in old ?? [])
            GoOut(shown, lamp);
        if (lamp.Hp == 0 || lamp.Row < 0)
            return;
        if (hit)
            SoundManager.instance.PlaySound("game_bulb_hp02");
        var shownNow = lamps[lamp] = [];
        var steel = lamp is { IsSteel: true, Hp: > 1 };
        if (lamp.Left)
            shownNow.Add(Hang(lamp, steel ? "Gimmick_light_left_Step02" : "Gimmick_light_left", -5, 0));
        if (lamp.Right)
            shownNow.Add(Hang(lamp, steel ? "Gimmick_light_right_Step02" : "Gimmick_light_right", 4, 180));
    }

    public void UfoArrived(UFOInfo ufo)
    {
        var shown = EffectHelper.instantiateEffect("Gimmick_ufo_idle", PlaceOf(ufo))!;
        Arm(ufo, shown).Active = true;
        ufos[ufo] = shown;
    }

    public void UfoMoved(UFOInfo ufo, int fromRow)
    {
        if (!ufos.TryGetValue(ufo, out var shown))
            return;
        var (side, arm) = ufo.Left ? ("left", leftArm) : ("right", rightArm);
        var to = PlaceOf(ufo);
        EffectHelper.instantiateEffect($"Gimmick_ufocradle_in_{side}", shown.WorldPosition + arm);
        EffectHelper.instantiateEffect($"Gimmick_ufocradle_out_{side}", to + arm);
        Arm(ufo, shown).Active = false;
        shown.MoveToWorld(to, UfoMoveSeconds).OnEnd(() => Arm(ufo, shown).Active = true);
        SoundManager.instance.PlaySound("game_UFO_move");
    }

    public void UfoHit(UFOInfo ufo)
    {
        if (!ufos.Remove(ufo, out var shown))
            return;
        var from = shown.WorldPosition;
        shown.Destroy();
        var way = VectorHelper.GetRandomPath(from, StagePlaces.Mission, World.LooksRandom);
        EffectHelper.instantiateEffect("Gimmick_ufo_lineclear", from)!.MoveAlong(way, UfoSeconds).With(Ease.InCirc).After(UfoDelaySeconds)
            .OnEnd(static () => SoundManager.instance.PlaySound("game_UFO_count"));
    }

    /// <summary>The light of a lamp that is out flies to the goal.</summary>
    void GoOut(SceneObject shown, Lamp lamp)
    {
        var place = shown.WorldPosition;
        shown.Get<EffectView>()!.Play(lamp.Hp > 0 ? "Gimmick_light_steel" : "Gimmick_light");
        stage.Clock.After(LampStaySeconds, shown.Destroy);
        if (lamp.Hp > 0)
            return;
        stage.Clock.After(LightDelaySeconds, () => Flights.Fly("Mission_fly_block", place, StagePlaces.Mission, LightSeconds, ease: Ease.OutQuad, arrived: GainEffects.MissionFrameEffect)!
            .Find("block")!.Get<EffectLayer>()!.Sprite = World.Resources.FindSprite("ingame", "mission_fly_light"));
    }

    SceneObject Hang(Lamp lamp, string name, float shift, float turn)
    {
        stage.board.checkStartEndX(lamp.Row, out var first, out var last);
        var x = turn == 0 ? first - 0.5f : last + 0.5f;
        var shown = EffectHelper.instantiateEffect(name, stage.board.idxToPosition(x, lamp.Row) + new Vector2(shift, 0))!;
        shown.Rotation = turn;
        shown.Get<EffectView>()!.Play(lamp is { IsSteel: true, Hp: > 1 } ? "Gimmick_light_steelon" : "Gimmick_light_on");
        return shown;
    }

    Vector2 PlaceOf(UFOInfo ufo) => ufo.Left
        ? stage.board.idxToPosition(stage.board.validLeft - 1, ufo.Row) - new Vector2(15, 0)
        : stage.board.idxToPosition(stage.board.validRight + 1, ufo.Row) + new Vector2(15, 0);

    static SceneObject Arm(UFOInfo ufo, SceneObject shown) => shown.Find(ufo.Left ? "Cradle_Right" : "Cradle_Left")!;
}
