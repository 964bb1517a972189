using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The lobby. It asks the server for all that it shows, hands the reply on in a fixed order, and then greets the player.</summary>
public sealed class PanelEpisode : Component
{
    const string TestEpisode = "EpisodeTest";

    public RoomPages room;
    public PanelUIBottom uiBottom;
    public LobbyStart start;

    Routine? asking;

    static UserData User => GlobalDataManager.UserData;

    static UIManager Lobby => UIManager.instance;

    /// <summary>Loads the lobby, or loads it again while it shows.</summary>
    /// <param name="episode">The index of the episode whose quests show; -1 for the player's highest.</param>
    /// <param name="bridge">The lobby shows already: its snow and music go on.</param>
    public void Init(int episode, bool bridge)
    {
        User.focusEpisode = episode;
        Lobby.isEndLoungePacket = false;
        this.Restart(ref asking, AskForLobby(episode, bridge));
    }

    /// <summary>After a popup has closed: shows what finished quests brought.</summary>
    public void QuestCheck()
    {
        if (SceneManager.instance.GetRunningSceneName() != "Episode" || !Lobby.isQuestComplete)
            return;
        // When several popups close together, only the first asks: a second answer would take away what the first has brought.
        Lobby.isQuestComplete = false;
        this.Ask<ToC_checkquest>(new ToS_checkquest(), reply =>
        {
            InitQuestReward(reply.quest);
            MassMessages.AddMassMessageQuest(reply.quest);
            StartRoutine(MassMessages.ShowMassMessage());
            Lobby.isQuestComplete = false;
        }, onFailure: static () => Lobby.isQuestComplete = true);
    }

    /// <summary>Adds the weather that the server wants to see.</summary>
    public static void InitLoungeSeasonEffect(string effectCode, SceneObject parent)
    {
        if (effectCode == "EFF_SNOW")
            new SceneObject("Particle_SeasonSnow", parent).Add(new EffectView { Effect = "Particle_SeasonSnow" });
    }

    protected override void OnStarted()
    {
        PopupManager.instance.onEscapeAction = onEscape;
        PlayState.End();
        TutorialManager.type1Step = Type1Step.noNeed;
        var data = MasterData.instance;
        Lobby.maxStageInEpisode = data.Value("episode_maxstage");
        GlobalDataManager.maxEpisodeCount = data.Value("episode_max");
        GlobalDataManager.maxStageCount = data.Value("stage_max");
        EpisodeManager.InitEpisodeManager(Object);
        Init(-1, bridge: false);
    }

    /// <summary>What was paid for or won and has lost its way comes first, so that the reply tells of it.</summary>
    IEnumerator<Wait> AskForLobby(int episode, bool bridge)
    {
        Purchaser.instance.InitializePurchasing();
        if (Purchaser.instance.b_Purchasing)
            yield return Wait.Until(static () => !Purchaser.instance.b_Purchasing);
        yield return Wait.Run(UnreportedPlay.Report());
        this.Ask<ToC_lounge>(new ToS_lounge { episode = episode + 1 }, reply => Apply(reply, bridge),
            onFailure: static () =>
            {
                Lobby.isEndLoungePacket = true;
                SceneManager.instance.LeaveUnopened("Title");
            });
    }

    void Apply(ToC_lounge reply, bool bridge)
    {
        InitLobbyState(reply);
        InitUserState(reply);
        InitStageMap(reply);
        InitQuestReward(reply.quest);
        LoungeEvents.InitEventState(reply);
        if (reply.shop != null)
            EpisodeManager.SetShopBadge(reply.shop);
        uiBottom.SetStageStartBtn();
        uiBottom.SetCommingSoon(reply.completeStageStar, reply.completeStageDeco);
        uiBottom.InitDecoList(reply.roomList);
        Lobby.isAdFive = reply.adFive;
        if (!bridge)
            BeginMood(reply);
        room.SetRoom();
        SetMapData();
        foreach (var part in Object.GetAllBelow<ILobbyPart>())
            part.Received(reply);
        start.Begin();
    }

    static void InitLobbyState(ToC_lounge reply)
    {
        Lobby.isQuestComplete = false;
        Lobby.isMaxStageClear = reply.maxStageClear;
        Lobby.noticeShopPackageGroupsData = reply.shop?.packageGroups ?? [];
        Lobby.rubyBonusEvent = reply.rubySaleEvent;
        Lobby.coinBonusEvent = reply.coinSaleEvent;
    }

    static void InitUserState(ToC_lounge reply)
    {
        User.userCharCode = reply.curCharCode;
        TeamSlots.FollowServer(reply.curCharCode);
    }

    static void InitStageMap(ToC_lounge reply)
    {
        User.userMaxStage = reply.maxStage - 1;
        User.userMaxEpisode = reply.maxEpisode - 1;
        User.userCurEpisode = reply.curEpisode - 1;
        User.userCurStage = reply.curStage - 1;
        if (User.focusEpisode < 0)
            User.focusEpisode = User.userMaxEpisode;
    }

    static void InitQuestReward(QuestReward? quest)
    {
        if (quest != null)
            EpisodeManager.SetQuestBadge(quest.newTag, quest.specialTag);
    }

    void BeginMood(ToC_lounge reply)
    {
        InitLoungeSeasonEffect(reply.effectCode, Object);
        Lobby.PlayLobbySound(start: true, reply.bgmCode);
    }

    /// <summary>Reads the stages of the episode on show, if its file was downloaded.</summary>
    static void SetMapData()
    {
        var isTest = GlobalDataManager.episodeFilename == TestEpisode;
        var file = isTest ? TestEpisode : $"Episode{User.focusEpisode + 1}";
        Lobby.mapData = GOHelper.ReadStageFile(file);
        var stages = Lobby.mapData?.levels.Count ?? 0;
        Logger.Log($"{file}.ep has {stages} stages");
        if (isTest)
            GlobalDataManager.maxStageCount += stages;
    }

    static void onEscape()
    {
        if (EpisodeManager.Find<PanelUIDropDown>() is { menu.IsOn: true } dropDown)
            dropDown.menu.IsOn = false;
        else
            Message.Ask(World.Current.RequestQuit, "CONFIRM_GAME_END");
    }
}
