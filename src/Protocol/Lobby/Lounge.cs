namespace Zuno.Protocol;

/// <summary>Asks for everything that the lobby shows when it opens; <c>episode</c> 0 is the highest one.</summary>
public class ToS_lounge : ToS_UBase
{
    public int episode;
}

public class ToC_lounge : ToC_UBase
{
    public bool maxClearNewEpOpen;
    public int maxEpOfGame, maxEpisode, maxStage;
    public bool maxStageClear, completeStageStar, completeStageDeco;
    public int curEpisode, curStage;
    public string curCharCode = "", gameId = "", mid = "";
    public int mapType, mailCount, mailSpecialCount, epQuestRwdCount, setCompRwdConut;
    public string setId = "";
    public int setRmnTime = emptyValue, newBannerFlag;
    public CharMenuInfo? charMenuInfo;
    public List<int>? sysBannerEvents, bannerEvents, gachaBannerEvents;
    public List<BannerInfo>? bannerList;
    public List<EventInfoData>? eventList;
    public List<EventStageClearData>? stageClearEvent;
    public EventTeamBattleData? teambattleInfo;
    public FindingChurrosEvent? findingChurrosEvent;
    public EventPropUp? propUpEvent;
    public EventSpecialGacha? specialGachaEvent;
    public EventNewChar? newCharEvent;
    public MysteryBoxEvent? mysteryBoxEvent;
    public LoginEventData? loginEvent;
    public EventCollectStamp? collectStampsEvent;
    public SeasonEventData? seasonEvent;
    public LoginAttendData? loginAttend;
    public AzitEvent? azitEvent;
    public FizzoGunEvent? fizzoGunEvent, fizzoGunEvent2;
    public MiniGameInfo? minigameInfo;
    public WaveEvent? waveEvent;
    public CheerUpInfo? cheerupEvent;
    public Wave2Info? wave2Event;
    public AmethystGachaInfo? agachaEvent;
    public ZnChallengeEvent? zncEvent;
    public WaveDecoEvent? wedEvent;
    public List<RoomData>? roomList;
    public List<string>? bubbleList;
    public CollectGimoEvent? collectGimo;
    public ZnPassEvent? znpassEvent;
    public List<StageData>? stages;
    public QuestReward? quest;
    public ShopBadge? shop;
    public List<SellInfoCoolTime>? sellInfo;
    public List<MassMessage>? massMessage;
    public int couponEnable;
    public bool adFive;
    public string effectCode = "", bgmCode = "";
    public SellBonusEvent? rubySaleEvent, coinSaleEvent;
    public EpisodeReward? episodeRewards;
}
