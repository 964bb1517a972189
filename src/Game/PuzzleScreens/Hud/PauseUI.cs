using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The stage stands still: the player goes on, begins anew or leaves. Both of the latter give the play up, and ask before that costs something.</summary>
public sealed class PauseUI : Popup
{
    const float AnswerSeconds = 0.3f;

    /// <summary>Without the button for a new try there is less to show.</summary>
    const float LowHeight = 470;

    public SpriteView m_bgSprite;
    public ZNLabel txt_StageNum;
    public Toggle soundButton, effectButton;
    public ZNButton btn_Restart;
    public SpriteView img_RestartIcon;
    public SceneObject obj_Content, obj_High, obj_Low;

    /// <summary>A button was pressed and is being answered.</summary>
    bool b_Clicked;

    static StageMode Mode => StageMode.Now;

    public void Clicked_Continue() => Answer(AnswerSeconds, GoOn);

    public override void Clicked_Close() => Clicked_Continue();

    public void Clicked_Restart()
    {
        if (GlobalDataManager.isTestMode)
            Answer(0, static () => SceneManager.instance.ChangeScene("Ingame"));
        else if (Mode.AgainInPause == AgainButton.Offered)
            Answer(AnswerSeconds, () => Ask(() => GiveUp(static () => StageExits.StartAgain())));
    }

    public void Clicked_Main()
    {
        if (GlobalDataManager.isTestMode)
            Answer(0, LeaveTest);
        else
            Answer(AnswerSeconds, () => Ask(() => GiveUp(static () => StageExits.Leave())));
    }

    public void onSoundToggle()
    {
        SoundManager.instance.setBgmEnable(soundButton.IsOn);
        SoundManager.instance.PlayBGM();
    }

    public void onEffectToggle()
    {
        SoundManager.instance.setSfxEnable(effectButton.IsOn);
        SoundManager.instance.PlaySound("tap");
    }

    /// <summary>Closed in any way but by giving up: play goes on.</summary>
    public void onPopupClose(bool byBackKey)
    {
        b_Clicked = false;
        GameManager.instance?.setPause(false);
    }

    protected override void OnCreated()
    {
        soundButton.IsOn = SoundManager.instance.bgmEnable;
        effectButton.IsOn = SoundManager.instance.sfxEnable;
        if (GlobalDataManager.isTestMode)
            txt_StageNum.SetLiteral($"{GlobalDataManager.episodeFilename}_{GlobalDataManager.mapIndex}");
        else
            Mode.PauseTitle().Show(txt_StageNum);
        ShowRestart(GlobalDataManager.isTestMode ? AgainButton.Offered : Mode.AgainInPause);
    }

    void ShowRestart(AgainButton look)
    {
        btn_Restart.IsEnabled = look == AgainButton.Offered;
        if (look == AgainButton.Grey)
            img_RestartIcon.Sprite = World.Resources.FindSprite("uicommon", "icon_restart_dim");
        if (look != AgainButton.Hidden)
            return;
        obj_High.Active = false;
        obj_Low.Active = true;
        obj_Content.Position -= new Vector2(0, (m_bgSprite.Size.Y - LowHeight) / 2);
        m_bgSprite.Size = m_bgSprite.Size with { Y = LowHeight };
    }

    void Answer(float delay, Action action)
    {
        if (b_Clicked)
            return;
        b_Clicked = true;
        UIManager.instance.DelayOperation(delay, action);
    }

    void GoOn()
    {
        b_Clicked = false;
        GameManager.instance?.setPause(false);
    }

    /// <summary>Early stages and unlimited hearts cost nothing, so nothing is asked.</summary>
    void Ask(Action give)
    {
        if (!Mode.AlwaysAsks && (HasUnlimitedHearts || IsEarlyStage))
        {
            give();
            return;
        }
        var question = Mode.LeaveQuestion(GameManager.instance!.stage);
        var popup = PopupManager.instance.Open<PopupSystem>()!;
        popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, closeCallback: Release, okCallback: _ => give());
        popup.SetSystemText(question.Key, question.Arguments);
        popup.onUnanswered = Release;
    }

    static bool HasUnlimitedHearts
    {
        get
        {
            var user = GlobalDataManager.UserData;
            return user.userinfHeartTime - (GOHelper.GetUnixTimeAtNow() - user.packetUpdTime) >= 1;
        }
    }

    static bool IsEarlyStage
    {
        get
        {
            var user = GlobalDataManager.UserData;
            return Mode.IsNormal && MasterData.instance.startTable.GetValueOrDefault("heart_keep_stage") is { } row
                && int.TryParse(row.startvalue, out var first) && user.userCurStage < first && user.userMaxStage < first;
        }
    }

    /// <summary>Ends the play on the server. The pause screen stays until that is done. A cascade may have won the stage meanwhile.</summary>
    void GiveUp(Action then)
    {
        if (GameManager.instance!.stage.finish.IsWon)
        {
            GoOn();
            return;
        }
        StageReport.Now.Send(isGivenUp: true, _ =>
        {
            b_Clicked = false;
            PopupManager.instance.Close<PauseUI>(callback: then, ignoreCloseMsg: true);
        }, Release);
    }

    void Release() => b_Clicked = false;

    static void LeaveTest()
    {
        GlobalDataManager.isTestMode = false;
        GlobalDataManager.ingameEventType = INGAME_EVENT_TYPE.NONE;
        StageExits.Leave();
    }
}
