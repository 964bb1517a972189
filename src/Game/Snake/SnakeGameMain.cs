using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The scene of the snake run: steers the snake, and leads from the start over crashes and offers to the end.</summary>
public sealed class SnakeGameMain : Component
{
    /// <summary>After a hitch the snake makes no steps that nobody could see.</summary>
    const float LongestFrameSeconds = 0.1f;
    const float CrashSeconds = 1;
    const float OuchSeconds = 1.8f;

    static readonly (Key Key, SnakeMoveDir Direction)[] keys =
    [
        (Key.Up, SnakeMoveDir.UP), (Key.Down, SnakeMoveDir.DOWN), (Key.Left, SnakeMoveDir.LEFT), (Key.Right, SnakeMoveDir.RIGHT),
        (Key.W, SnakeMoveDir.UP), (Key.S, SnakeMoveDir.DOWN), (Key.A, SnakeMoveDir.LEFT), (Key.D, SnakeMoveDir.RIGHT),
    ];

    public SnakeField m_field;
    public SceneObject m_controllerAniObj, m_ouchUIObj;
    public ZNLabel m_ouchLabel;
    public ZNButton m_ouchCloseBtn;
    public SnakeContinueUI m_continueUI;
    public SnakeChanceUI m_chanceUI;
    public SnakeGameOverUI m_gameOverUI;

    SnakeRun run = null!;
    string m_ouchStringKey = "";
    int m_bestScore, miniGameContinueCount;
    /// <summary>The player was in another window. The next press goes on.</summary>
    bool isWaiting;

    public SnakeGameState m_state { get; private set; }

    /// <summary>The rules of the run; null until the server has let it begin.</summary>
    public SnakeRun? Run => run;

    /// <summary>An arrow on the screen was touched.</summary>
    public void OnClickBtnArrow(SnakeMoveDir dir)
    {
        if (m_state != SnakeGameState.PLAY)
            return;
        SoundManager.instance.PlaySound("event_snake_click");
        Press(dir);
    }

    public void Clicked_OuchClose() =>
        SetState(SnakeContinueUI.CanOffer(run.Medals, miniGameContinueCount) ? SnakeGameState.CONTINUE_UI : SnakeGameState.CHANCE_UI);

    /// <summary>The server has let the run go on.</summary>
    public void Continue(int continueCnt)
    {
        miniGameContinueCount = continueCnt;
        SetState(SnakeGameState.CONTINUE);
    }

    /// <summary>The player doesn't go on; his medals may still be multiplied.</summary>
    public void Refuse() => SetState(SnakeGameState.CHANCE_UI);

    /// <summary>The run is over: its medals are reported, multiplied or not.</summary>
    public void End(bool isChance2x = false, bool isChance3x = false)
    {
        SetState(SnakeGameState.GAMEOVER_UI);
        var report = Report(isChance2x, isChance3x);
        // The ad was watched, while rubies are only taken with the report, and never later.
        report.requestId = UnreportedPlay.Keep(Report(isChance2x && SnakeChanceUI.IsDoubleForAd));
        SendPacketGameEnd(report);
    }

    /// <summary>Back to the camp.</summary>
    public static void Leave()
    {
        AfterPlay.Begin(SnakeEvent.Row.Key);
        SceneManager.instance.ChangeScene("Episode");
    }

    public void InvokeGameOver()
    {
        m_ouchUIObj.Active = true;
        m_ouchLabel.SetKey(m_ouchStringKey);
        m_ouchCloseBtn.IsEnabled = false;
        Invoke(nameof(InvokePlayFailBGM), OuchSeconds);
    }

    public void InvokePlayFailBGM()
    {
        m_ouchCloseBtn.IsEnabled = true;
        SoundManager.instance.PlayBGM("bgm_event_snake_fail");
    }

    protected override void OnCreated()
    {
        SoundManager.instance.importMiniGameSound("Snake");
        World.Input.FocusChanged += WaitForPlayer;
        m_field.Ended += crash =>
        {
            m_ouchStringKey = "MG_SPEECH_FAIL_" + crash.ToString().ToUpperInvariant();
            SetState(SnakeGameState.GAMEOVER);
        };
    }

    protected override void OnStarted()
    {
        PopupManager.instance.onEscapeAction = null;
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        SendPacketGameStart();
    }

    protected override void OnFrame()
    {
        // Nobody can steer below a message.
        if (Message.IsOpen)
            return;
        if (m_state == SnakeGameState.PLAY)
            InputKey();
        if (!isWaiting)
            run?.Clock.Pass(Math.Min(World.Time.Step, LongestFrameSeconds));
    }

    protected override void OnDestroyed()
    {
        World.Input.FocusChanged -= WaitForPlayer;
        run?.Clock.Stop();
    }

    void WaitForPlayer(bool focused)
    {
        if (!focused && m_state == SnakeGameState.PLAY)
            isWaiting = m_controllerAniObj.Active = true;
    }

    void InputKey()
    {
        foreach (var (key, direction) in keys)
        {
            if (World.Input.KeyPressed(key))
                Press(direction);
        }
    }

    void Press(SnakeMoveDir direction)
    {
        isWaiting = m_controllerAniObj.Active = false;
        run.Press(direction);
        m_field.Turn();
    }

    void SendPacketGameStart() => this.Ask<ToC_minigamestart>(new ToS_minigamestart(), reply =>
    {
        m_bestScore = reply.bestScore;
        if (reply.eventCode != "")
            SnakeState.Current.eventCode = reply.eventCode;
        var data = MasterData.instance;
        var map = data.GetMiniGameMapData($"MG_MAP_{World.LooksRandom.Next(1, data.Settings.Value("MG_MAP_COUNT") + 1):D3}");
        var balance = data.GetMiniGameBalanceData();
        run = new(SnakeBalance.Read(key => balance.GetValueOrDefault(key)?.mg_bal_value),
            new(map.GetValueOrDefault("ash")?.position, map.GetValueOrDefault("wood")?.position), (ulong)World.LooksRandom.NextInt64(), m_field);
        SetState(SnakeGameState.READY);
    }, onFailure: () => OfferRetry(SendPacketGameStart));

    ToS_minigameend Report(bool isChance2x = false, bool isChance3x = false) =>
        new() { score = run.Medals, isBuffed = run.DoubleMedals, isChance2x = isChance2x, isChance3x = isChance3x };

    void SendPacketGameEnd(ToS_minigameend report) => this.Ask<ToC_minigameend>(report, reply =>
    {
        UnreportedPlay.Forget();
        SnakeState.TakeMedals(reply.nowMedal, reply.totalMedal);
        // The server counts from the report on, which may have come late.
        if (report.isChance2x)
            SnakeState.Current.StartWait("AD_MG_CHANCE");
        m_gameOverUI.Init(reply.newScore, reply.bestScore, isRecord: reply.newScore > m_bestScore);
        PopupManager.instance.onEscapeAction = m_gameOverUI.Clicked_Close;
    }, onFailure: () => OfferRetry(() => SendPacketGameEnd(report)));

    /// <summary>The player has been told why a request failed, and may try again or leave.</summary>
    static void OfferRetry(Action send) => Message.Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, okCallback: _ => send(), closeCallback: Leave);
        popup.SetSystemText("MG_CONFIRM_RETRY");
    }, unanswered: static () =>
    {
        // A line that stays broken leads to the title.
        if (!SceneManager.instance.b_SceneLoading)
            Leave();
    });

    void SetState(SnakeGameState state)
    {
        m_state = state;
        m_ouchUIObj.Active = false;
        m_continueUI.Object.Active = state == SnakeGameState.CONTINUE_UI;
        m_chanceUI.Object.Active = state == SnakeGameState.CHANCE_UI;
        m_gameOverUI.Object.Active = false;
        // While a message or the shop is open, the back key belongs to that.
        PopupManager.instance.onEscapeAction = state switch
        {
            SnakeGameState.CONTINUE_UI => m_continueUI.Clicked_Close,
            SnakeGameState.CHANCE_UI => m_chanceUI.Clicked_Close,
            _ => null,
        };
        switch (state)
        {
            case SnakeGameState.READY:
                m_field.SetUp(run);
                run.Start();
                SceneManager.instance.closeLoadingPopup();
                SetState(SnakeGameState.PLAY);
                break;
            case SnakeGameState.PLAY:
                run.DoubleMedals = SnakeState.Current.b_miniGameMedalBuff;
                m_controllerAniObj.Active = true;
                m_field.Play();
                break;
            case SnakeGameState.GAMEOVER:
                UnreportedPlay.Keep(Report());
                Invoke(nameof(InvokeGameOver), CrashSeconds);
                break;
            case SnakeGameState.CONTINUE:
                run.Continue();
                SetState(SnakeGameState.PLAY);
                break;
            case SnakeGameState.CONTINUE_UI:
                m_continueUI.Init(run.Medals, m_bestScore, miniGameContinueCount);
                break;
            case SnakeGameState.CHANCE_UI when run.Medals <= 0:
                End();
                break;
            case SnakeGameState.CHANCE_UI:
                m_chanceUI.Init(run.Medals, miniGameContinueCount > 0);
                break;
        }
    }
}
