using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Shows what the play has brought so far: a bar that fills past three stars, coins, a super score, or the score alone.</summary>
public sealed class ScoreUI : Component, IStagePart
{
    /// <summary>The bar is full a little after the third star; the first two stars stand at these shares of it.</summary>
    const float FullBar = 1.188f, SecondStar = 0.75f, FirstStar = 0.19f;
    const float BarSeconds = 0.5f;

    /// <summary>What the character adds leaves it, flies, and lets the score count up.</summary>
    const float BonusSeenSeconds = 0.45f, BonusFlySeconds = 0.5f, BonusCountSeconds = 0.4f;

    static readonly Vector2 character = new(0, 210);

    /// <summary>Stands for the third star in a stage without stars.</summary>
    const int NoStars = 99999;

    /// <summary>Where the score stands when it has no bar beside it, and its room there.</summary>
    static readonly Vector2 middle = new(0, 542), wide = new(284, 46);

    /// <summary>The same beside the score of all cheer-up rounds.</summary>
    static readonly Vector2 besideTotal = new(-56, 542), narrow = new(156, 46);

    public SceneObject obj_ScoreBar, obj_SuperScoreBar, obj_Score;
    public ProgressBar img_ScoreBar;
    public List<SpriteView> list_Point, list_PointOn, list_PointOnCB;
    public SpriteView img_Ground, img_Rim, img_Coin;
    public ZNLabel txt_Score, txt_SuperScore, txt_MaxSuperScore;
    public ScaleTween ts_Score;

    Stage stage = null!;
    Routine? barUI;
    float barWidth;
    int shown = -1;
    bool countsUp;

    protected override void OnCreated() => barWidth = img_ScoreBar.Object.Find("Fill")!.Get<SpriteView>()!.Size.X;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        SetStyleScoreUI();
        if (StageMode.Now.CountsLikes)
            ShowLikes();
        SetStarPosition();
        ScoreChanged();
    }

    public void ScoreChanged()
    {
        var statistics = stage.statistics;
        if (stage.goal == EN_CND.SUPERSCORE)
        {
            txt_SuperScore.SetLiteral(StringHelper.toMonetaryString((long)statistics.lastScore));
            return;
        }
        var value = (int)(PaysCoins ? statistics.GainCoin : statistics.lastScore);
        if (StageMode.Now.IsRun)
            value += RunState.Now.waveAllCoin;
        if (value == shown)
            return;
        if (countsUp)
            Object.Count(shown, value, BonusCountSeconds, Write);
        else
            Write(value);
        shown = value;
        if (obj_ScoreBar.Active && barUI is not { Running: true })
            StartRoutine(ref barUI, barAnimation());
    }

    public void SuperBlockHit(int multiplier)
    {
        if (EffectHelper.instantiateEffect("obj_SuperScoreEffect", Vector2.Zero) is { } effect)
            EffectHelper.SetText(effect, StringHelper.Format(MasterData.instance.getString("INGAME_EFFECT_SUPERSCORE") ?? "", multiplier), "OBJ_Score/TXT_Score");
    }

    public void CharacterBonus(BonusStep step)
    {
        switch (step)
        {
            case BonusStep.Added:
                EffectHelper.instantiateEffect("chaBonusFx", StagePlaces.Score);
                ShowBonus();
                foreach (var point in list_PointOnCB)
                    point.Object.Active = true;
                break;
            case BonusStep.Counted:
                EffectHelper.instantiateEffect("particle_lastBonusScore", StagePlaces.Score);
                ts_Score.Restart();
                countsUp = true;
                break;
            case BonusStep.Over:
                countsUp = false;
                ts_Score.Enabled = false;
                ts_Score.Object.Scale = Vector2.One;
                break;
        }
    }

    public void BonusBombLands(CellPos at) => EffectHelper.instantiateEffect("particle_lastBonusScore", StagePlaces.Score);

    void ShowBonus()
    {
        var bonus = (int)stage.statistics.lastScore - shown;
        if (bonus <= 0 || EffectHelper.instantiateEffect("chaBonusScore", character) is not { } flying)
            return;
        EffectHelper.SetText(flying, $"+{StringHelper.toMonetaryString(bonus)}", "amount");
        flying.MoveToWorld(StagePlaces.Score, BonusFlySeconds).With(Ease.InQuad).After(BonusSeenSeconds).OnEnd(flying.Destroy);
        flying.ScaleTo(0.5f, BonusFlySeconds).With(Ease.InQuad).After(BonusSeenSeconds);
    }

    void Write(float score) => txt_Score.SetLiteral(StringHelper.toMonetaryString((long)score));

    bool PaysCoins => StageMode.Now.PaysTurns;

    void SetStyleScoreUI()
    {
        var isSuper = stage.goal == EN_CND.SUPERSCORE;
        obj_SuperScoreBar.Active = isSuper;
        obj_Score.Active = !isSuper;
        obj_ScoreBar.Active = !isSuper && !PaysCoins && !stage.start.IsTimed;
        img_Coin.Object.Active = PaysCoins;
        if (isSuper)
            txt_MaxSuperScore.SetLiteral("/" + StringHelper.toMonetaryString(stage.statistics.MissionGoalCount));
        if (obj_ScoreBar.Active || isSuper)
            return;
        (obj_Score.Position, img_Ground.Size) = stage.start.IsCheerUpStage ? (besideTotal, narrow) : (middle, wide);
        img_Rim.Size = img_Ground.Size;
        img_Rim.Color = Color.Parse("#FFB51C");
        txt_Score.FontSize = 34;
        txt_Score.Size = txt_Score.Size with { X = img_Ground.Size.X - (PaysCoins ? 104 : 26) };
        img_Coin.Object.Position = new(-110, 0);
    }

    void ShowLikes()
    {
        foreach (var point in list_Point)
            point.SpriteName = "bonus_like_gray";
        foreach (var point in list_PointOn)
            point.SpriteName = "bonus_like";
        foreach (var point in list_PointOnCB)
            point.SpriteName = "bonus_like_cb";
    }

    /// <summary>The third star stays where the layout has it; the others stand where their scores fall.</summary>
    void SetStarPosition()
    {
        var left = -barWidth / 2;
        var last = list_Point[2].Object.Position;
        list_Point[0].Object.Position = last with { X = left + FirstStar * (last.X - left) };
        list_Point[1].Object.Position = last with { X = left + SecondStar * (last.X - left) };
    }

    /// <summary>Fills the bar up to the newest score, which may rise meanwhile. The stars that it has passed light up at its end.</summary>
    IEnumerator<Wait> barAnimation()
    {
        var full = (stage.levelData.star3point == 0 ? NoStars : stage.levelData.star3point) * FullBar;
        var (from, target, elapsed) = (0f, -1f, 0f);
        while (true)
        {
            var goal = Math.Min(1, shown / full);
            if (goal != target)
                (target, from, elapsed) = (goal, img_ScoreBar.Value, 0);
            elapsed += World.Time.Step;
            var way = Math.Min(1, elapsed / BarSeconds);
            img_ScoreBar.Value = from + (target - from) * way;
            if (way >= 1)
                break;
            yield return Wait.NextFrame;
        }
        CheckFillStar();
    }

    void CheckFillStar()
    {
        for (var i = 0; i < list_Point.Count; i++)
        {
            var share = list_Point[i].Object.Position.X / barWidth + 0.5f;
            if (img_ScoreBar.Value < share - 0.001f || list_PointOn[i].Object.Active)
                continue;
            list_PointOn[i].Object.Active = true;
            if (StageMode.Now.CountsLikes)
                stage.statistics.LikeCount++;
        }
    }
}
