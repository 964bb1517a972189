using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The map of a season: a road of stages, with gifts for their stars and a story at its end.</summary>
public sealed class PanelSeasonEvent : Component
{
    const float ArrivalSeconds = 0.5f, OpeningSeconds = 0.68f, WalkSeconds = 1.1f;

    static readonly Vector2 aboveNumber = new(0, 20);

    public SpriteView img_BG, img_TopDeco, img_TopLine;
    public ZNLabel txt_Title, txt_Time;
    public SceneObject obj_Friends, obj_Stage;
    public MyCha obj_MyChar;
    public SeasonStarGauge gauge;

    List<SeasonStageIcon> icons = [];
    /// <summary>The index of the stage that was played last, and the stars won there.</summary>
    int curStage, newStars;
    Routine? arrival;

    static SeasonState Season => SeasonState.Now;

    public void onCloseBtn() => EventExit.GoToLobby();

    protected override void OnStarted()
    {
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        PopupManager.instance.onEscapeAction = onCloseBtn;
        SoundManager.instance.importSeasonSound();
        this.AskToOpen<ToC_sescene>(new ToS_sescene { slotCharCodes = TeamSlots.All() }, reply =>
        {
            var play = AfterPlay.Take();
            Season.Take(reply);
            // A stage that has just opened does so before the player's eyes.
            var opensStage = play.OpensStage && Season.maxStage == reply.curStage && reply.curStage < SeasonState.StageCount;
            Show(reply, opensStage);
            SceneManager.instance.closeLoadingPopup();
            StartRoutine(ref arrival, Arrive(reply, play, opensStage));
        });
    }

    void Show(ToC_sescene reply, bool opensStage)
    {
        curStage = reply.curStage - 1;
        // Those of stages before, from which the player went elsewhere, are counted already.
        newStars = Math.Min(reply.gettingStars, Season.stages.ElementAtOrDefault(curStage)?.star ?? 0);
        ShowSkin(reply.effectCode);
        txt_Time.CountDown(reply.rmnTime, over: () => EventEnd.Leave(this, seen: Wait.End(arrival)));
        gauge.Init(reply.totalStars - newStars);
        var userMaxStage = opensStage ? curStage : Season.maxStage;
        ShowStages(userMaxStage);
        obj_MyChar.Set_MyChaSkeleton(reply.curCharCode);
        obj_MyChar.Set_MyChaPosition(StandOn(icons[Math.Min(userMaxStage, icons.Count - 1)]));
    }

    void ShowSkin(string effectCode)
    {
        var skin = Season.Skin("scene");
        skin.Dress(img_BG, "season_bg", makePixelPerfect: true);
        skin.Dress(img_TopDeco, "season_bg_top", makePixelPerfect: true);
        skin.Dress(img_TopLine, "text_line");
        SeasonEvent.ShowFriends(obj_Friends, Season.eventCode);
        if (Season.Text("SE_TEXTCOLOR") is { } color)
            txt_Title.Outline = GOHelper.ConverterStrintToColor(color);
        SoundManager.instance.PlayBGM(Season.Text("SE_LOBBY_BGM") ?? "");
        if (Season.Text("SE_LOBBY_AMB") is { } ambience)
            SoundManager.instance.PlaySound(ambience, repeat: true);
        PanelEpisode.InitLoungeSeasonEffect(effectCode, Object);
    }

    void ShowStages(int userMaxStage)
    {
        icons = obj_Stage.GetAllBelow<SeasonStageIcon>();
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].Object.Active = i < Season.stages.Count;
            if (i >= Season.stages.Count)
                continue;
            icons[i].Set_StageIcon(Season.stages[i], userMaxStage);
            icons[i].Set_ClearReward(userMaxStage, Season.stages.Count - 1);
            if (i == curStage)
                icons[i].Set_Star(Season.stages[i].star - newStars);
        }
    }

    /// <summary>What happens by itself, before the map is the player's.</summary>
    IEnumerator<Wait> Arrive(ToC_sescene reply, AfterPlay play, bool opensStage)
    {
        using (this.HoldFrontGuard())
            yield return Wait.Seconds(ArrivalSeconds);
        if (play.IsFinale)
            yield return Wait.Run(StoryCut.showStoryCut(Story()));
        if (newStars > 0)
        {
            using var guard = this.HoldFrontGuard();
            yield return Wait.Run(gauge.Collect(icons[curStage], newStars));
        }
        if (reply.starRewards is { Count: > 0 } rewards)
            yield return Wait.Over(read => Rewards.ShowBooked("SE_NM", rewards, read));
        if (opensStage)
        {
            using var guard = this.HoldFrontGuard();
            yield return Wait.Run(OpenNewStage());
        }
        if (play.GoesOn && curStage + 1 < SeasonState.StageCount && !SeasonEvent.Row.IsOver)
            PopupSeasonEventStart.Open(curStage + 1);
        if (play.AsksFriends)
            PopupFriendRank.Ask();
    }

    /// <summary>The cuts of the season, numbered from 1 on.</summary>
    List<SceneObject> Story()
    {
        List<SceneObject> cuts = [];
        while (World.Layouts.Load($"storycut/{Season.Text("SE_STORYCUT")}_{cuts.Count + 1}") is { } cut)
            cuts.Add(cut);
        return cuts;
    }

    /// <summary>Where the player's character hides no number; the stage that is next shows none.</summary>
    static Vector2 StandOn(SeasonStageIcon icon) => icon.Object.Position + (icon.stageStar > 0 ? aboveNumber : Vector2.Zero);

    IEnumerator<Wait> OpenNewStage()
    {
        var opened = icons[Season.maxStage];
        opened.Play_StageOpen(SeasonState.StageCount);
        yield return Wait.Seconds(OpeningSeconds);
        obj_MyChar.MoveTo_Cha(StandOn(icons[curStage]), StandOn(opened));
        yield return Wait.Seconds(WalkSeconds);
        obj_MyChar.Play("JOY");
    }
}
