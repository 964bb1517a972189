using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>All stars of the season, with the gifts that they bring. New ones fly to it from their stage.</summary>
public sealed class SeasonStarGauge : Component
{
    const float Left = -197, Width = 370;
    /// <summary>What the whole gauge would take to fill.</summary>
    const float FillSeconds = 12;
    const float FirstDelaySeconds = 0.1f, NextDelaySeconds = 0.2f, FlightSeconds = 1.3f, BurstSeconds = 0.5f;

    public SpriteView img_StarIcon, img_StarRewardBG, img_StarRewardGaugeBG, img_StarRewardCntBg;
    public SceneObject obj_Reward, obj_BPEffect;
    public ZNLabel txt_StarCnt;
    public ProgressBar pb_Star;

    readonly List<SeasonStarRewardItem> gifts = [];
    Tween? filling;
    int maxStarCnt = 1, processCnt;

    /// <param name="stars">Those that show at first.</param>
    public void Init(int stars)
    {
        var season = SeasonState.Now;
        var skin = season.Skin("scene");
        skin.Dress(img_StarIcon, "gage_star", makePixelPerfect: true);
        skin.Dress(img_StarRewardBG, "text_box", makePixelPerfect: true);
        skin.Dress(img_StarRewardGaugeBG, "gage_bg");
        skin.Dress(img_StarRewardCntBg, "gage_bg");
        maxStarCnt = int.TryParse(season.Text("SE_STAR_REWARD_MAX"), out var most) ? Math.Max(1, most) : 1;
        GOHelper.destroyChildren(obj_Reward);
        gifts.Clear();
        foreach (var row in (MasterData.instance.GetSeasonStarRewardData(season.Text("SE_STAR_REWARD")) ?? []).Values)
        {
            var gift = World.Layouts.Load("item/SeasonStarRewardItem")!.Instantiate(obj_Reward).Get<SeasonStarRewardItem>()!;
            gift.Object.Position = new(row.se_star_need * Width / maxStarCnt + Left, 0);
            gift.SetInfo(row);
            gifts.Add(gift);
        }
        Show(stars);
        pb_Star.Value = Share(stars);
    }

    /// <summary>Lets the last stars of a stage fly here, one after the other.</summary>
    public IEnumerator<Wait> Collect(SeasonStageIcon stage, int newStars)
    {
        SoundManager.instance.PlaySound("event_santa_belltree");
        stage.Play_StageStar(stage.stageStar - newStars, stage.stageStar);
        var flights = new List<Routine?>();
        for (var i = stage.stageStar - newStars; i < stage.stageStar; i++)
            flights.Add(StartRoutine(Fly(stage.list_Star[i], flights.Count)));
        foreach (var flight in flights)
            yield return Wait.End(flight);
    }

    IEnumerator<Wait> Fly(SceneObject from, int number)
    {
        var star = World.Layouts.Load("item/SeasonFlyingStar")!.Instantiate(World.Scenes.Root);
        var flying = star.Find("Particle_Santaevent_StarFly")!;
        var burst = star.Find("Santaevent_Starget_explosion")!;
        star.Position = from.WorldPosition;
        yield return Wait.Seconds(FirstDelaySeconds + number * NextDelaySeconds);
        flying.Active = true;
        var (start, end) = (star.Position, img_StarIcon.Object.WorldPosition);
        var distance = Vector2.Distance(start, end);
        var side = start.X > 0 ? -1 : 1;
        yield return star.MoveAlong([start, start + new Vector2(side * distance * 0.15f, distance * 0.3f), end], FlightSeconds).With(Ease.InCubic);
        flying.Active = false;
        burst.Active = true;
        if (number == 0)
        {
            SoundManager.instance.PlaySound("event_santa_star");
            img_StarIcon.Object.Get<ScaleTween>()!.Restart();
            obj_BPEffect.Active = true;
        }
        yield return Wait.Seconds(BurstSeconds);
        Show(processCnt + 1);
        Fill();
        star.Destroy();
    }

    void Show(int stars)
    {
        processCnt = stars;
        obj_BPEffect.Active = false;
        txt_StarCnt.SetLiteral($"[FCDB3D]{stars}[-]/{maxStarCnt}");
        foreach (var gift in gifts)
            gift.SetStars(stars);
    }

    void Fill()
    {
        filling?.Stop();
        var (from, to) = (pb_Star.Value, Share(processCnt));
        filling = Object.Count(from, to, (to - from) * FillSeconds, value => pb_Star.Value = value);
    }

    float Share(int stars) => Math.Clamp(stars / (float)maxStarCnt, 0, 1);
}
