using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The level of the pass. It fills up with the points that the player got, through all levels that they reach.</summary>
public sealed class PassGauge : Component
{
    const string FillSound = "game_EXP";
    const float FillSeconds = 1.6f, FlightDelaySeconds = 0.7f, PulseScale = 1.5f, PulseSeconds = 0.25f;

    public ProgressBar bar_Gauge;
    public ZNLabel txt_Level, txt_Count;
    public SceneObject obj_znPoint;

    Dictionary<int, DBZnPassLevelData> levels = [];
    int highest;

    /// <param name="points">The pass holds them already.</param>
    /// <param name="start">The place on the screen from which they fly here.</param>
    /// <returns>They have reached a level whose gift waits.</returns>
    public bool Show(EventReward points, Vector2 start)
    {
        if (PassEvent.Record.Now is not { } pass)
            return false;
        this.Get<PositionTween>()!.Restart();
        var row = MasterData.instance.znPassData.GetValueOrDefault(pass.znpassId);
        levels = MasterData.instance.GetZnPassLevelData(row?.level_group ?? "");
        highest = row?.max_lv ?? 0;

        var (level, point) = Before(pass, points.rewardCount);
        if (!ShowLevel(level, point))
            return false;
        var topBar = PopupManager.instance.panelUITop;
        topBar?.SetFlyingIconZnPointCount(points.rewardCount);
        topBar?.ShowFlyingIconZnPoint(points.rewardType, start, obj_znPoint.WorldPosition, () =>
        {
            if (this.Alive() && Object.ActiveInHierarchy)
                StartRoutine(CorSetZnPointGauge(level, point, points.rewardCount));
        }, FlightDelaySeconds, goal: Object);
        // Who has filled the whole pass isn't led there.
        return pass.levelReward && level < pass.znpassLevel && pass.znpassLevel <= highest;
    }

    protected override void OnHidden() => SoundManager.peekInstance?.StopSound(FillSound);

    /// <summary>Level and points as they were without these points.</summary>
    (int Level, int Point) Before(ZnPassEvent pass, int plusPoint)
    {
        var (level, point) = (pass.znpassLevel, pass.znpassPoint - plusPoint);
        while (point < 0 && levels.TryGetValue(level - 1, out var below))
        {
            level--;
            point += below.needpt;
        }
        return (level, Math.Max(0, point));
    }

    IEnumerator<Wait> CorSetZnPointGauge(int passLv, float passPoint, int plusPoint)
    {
        var target = passPoint + plusPoint;
        var speed = target / FillSeconds;
        SoundManager.instance.PlaySound(FillSound, repeat: true);
        while (true)
        {
            if (levels.TryGetValue(passLv, out var row) && passPoint >= row.needpt)
            {
                passLv++;
                passPoint -= row.needpt;
                target -= row.needpt;
                txt_Level.Object.Scale = new(PulseScale);
                txt_Level.Object.ScaleTo(1, PulseSeconds);
            }
            if (!ShowLevel(passLv, passPoint) || passPoint >= target)
                break;
            yield return Wait.NextFrame;
            passPoint = Math.Min(target, passPoint + speed * World.Time.Step);
        }
        SoundManager.instance.StopSound(FillSound);
    }

    /// <returns>False when all levels are done.</returns>
    bool ShowLevel(int level, float point)
    {
        if (level > highest || !levels.TryGetValue(level, out var row) || row.needpt <= 0)
        {
            txt_Level.SetKey("BUDDY_LEVEL_MAX2");
            txt_Count.SetKey("COM_COMPLETE");
            bar_Gauge.Value = 1;
            return false;
        }
        txt_Level.SetLiteral($"Lv.{level}");
        txt_Count.SetLiteral($"{(int)point}/{row.needpt}");
        bar_Gauge.Value = point / row.needpt;
        return true;
    }
}
