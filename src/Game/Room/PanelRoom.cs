using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The scene in which the player decorates a room.</summary>
public sealed class PanelRoom : Singleton<PanelRoom>
{
    const float HelpSeconds = 2;
    const string PackageShownKey = "RoomPackageOpen";

    public SceneObject m_topUIObj, m_bottomUIObj, m_BgObj;
    public RoomPackageBanner package;
    public SceneObject m_decoHelpObj;
    public ZNLabel m_decoLabel;
    public RoomItem m_roomItem;
    public PositionTween m_roomTweenPostion;

    RoomData m_roomData = new();

    public RoomData RoomData => m_roomData;

    /// <summary>The friends who could live here.</summary>
    public List<CharacterData> BuddyList { get; private set; } = [];

    public void SetDeco() => m_decoLabel.SetLiteral(StringHelper.toMonetaryString(GlobalDataManager.UserData.userDeco));

    /// <summary>Shows or hides all but the room, for a picture of it.</summary>
    public void ShowUI(bool isShow)
    {
        m_topUIObj.Active = m_bottomUIObj.Active = m_BgObj.Active = isShow;
        m_roomItem.ShowChangeBtnAll(isShow);
    }

    /// <summary>Makes room for the shop below, and takes it back.</summary>
    public void PlayTweenPosition(bool isReverse)
    {
        if (isReverse)
            m_roomTweenPostion.PlayReverse();
        else
            m_roomTweenPostion.PlayForward();
    }

    public void ShowPackageBtn(bool isShow) => package.Object.Active = isShow;

    /// <summary>Whoever buys piece by piece may need the package no longer.</summary>
    public void RefreshPackageBtn()
    {
        if (package.Object.Active)
            package.Init(m_roomData);
    }

    public void Clicked_Close()
    {
        PopupManager.instance.onEscapeAction = null;
        SceneManager.instance.ChangeScene("Episode");
    }

    public void Clicked_Package() => PopupManager.instance.Open<PopupRoomPackage>().Init(m_roomData.decoList ??= []);

    public void Clicked_Share() => PopupManager.instance.Open<PopupRoomShare>().Init();

    public void Clicked_DecoHelp()
    {
        m_decoHelpObj.Active = !m_decoHelpObj.Active;
        CancelInvoke(nameof(InvokeDecoHelp));
        if (m_decoHelpObj.Active)
            Invoke(nameof(InvokeDecoHelp), HelpSeconds);
    }

    public void InvokeDecoHelp() => m_decoHelpObj.Active = false;

    protected override void OnStarted() => this.AskToOpen<ToC_roomscene>(new ToS_roomscene(), Init);

    void Init(ToC_roomscene reply)
    {
        var popups = PopupManager.instance;
        popups.initPopupManager();
        popups.showTopPanel(false);
        popups.onEscapeAction = Clicked_Close;
        if (SceneManager.instance.prevSceneName != "Episode")
        {
            SoundManager.instance.importingEpisodeSound();
            UIManager.instance.PlayLobbySound(start: false);
        }
        SetDeco();
        var rooms = reply.roomList ?? [];
        if ((rooms.Find(static room => room.roomId == GlobalDataManager.roomEditId) ?? rooms.FirstOrDefault()) is not { } room)
        {
            // The tour would lead here again at once.
            GlobalDataManager.tutorialPlayKey = "";
            SceneManager.instance.LeaveUnopened("Episode");
            return;
        }
        GlobalDataManager.roomEditId = room.roomId;
        (m_roomData, BuddyList) = (room, reply.buddys ?? []);
        m_roomItem.Init(room, isEpisodeScene: false);
        popups.cleanupGuardCount();
        SceneManager.instance.closeLoadingPopup();
        var wanted = Errand.Take<BuyDecoration>()?.Decoration;
        if (GuidedTour.IsOn)
        {
            ShowPackageBtn(false);
            PopupTutorialPlay.StartTuto();
        }
        else
        {
            InitPackage(opens: wanted == null);
        }
        if (wanted != null)
            m_roomItem.ShowRoomBuyDeco(wanted);
    }

    /// <summary>The first room that could have a package shows it at once.</summary>
    /// <param name="opens">False for a player who comes to buy something else.</param>
    void InitPackage(bool opens)
    {
        if (!package.Init(m_roomData) || !opens || World.Services.Preferences.GetInt(PackageShownKey) != 0)
            return;
        World.Services.Preferences.SetInt(PackageShownKey, 1);
        Clicked_Package();
    }
}
