using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The clock of timed stages; its last seconds are red.</summary>
public sealed class TimeUI : Component, IStagePart
{
    const int LastSeconds = 5;
    const float TimeOverSeconds = 2.5f;
    const string RedFrame = "Fevertimecount_redfx";

    static readonly Color calm = new(0.988f, 0.858f, 0.239f), alarm = Color.White;

    public SceneObject obj_Time, obj_TimeRed;
    public ZNLabel txt_Time;

    Stage stage = null!;
    SceneObject? redFrame;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        obj_Time.Active = stage.start.IsTimed || stage.goal == EN_CND.SUPERSCORE;
        TimeChanged();
    }

    public void TimeChanged()
    {
        if (obj_Time.Active)
            SetTimeUI(stage.statistics.RemainTimeTB);
    }

    /// <summary>It stays red until the words are gone.</summary>
    public void TimeOver() => Invoke(nameof(HideObjTimeRed), TimeOverSeconds);

    public void StageCleared() => HideObjTimeRed();

    /// <summary>Time is added.</summary>
    public static void ShowParticleTimePlus() => EffectHelper.instantiateEffect("particle_TimePlus", StagePlaces.Time);

    void SetTimeUI(int seconds)
    {
        txt_Time.SetLiteral($"{seconds / 60:00}:{seconds % 60:00}");
        if (seconds > LastSeconds || stage.gameState >= GameState.GS_LVLUP)
        {
            HideObjTimeRed();
            return;
        }
        txt_Time.Fill = alarm;
        obj_TimeRed.Active = true;
        SoundManager.instance.PlaySound("ui_time_alert");
        redFrame ??= EffectHelper.getEffectPreset(RedFrame);
        redFrame?.Active = true;
    }

    void HideObjTimeRed()
    {
        txt_Time.Fill = calm;
        obj_TimeRed.Active = false;
        redFrame?.Active = false;
    }
}
