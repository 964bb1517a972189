using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The stage stands still: the player goes on, begins anew or leaves. Both of the latter give the play up, and ask before that costs something.</summary>
public sealed class PauseUI : Popup
{
    /// <summary>Without the button for a new try there is less to show.</summary>
    const float LowHeight = 470;

    public SpriteView m_bgSprite;
    public ZNLabel txt_StageNum;
    public Toggle soundButton, effectButton;
    public ZNButton btn_Restart;
    public SpriteView img_RestartIcon;
    public SceneObject obj_Content, obj_High, obj_Low;

    readonly ClickGuard clicks = new();

    static StageMode Mode => StageMode.Now;

    public void Clicked_Continue() => clicks.Answer(GoOn);

    public override void Clicked_Close() => Clicked_Continue();

    public void Clicked_Restart()
    {
        if (PlayState.Now.isTestMode)
            clicks.Answer(static () => SceneManager.instance.ChangeScene("Ingame"));
        else if (Mode.AgainInPause == AgainButton.Offered)
            clicks.Answer(() => Ask(() => GiveUp(static () => StageExits.StartAgain())));
    }

    public void Clicked_Main()
    {
        if (PlayState.Now.isTestMode)
            clicks.Answer(static () => StageExits.LeaveTest());
        else
            clicks.Answer(() => Ask(() => GiveUp(static () => StageExits.Leave())));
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

    /// <summary>The back key closed it: play goes on.</summary>
    public override void onPopupClose(bool byBackKey) => GoOn();

    protected override void OnCreated()
    {
        soundButton.IsOn = SoundManager.instance.bgmEnable;
        effectButton.IsOn = SoundManager.instance.sfxEnable;
        if (PlayState.Now.isTestMode)
            txt_StageNum.SetLiteral($"{GlobalDataManager.episodeFilename}_{GlobalDataManager.mapIndex}");
        else
            Mode.PauseTitle().Show(txt_StageNum);
        ShowRestart(PlayState.Now.isTestMode ? AgainButton.Offered : Mode.AgainInPause);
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

    void GoOn()
    {
        clicks.Release();
        GameManager.instance?.setPause(false);
    }

    /// <summary>Early stages and unlimited hearts cost nothing, so nothing is asked.</summary>
    void Ask(Action give)
    {
        if (!Mode.AlwaysAsks && (EntryPrice.IsFree || HeartRefill.FreeSecondsLeft > 0))
        {
            give();
            return;
        }
        var question = Mode.LeaveQuestion(GameManager.instance!.stage);
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, closeCallback: clicks.Release, okCallback: _ => give());
            popup.SetSystemText(question.Key, question.Arguments);
        }, unanswered: clicks.Release);
    }

    /// <summary>Ends the play on the server. The pause screen stays until that is done. A cascade may have won the stage meanwhile.</summary>
    void GiveUp(Action then)
    {
        if (GameManager.instance!.stage.ends.IsWinSure)
        {
            GoOn();
            return;
        }
        StageReport.Now.sendStageEnd(isGivenUp: true, _ =>
        {
            clicks.Release();
            PopupManager.instance.Close<PauseUI>(callback: then, ignoreCloseMsg: true);
        }, clicks.Release);
    }
}
