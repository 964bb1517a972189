using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Shows what the stage asks for and how much of it is done. For a super score it shows the block that counts just now.</summary>
public sealed class MissionUI : Component, IStagePart
{
    const float CountSeconds = 0.4f;
    const float BlockSeconds = 5;
    const float Grown = 1.3f;

    /// <summary>The block has been hit and counts no more until the next one.</summary>
    static readonly Color hit = new(81 / 255f, 81 / 255f, 81 / 255f);

    public SceneObject obj_Mission, obj_Normal, obj_SuperScore, obj_Done, parentCurrent;
    public SpriteView img_GoalIcon, img_superScoreBlock;
    public ZNLabel txt_Current, txt_Goal, txt_SuperScore, txt_SuperScoreTime;
    public ProgressBar superScoreSlider;

    Stage stage = null!;
    int prevCount, onTheWay;
    int shownSeconds;
    Routine? counting;

    public static string getGoalSpriteName(EN_CND goal) => $"mission_{goal}";

    /// <summary>What to do, for the start popup.</summary>
    public static string getGoalStringKey(EN_CND goal) => $"POP_INGAMEGOAL_STR_{goal}";

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        var isSuper = stage.goal == EN_CND.SUPERSCORE;
        obj_Mission.Active = !stage.start.IsTimed && !stage.start.Tutorial;
        obj_Normal.Active = !isSuper;
        obj_SuperScore.Active = isSuper;
        img_superScoreBlock.Enabled = false;
        txt_SuperScore.Object.Active = false;
        img_GoalIcon.SpriteName = getGoalSpriteName(stage.goal);
        txt_Goal.SetLiteral($"/ {stage.statistics.MissionGoalCount}");
        Enabled = isSuper;
        MissionChanged();
    }

    /// <summary>A block has set off for the card. It counts there when it lands.</summary>
    public void Await() => onTheWay++;

    public void Land()
    {
        onTheWay--;
        MissionChanged();
    }

    /// <summary>What the last move and the bonus bring beyond the goal isn't asked for any more.</summary>
    public void MissionChanged()
    {
        var count = Math.Min(stage.statistics.MissionCurCount - onTheWay, stage.statistics.MissionGoalCount);
        if (!obj_Normal.Active || !obj_Mission.Active || count == prevCount)
            return;
        // One flash for many that land together, so that the number can be read.
        if (counting is not { Running: true })
            EffectHelper.instantiateEffect("missionGetParticle", StagePlaces.Mission);
        counting?.Stop();
        StartRoutine(ref counting, AnimationMissionCount(prevCount, count));
        prevCount = count;
    }

    public void SuperBlockChanged(MISSION_SUPERBLOCK block)
    {
        img_superScoreBlock.Enabled = block != MISSION_SUPERBLOCK.NONE;
        if (img_superScoreBlock.Enabled)
            img_superScoreBlock.SpriteName = $"block_{block.ToString().ToLowerInvariant()}";
        img_superScoreBlock.Color = Color.White;
        txt_SuperScore.Object.Active = false;
    }

    public void SuperBlockHit(int multiplier)
    {
        img_superScoreBlock.Color = hit;
        txt_SuperScore.Object.Active = true;
        txt_SuperScore.SetLiteral($"x{multiplier}");
    }

    protected override void OnFrame()
    {
        var left = stage.superBlock.SecondsLeft;
        superScoreSlider.Value = left / BlockSeconds;
        var seconds = (int)MathF.Ceiling(left);
        if (seconds != shownSeconds)
            txt_SuperScoreTime.SetLiteral($"{shownSeconds = seconds}s");
    }

    IEnumerator<Wait> AnimationMissionCount(int from, int to)
    {
        parentCurrent.Scale = new(Grown);
        if (to != from + 1)
            yield return Object.Count(from, to, CountSeconds, value => txt_Current.SetLiteral($"{(int)value}"));
        txt_Current.SetLiteral($"{to}");
        if (to == stage.statistics.MissionGoalCount && !obj_Done.Active)
        {
            obj_Done.Active = true;
            SoundManager.instance.PlaySound("ui_score");
        }
        yield return Wait.Seconds(CountSeconds / 2);
        parentCurrent.Scale = Vector2.One;
    }
}
