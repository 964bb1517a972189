using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

public enum LOGINTYPE { GUEST = 0, WEXA, FACEBOOK, APPLE_SIGNIN, GPGS, UNKNOWN }

/// <summary>The state of the lobby: what its reply brought, and what still has to be shown. A play has a state of its own, <see cref="PlayState"/>.</summary>
public sealed class UIManager : Singleton<UIManager>
{
    // Preferences with the accounts of this device, see AccountValues
    public const string snsWexaIDPrefsKey = "WexaSnsID";
    public const string snsWexaTokenKey = "WexaSnsToken";
    public const string snsFacebookIDPrefsKey = "UserSnsID";
    public const string snsFacebookTokenKey = "UserSnsToken";
    public const string snsGoogleIDPrefsKey = "GoogleSnsID";
    public const string snsGoogleTokenKey = "GoogleSnsToken";
    public const string snsAppleSignInIdPrefsKey = "AppleSignInID";
    public const string snsAppleSignInTokenPrefsKey = "AppleSignInToken";
    public const string snsAppleSignInNamePrefsKey = "AppleSignInName";
    public const string guestPrefsKey = "UserKey";

    // Login and the way through the screens
    public LOGINTYPE loginType = LOGINTYPE.UNKNOWN;
    public bool b_TitleLogin;
    public bool b_FirstNoticePopup = true;
    public Localizer.Locale tempLocale;
    public string m_lobbyBgmCode = "";
    /// <summary>False while the lobby's request is being handled.</summary>
    public bool isEndLoungePacket = true;

    // The map
    public int maxStageInEpisode = EpisodePlace.StagesOfEpisode;
    public bool isMaxStageClear;
    /// <summary>The episode file of the lobby map.</summary>
    public ThemeFile? mapData;
    public List<RankData> list_StageRankData = [];

    // Mailbox, quests and shop
    public int newGiftCount;
    public int heartCountInGiftBox;
    public bool isQuestComplete;
    public bool isAdFive;
    public SellBonusEvent? rubyBonusEvent, coinBonusEvent;
    public List<SellData> list_GoodsData = [];
    /// <summary>The goods that the sale of the premium pass takes the place of.</summary>
    public List<SellData> list_ZnPassPrevGoodsData = [];
    /// <summary>By product code.</summary>
    public Dictionary<string, SellInfoCoolTime> list_SellCoolTime = [];
    public List<MailBoxData> list_GiftData = [];
    public List<ShopPackageGroups> noticeShopPackageGroupsData = [];
    public ShopPackages? shopPackageData;

    // Friends
    public List<RankFriendData> list_FriendRanking = [];
    public List<SNSFriendInfo> list_SNSFriendInfo = [], list_SNSNoGameFriendInfo = [];
    /// <summary>By social id; null where there is no picture.</summary>
    public Dictionary<string, Sprite?> list_Profile = [];

    // What the lobby still has to show
    /// <summary>Rewards of the login: <see cref="SnsRegReward"/> and <see cref="SkillReward"/>.</summary>
    public List<object> list_Alarm = [];
    public List<PromotionData> list_Promotion = [];
    public List<MassMessage> list_MassMessage = [];
    public List<BannerInfo> list_BannerInfo = [];
    public Dictionary<int, EventInfoData> list_Event = [];
    public List<int> list_Banner = [], list_BannerDetail = [];
    public int gachaBanner = -1;
    public List<EventReward> znPassMissionRewardList = [];
    /// <summary>The codes of the speech bubbles that nobody has heard yet.</summary>
    public List<string> list_Bubble = [];

    readonly Dictionary<string, bool> badgeFlags = [];
    bool wasCalm;

    // Events that run
    public List<EventStageClearData> list_EventStageClearData = [];
    public EventSpecialGacha? specialGachaData;
    public EventPropUp? propUpData;
    public EventNewChar? newCharData;
    public LoginAttendData? loginAttendData;
    public LoginEventData? spinNibbetData;
    public CollectGimoEvent? collectGimoData;

    public bool isHeartInGiftbox => heartCountInGiftBox > 0;

    /// <summary>Whether an ad waits in the mailbox.</summary>
    public bool isExistAd() => list_GiftData.Exists(static mail => mail.mailType == 0);

    /// <summary>Forgets the lists that belong to a scene.</summary>
    public void ClearList()
    {
        list_GoodsData.Clear();
        list_GiftData.Clear();
        list_FriendRanking.Clear();
        list_MassMessage.Clear();
        list_Event.Clear();
        list_Banner.Clear();
        list_BannerDetail.Clear();
        badgeFlags.Clear();
    }

    public void ReplaceBadgeFlag(string key, bool flag) => badgeFlags[key] = flag;

    public bool GetBadgeFlag(string key) => badgeFlags.GetValueOrDefault(key);

    public bool isExistFriend(string snsId) => snsId != "" && list_SNSFriendInfo.Exists(friend => friend.snsId == snsId);

    /// <summary>Calls back after some seconds of game time, whatever scene runs by then.</summary>
    public void DelayOperation(float delay, Action? callback) => StartRoutine(Later(delay, callback));

    /// <param name="start">Remembers this music; otherwise that of the last start plays on.</param>
    public void PlayLobbySound(bool start, string musicCode = "")
    {
        if (start)
            m_lobbyBgmCode = musicCode;
        SoundManager.instance.PlayBGM(m_lobbyBgmCode == "BGM_WINTER" ? "bgm_lobby_xmas" : "bgm_lobby", ignoreSameName: true);
    }

    /// <summary>Pass missions finished during a play are shown once the player is back and nothing else wants to be seen.</summary>
    protected override void OnFrame()
    {
        // Between two things that a screen shows by itself there is a frame at most.
        var isCalm = znPassMissionRewardList.Count > 0 && World.Scenes.Active is not ("Ingame" or "Snake")
            && PopupManager.instance is { openPopups.Count: 0, guardCount: 0, frontGuardCount: 0, panelUITop: not null }
            && NetworkManager.instance.sendPacketCount == 0 && isEndLoungePacket && list_MassMessage.Count == 0 && !isQuestComplete;
        if (isCalm && wasCalm)
            ShowZnPassMissionReward();
        wasCalm = isCalm;
    }

    void ShowZnPassMissionReward()
    {
        var rewards = znPassMissionRewardList;
        znPassMissionRewardList = [];
        Rewards.ShowBooked("ZNPASS_MISSION_ACHIEVE", rewards);
    }

    static IEnumerator<Wait> Later(float delay, Action? callback)
    {
        yield return Wait.Seconds(delay);
        callback?.Invoke();
    }
}
