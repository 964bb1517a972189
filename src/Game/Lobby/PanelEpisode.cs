using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The lobby. It asks the server for all that it shows and hands the reply on in a fixed order.</summary>
public sealed class PanelEpisode : Component
{
    public LobbyRoom room;
    public PanelUIBottom uiBottom;

    static UserData User => GlobalDataManager.UserData;

    static UIManager Lobby => UIManager.instance;

    /// <param name="episode">The index of the episode to show; -1 for the player's highest.</param>
    /// <param name="bridge">The lobby is on show already: its music goes on.</param>
    public void Init(int episode, bool bridge)
    {
        Lobby.b_FirstEnterEpisodeScene = episode == -1 && !Lobby.b_EnterEpisodeFromInGame;
        Lobby.b_EnterEpisodeFromInGame = false;
        User.focusEpisode = episode;
        Lobby.isEndLoungePacket = false;
        NetworkManager.instance.sendPacket<ToC_lounge>(new ToS_lounge { episode = episode + 1 }, reply => Apply(reply, bridge));
    }

    protected override void OnStarted()
    {
        PopupManager.instance.onEscapeAction = onEscape;
        ReadSettings();
        EpisodeManager.InitEpisodeManager(Object);
        Init(User.focusEpisode, bridge: false);
    }

    void Apply(ToC_lounge reply, bool bridge)
    {
        InitUserState(reply);
        InitStageMap(reply);
        uiBottom.SetStageStartBtn();
        if (!bridge && SceneManager.instance.prevSceneName != "Room")
            Lobby.PlayLobbySound(start: true, reply.bgmCode);
        room.Show();
        SceneManager.instance.closeLoadingPopup();
        PopupManager.instance.showTopPanel(true);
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
        if (Lobby.b_FirstEnterEpisodeScene)
            User.focusEpisode = User.userMaxEpisode;
        Lobby.b_FirstEnterEpisodeScene = false;
    }

    static void ReadSettings()
    {
        Lobby.maxStageInEpisode = Setting("episode_maxstage");
        Lobby.heartCoolTime = Setting("heart_cooltime");
        Lobby.heartMaxCount = Setting("heart_max");
        GlobalDataManager.maxEpisodeCount = Setting("episode_max");
        GlobalDataManager.maxStageCount = Setting("stage_max");
    }

    static int Setting(string name) => int.Parse(MasterData.instance.startTable[name].startvalue);

    static void onEscape()
    {
        var question = PopupManager.instance.Open<PopupSystem>();
        question?.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, okCallback: static _ => World.Current.RequestQuit());
        question?.SetSystemText("CONFIRM_GAME_END");
    }
}
