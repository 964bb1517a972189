using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The jigsaw: each wave on the way brings a friend and lays the next piece of the picture.</summary>
public sealed class PanelWave2Event : Component
{
    const float ArrivalSeconds = 0.5f, CountSeconds = 0.5f, OpeningSeconds = 0.68f;

    public SpriteView img_Bg, img_TimeBg;
    public ZNLabel txt_Time;
    public SceneObject btn_Photo;
    public JigsawBoard board;
    public List<Wave2StageIcon> list_StageIcon;

    BundlePath skin;
    List<Wave2StageInfo> m_waveList = [];
    Routine? arrival;

    static UIManager Lobby => UIManager.instance;

    static MasterData Data => MasterData.instance;

    static int Done => JigsawState.Now.wave2ClearWaveOrder;

    public void Clicked_Photo() => PopupManager.instance.Open<PopupWave2Complete>().Init(skin);

    public void Clicked_Close()
    {
        // Only who comes back from a wave sees a piece fly.
        JigsawState.Now.wave2ClearWaveOrder = -1;
        EventExit.GoToLobby();
    }

    protected override void OnStarted()
    {
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        PopupManager.instance.onEscapeAction = Clicked_Close;
        this.AskToOpen<ToC_wave2scene>(new ToS_wave2scene { slotCharCodes = TeamSlots.All() }, reply =>
        {
            Take(reply);
            var hasNewPiece = Done > 0 && Done - JigsawState.Now.wave2PrevClearWaveOrder == 1;
            Show(reply, hasNewPiece);
            SceneManager.instance.closeLoadingPopup();
            StartRoutine(ref arrival, ProcessWave2Event(AfterPlay.Take(), hasNewPiece));
        });
    }

    void Take(ToC_wave2scene reply)
    {
        m_waveList = reply.waves ?? [];
        JigsawEvent.Record.Now ??= new() { eventCode = reply.eventCode, rmnTime = reply.rmnTime, packetTime = World.Time.UnixNow };
        EventTeam.Take(reply.myBuddy, reply.slotCharacters, reply.heartInGiftbox);
        JigsawState.Now.wave2PrevClearWaveOrder = Done;
        JigsawState.Now.wave2ClearWaveOrder = reply.clearWaveOrder;
        JigsawState.Now.wave2IsAllClear = reply.clearWaveOrder == m_waveList.Count;
        WaveState.Now.waveInfinityHeartCount = reply.heartApplyCount;
        WaveState.Now.waveInfinityHeartMax = Data.Settings.Value("WE2_HEART_APPLY_COUNT");
        if (!JigsawState.Now.wave2IsAllClear)
            PopupWave2Complete.ForgetDate();
    }

    void Show(ToC_wave2scene reply, bool hasNewPiece)
    {
        skin = Lobby.GetWave2BundlePath(reply.eventCode, texture: false);
        SoundManager.instance.importWave2Sound(skin.Asset.Replace("wave2", ""));
        img_Bg.SpriteName = skin.Asset + "bg";
        skin.Dress(img_TimeBg, "time_bg");
        if (Data.Settings.FindEventText(reply.eventCode, "WE2_TEXTCOLOR") is { } color)
            txt_Time.Outline = GOHelper.ConverterStrintToColor(color);
        txt_Time.CountDown(reply.rmnTime, over: () => EventEnd.Leave(this, seen: Wait.End(arrival)));
        btn_Photo.Active = JigsawState.Now.wave2IsAllClear;
        board.Show(skin, Data.GetWave2StageMapData(Data.Settings.EventText(reply.eventCode, "WE2_MAP")).Values, hasNewPiece ? Done - 1 : Done);
        InitStage(reply.eventCode, hasNewPiece);
    }

    void InitStage(string eventCode, bool hasNewPiece)
    {
        var rewards = Data.GetWave2ClearRewardData(Data.Settings.EventText(eventCode, "WE2_CLEAR_REWARD"));
        for (var i = 0; i < list_StageIcon.Count; i++)
        {
            var icon = list_StageIcon[i];
            if (i >= m_waveList.Count || !rewards.TryGetValue($"{i + 1}", out var row))
            {
                icon.Object.Active = false;
                continue;
            }
            icon.Init(m_waveList[i], new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount }, Done + 1, rewards.Count, hasNewPiece);
            icon.Chosen += GameStart;
        }
    }

    /// <summary>What the last wave has brought: a piece, a friend, a play more, and the next wave.</summary>
    IEnumerator<Wait> ProcessWave2Event(AfterPlay play, bool hasNewPiece)
    {
        if (play.Friend == null && !hasNewPiece)
            PlayMusic();
        using (this.HoldFrontGuard())
        {
            yield return Wait.Seconds(ArrivalSeconds);
            if (hasNewPiece)
                yield return Wait.Run(board.Lay(Done));
        }
        if (play.Friend is { } friend)
            yield return Wait.Over(seen => PopupGacha.Welcome(friend, seen));
        PlayMusic();
        using (this.HoldFrontGuard())
        {
            if (play.Cleared != null && JigsawState.Now.wave2StageInfo is { } played)
            {
                list_StageIcon[played.waveOrder - 1].ShowCountUp();
                yield return Wait.Seconds(CountSeconds);
            }
            if (JigsawEvent.Row.IsOver)
                yield break;
            if (hasNewPiece && !JigsawState.Now.wave2IsAllClear)
            {
                list_StageIcon[Done].Play_StageOpen(m_waveList.Count, hidesReward: false);
                yield return Wait.Seconds(OpeningSeconds);
            }
        }
        if (!play.GoesOn || !hasNewPiece)
            yield break;
        if (JigsawState.Now.wave2IsAllClear)
            Clicked_Photo();
        else
            GameStart(Done);
    }

    /// <param name="index">Of the wave, from 0.</param>
    void GameStart(int index) => PopupManager.instance.Open<PopupGameStart>().InitWave2Start(m_waveList[index]);

    void PlayMusic()
    {
        var own = "bgm_event_" + skin.Asset.Replace("wave2", "");
        SoundManager.instance.PlayBGM(SoundManager.instance.ContainBGM(own) ? own : "bgm_event_wave2", ignoreSameName: true);
    }
}
