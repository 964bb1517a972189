using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The fever bar of timed stages. When it is full, music, lights and friends celebrate until it has run down.</summary>
public sealed class BottomUIChallenge : Component, IStagePart
{
    const string Counting = "cl_gauge_count", Celebrating = "cl_fever_loop";
    const float SecondMusicDelaySeconds = 0.3f;

    /// <summary>In front of the bar.</summary>
    const int FriendsOrder = 6;

    static readonly string[] lights = ["feverMaxglow", "feverCount_fx", "feverFrameEffectAll"];
    static readonly Vector2 barPlace = new(16, -512);

    public SceneObject characterpos, m_tbIconObj, m_cheerUpIconObj, objFeverTimeTap;
    public ProgressBar img_FeverGauge;
    public ZNLabel txt_FeverValue, txt_Title, txt_Tap;

    readonly List<FigureView> friends = [];
    Stage stage = null!;
    float playingTime;
    (bool IsSeconds, int Value) shown = (false, -1);
    bool rises;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        Object.Active = Enabled = stage.start.IsTimed;
        m_tbIconObj.Active = !stage.start.IsCheerUpStage;
        m_cheerUpIconObj.Active = stage.start.IsCheerUpStage;
        txt_Tap.SetKey(stage.start.IsCheerUpStage ? "PLAY_TAP_MASKS" : "PLAY_TAP_STARS");
    }

    public void FeverStarted(float seconds)
    {
        StopCounting();
        var sounds = SoundManager.instance;
        playingTime = sounds.GetBGMTime();
        if (stage.start.IsCheerUpStage)
        {
            sounds.PlayBGM("bgm_cheerup_MFX", repeat: false);
            Invoke(nameof(InvokeCheerUpFeverBGM), SecondMusicDelaySeconds);
        }
        else
        {
            sounds.PlayBGM("bgm_cl_fever", atOnce: true);
            Celebrate();
        }
        sounds.PlaySound(Celebrating, repeat: true);
        sounds.PlaySound("cl_fever_light_on");
        ShowLights(true);
        objFeverTimeTap.Active = true;
    }

    public void InvokeCheerUpFeverBGM()
    {
        if (stage.fever.IsFeverTime)
            SoundManager.instance.PlayBGM("bgm_cheerup_fever", atOnce: true);
    }

    /// <summary>Whoever taps needs no prompt.</summary>
    public void FeverTapped() => objFeverTimeTap.Active = false;

    /// <summary>The first fever time of a cheer-up may be explained before its time runs.</summary>
    public void FeverFilled(Action go)
    {
        if (!stage.start.IsCheerUpStage || !PopupCheerUpTuto.GoOn(after: "CU_INGAME", "CU_FEVER", go, go))
            go();
    }

    public void FeverEnded()
    {
        CancelInvoke(nameof(InvokeCheerUpFeverBGM));
        SoundManager.instance.StopSound(Celebrating);
        SoundManager.instance.PlayBGM(stage.start.IsCheerUpStage ? "bgm_cheerup_ingame" : "bgm_cl_ingame");
        SoundManager.instance.SetBGMTime(playingTime);
        ShowLights(false);
        objFeverTimeTap.Active = false;
        foreach (var friend in friends)
            friend.Object.Active = false;
    }

    protected override void OnFrame()
    {
        var (fever, gauge) = (stage.fever, stage.fever.Gauge);
        if (!fever.IsFeverTime)
            HearRising(gauge > img_FeverGauge.Value);
        img_FeverGauge.Value = gauge;
        var now = fever is { IsFeverTime: true, SecondsLeft: > 0 } ? (true, (int)MathF.Ceiling(fever.SecondsLeft)) : (false, (int)(gauge * 100));
        if (now == shown)
            return;
        shown = now;
        txt_FeverValue.SetLiteral(shown.IsSeconds ? $"{shown.Value}s" : $"{shown.Value}%");
    }

    protected override void OnDestroyed() => StopCounting();

    void HearRising(bool now)
    {
        if (now == rises)
            return;
        rises = now;
        if (!now)
        {
            StopCounting();
            return;
        }
        SoundManager.instance.PlaySound(Counting, repeat: true);
        SoundManager.instance.PlaySound("cl_gauge_up");
    }

    void StopCounting()
    {
        rises = false;
        SoundManager.peekInstance?.StopSound(Counting);
    }

    void ShowLights(bool shown)
    {
        txt_Title.Object.Active = shown;
        foreach (var light in lights)
        {
            if (EffectHelper.getEffectPreset(light) is not { } effect)
                continue;
            effect.Active = shown;
            if (effect.Position == Vector2.Zero)
                effect.Position = barPlace;
        }
    }

    /// <summary>One friend of each team stands beside the bar.</summary>
    void Celebrate()
    {
        if (friends.Count == 0)
        {
            var teams = MasterData.instance.GetTeamBattleEvent(TeamBattleEvent.Record.Now?.eventCode ?? "");
            Add("CHAR_TEAM1", "C_QY01_001", new(-262, -560));
            Add("CHAR_TEAM2", "C_QW01_001", new(268, -560));

            void Add(string team, string other, Vector2 place)
            {
                var code = teams.GetValueOrDefault(team)?.rewardcode is { Length: > 0 } found ? found : other;
                friends.Add(GOHelper.InstantiateCharacterForTeamBattle(code, characterpos, place, new(0.32f), FriendsOrder)!);
            }
        }
        foreach (var friend in friends)
        {
            friend.Object.Active = true;
            friend.Play("GOOD", loop: true);
        }
    }
}
