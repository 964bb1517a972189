using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The popup before a stage: its goal, the team, the boosters and the start. Each mode of play sets it up in its own way and shares the rest.</summary>
public class PopupGameStart : GameStartBase
{
    /// <summary>Parts of it that lie above its panel; the figures of the team have 10.</summary>
    const int TitleOrder = 5, FrontOrder = 20, SkillOrder = 25;
    /// <summary>They bring the decoration of a stage.</summary>
    internal const int MostStars = 3;

    /// <summary>The word on the start button, and where it makes room for a price.</summary>
    const float StartY = 3, StartAbovePriceY = 20;

    public SceneObject obj_Title, obj_Front, img_DayMatching;
    public SceneObject obj_NormalBtns, obj_ClearTicketBtns, obj_StageSelectBtns;
    public List<StartButton> startButtons;
    public ZNLabel txt_StageNum;
    public StageGoal mission;
    public CharacterCarousel team;
    public EpisodeRewardBadge obj_EpisodeReward;

    // What event stages show beside or in place of the goal; not every popup that takes after this one has it.
    public StartBadge? obj_Badge;
    public StagePrize? obj_EventStageClear;
    public PictureAndText? obj_NeedHeart;
    public SceneObject? obj_WaveDesc, obj_Wave2Bubble, obj_Quest;
    public ZNLabel? TXT_WaveDesc;

    readonly EnteredStage entered = new();
    bool b_Clicked, m_isClickedClose;
    Action? closeCallback;

    /// <summary>What a run of several stages costs; null for a single one.</summary>
    Setting? runPrice;

    /// <summary>How the chosen stage starts; null for one that can't be started here.</summary>
    protected virtual StartMode? Mode => StageModes.Of(STAGETYPE.NORMAL, PlayState.Now.ingameEventType).Start;

    static UserData User => GlobalDataManager.UserData;

    static UIManager Lobby => UIManager.instance;

    public static void Ask() => sendStagePopup();

    /// <summary>The way to a stage of the map.</summary>
    /// <param name="stage">Its index over all episodes; the highest one when left out.</param>
    /// <param name="opened">Runs when the popup is open.</param>
    /// <param name="closed">Runs when it has closed without a start, also when it couldn't open.</param>
    /// <param name="isDecoFlag">The stage still has a decoration to give.</param>
    /// <param name="isSpecialQuest">It is played for the special quest.</param>
    public static void sendStagePopup(int? stage = null, Action? opened = null, Action? closed = null, bool isDecoFlag = false, bool isSpecialQuest = false)
    {
        var index = stage ?? User.userMaxStage;
        Send<ToC_stageinfo>(new ToS_stageinfo { stage = index + 1, episode = index / Lobby.maxStageInEpisode + 1, slotCharCodes = TeamSlots.All() }, reply =>
        {
            var popup = PopupManager.instance.Open<PopupGameStart>();
            popup.Init(reply, opened, closed, isSpecialQuest);
            popup.obj_EpisodeReward.SetEpisodeReward(reply.stage, isReceived: reply.stageRewardFlag == 1,
                hasDecoration: (isDecoFlag || reply.star < MostStars) && popup.obj_StageSelectBtns.Active, isBesideTicket: popup.obj_ClearTicketBtns.Active);
        }, onFailure: closed);
    }

    /// <summary>The percentage by which a character raises the score.</summary>
    public static float computeSkillScoreBonus(int tier, int level) => MasterData.instance.GetCharGradeData(tier)?.ScoreBonus(level) ?? 0;

    public static float computeSkillScoreBonus(CharacterData data) => computeSkillScoreBonus(data.tierNo, data.level);

    /// <summary>Sets it up for a stage of the map.</summary>
    public void Init(ToC_stageinfo resStageInfo, Action? openCallback = null, Action? closeCallback = null, bool isSpecialQuest = false)
    {
        InitCommon(INGAME_EVENT_TYPE.NONE, closeCallback);
        PlayState.Now.isGameStartFromSpecialQuest = isSpecialQuest;
        entered.Take(resStageInfo);
        ShowButtons(isCleared: resStageInfo.star > 0);
        obj_Quest?.Active = !isSpecialQuest;
        txt_StageNum.SetKey(isSpecialQuest ? "Q_POP_START_TITLE" : "COM_STAGENUM", User.userCurStage + 1);
        team.SetCharacter();
        var level = SetUIMapData($"Episode{User.userCurEpisode + 1}", computeMapIndex());
        img_DayMatching.Active = resStageInfo.charMatching == 1;
        obj_Badge?.SetUIBadge();
        obj_EventStageClear?.SetEventStageClearInfo(resStageInfo.stage);
        UpdateInventory(reset: true);
        openCallback?.Invoke();
        TutorialManager.missionCount = level?.missionParam ?? 0;
        TutorialManager.showTutorialPopup(Type2AppearType.ENTERANCE_OPEN, Highlight);
    }

    /// <summary>What every mode needs, before anything of its own: a new play begins here.</summary>
    /// <param name="closeCallback">Runs when it has closed without a start.</param>
    /// <param name="firstOfRun">The stage with which a run of several begins.</param>
    public void InitCommon(INGAME_EVENT_TYPE ingameEventType, Action? closeCallback = null, WaveStage? firstOfRun = null)
    {
        this.closeCallback = closeCallback;
        SoundManager.instance.PlaySound("popup_basic");
        PlayState.Begin(ingameEventType, firstOfRun);
        b_Clicked = m_isClickedClose = false;
        obj_EpisodeReward.Object.Active = false;
        obj_Quest?.Active = false;
        prevItemSetting.Clear();
        SetUISortingOrder();
        ShowOnly(obj_NormalBtns);
        ShowRunParts(null);
    }

    /// <summary>What the stages of all events share. Each event adds what is special about its own, beside its <see cref="StageMode"/>.</summary>
    /// <param name="items">Offered for the stage.</param>
    internal void InitEvent(INGAME_EVENT_TYPE mode, List<ItemInfoPopup>? items, Caption title, Action? closeCallback, WaveStage? firstOfRun = null)
    {
        InitCommon(mode, closeCallback, firstOfRun);
        entered.TakeOfEvent(items);
        title.Show(txt_StageNum);
        team.SetCharacter();
        img_DayMatching.Active = false;
        obj_Badge?.SetUIBadge();
        obj_EventStageClear?.Object.Active = false;
        UpdateInventory(reset: true);
    }

    /// <summary>Tells what a run of several stages asks for, and what it costs.</summary>
    /// <param name="rises">The next one costs more.</param>
    internal void ShowRun(Setting price, Caption task, bool rises = false)
    {
        ShowRunParts(price);
        RunState.Now.waveAvailableHeartCount = price.CostType == "HEART" ? price.CostCount : 0;
        obj_NeedHeart!.ShowPrice(price.CostType, price.CostCount);
        task.Show(TXT_WaveDesc!);
        obj_Wave2Bubble!.Active = rises;
    }

    /// <summary>Shows the goal of a stage, which is the one to play.</summary>
    /// <param name="file">A stage file, without its ending.</param>
    /// <param name="place">In that file, from 1.</param>
    /// <returns>Null when there is no such stage.</returns>
    internal Level? SetUIMapData(string file, int place)
    {
        (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex) = (file, place);
        var level = GOHelper.ReadStageFile(file)?.GetLevel(place);
        if (level != null)
            mission.Show(level);
        return level;
    }

    /// <summary>The same for a stage that is numbered through all episodes.</summary>
    internal void ShowRealStage(int realStage)
    {
        var place = EpisodePlace.Of(realStage);
        SetUIMapData($"Episode{place.Episode}", place.MapIndex);
    }

    /// <summary>Hands over what was to run at the close, to a popup that takes the place of this one.</summary>
    public Action? TakeCloseCallBack() => OnceOnly.Take(ref closeCallback);

    public void Clicked_Start()
    {
        if (b_Clicked || team.Front == null)
            return;
        if (PlayState.Now.isTestMode)
            new StartedStage(0, 0, 0).Enter(team.Front.charCode);
        // The screen behind it says so.
        else if (StageMode.Now.IsOver)
            Close();
        else
            Pay();
    }

    /// <summary>Starts the stage when its price can be paid, and offers what is missing otherwise. Here it costs a heart.</summary>
    protected virtual void Pay()
    {
        if (runPrice is { } price)
            PayRun(price);
        else if (EntryPrice.CanPay)
            StartPacket(isUseGiftHeart: false);
        else if (Lobby.isHeartInGiftbox)
            OfferGiftHeart();
        else
            OfferHearts();
    }

    /// <summary>Starts the stage with the character in front and the chosen boosters.</summary>
    public void StartPacket(bool isUseGiftHeart)
    {
        if (Mode is not { } mode)
            return;
        b_Clicked = true;
        var order = new StartOrder(team.Front!.charCode, isUseGiftHeart ? 1 : 0, makeBoosterInfo());
        // Nothing is paid for a stage that can't be played.
        StartRoutine(StageFileRepair.Ensure(
            () => Send<ToC_UBase>(mode.Request(order), reply => mode.Read(reply).Enter(order.charCode), onFailure: () => b_Clicked = false),
            failed: () => b_Clicked = false));
    }

    public void Clicked_ClearTicket() => ClearTicket.Use();

    public void Clicked_StageSelect() => PopupStageSelect.Ask();

    /// <summary>The quests of the episode to which the stage belongs.</summary>
    public void Clicked_Quest() => PopupQuestList.sendEpisodeQuest(User.userCurEpisode + 1);

    public override void Clicked_Close()
    {
        m_isClickedClose = true;
        Close();
    }

    public override void onPopupClose(bool byBackKey)
    {
        if (m_isClickedClose || byBackKey)
            entered.GiveBack();
        TakeCloseCallBack()?.Invoke();
    }

    /// <summary>Whoever leaves it, for another scene too, may ask for a stage again at once.</summary>
    protected override void OnHidden() => NetworkManager.peekInstance?.pendingList.Remove(nameof(ToS_stageinfo));

    protected override void OnCreated() => team.Turned += () => startButtons.ForEach(button => button.SetStartBtnEnable(team.Front != null));

    /// <summary>The place in the file of its episode, from 1.</summary>
    static int computeMapIndex() => User.userCurStage % (Lobby.mapData?.levels.Count ?? Lobby.maxStageInEpisode) + 1;

    void SetUISortingOrder()
    {
        var depth = this.Get<Panel>()!.Depth;
        GOHelper.setPanelDepth(obj_Title, depth + TitleOrder);
        GOHelper.setPanelDepth(obj_Front, depth + FrontOrder);
        GOHelper.setPanelDepth(team.skill.obj_Skill, depth + SkillOrder);
    }

    void ShowButtons(bool isCleared)
    {
        if (PlayState.Now.isGameStartFromSpecialQuest)
            return;
        if (isCleared)
            ShowOnly(obj_StageSelectBtns);
        else if (ClearTicket.IsOffered)
            ShowOnly(obj_ClearTicketBtns);
    }

    void ShowOnly(SceneObject group)
    {
        foreach (var buttons in (ReadOnlySpan<SceneObject>)[obj_NormalBtns, obj_ClearTicketBtns, obj_StageSelectBtns])
            buttons.Active = buttons == group;
    }

    /// <summary>A run of several stages has a price in place of the goal of a single one.</summary>
    void ShowRunParts(Setting? price)
    {
        runPrice = price;
        var isRun = price != null;
        mission.Object.Active = !isRun;
        obj_WaveDesc?.Active = isRun;
        obj_NeedHeart?.Object.Active = isRun;
        obj_Wave2Bubble?.Active = false;
        var start = startButtons[0].TXT_Start.Object;
        start.Position = start.Position with { Y = isRun ? StartAbovePriceY : StartY };
    }

    void PayRun(Setting price)
    {
        var isHearts = price.CostType == "HEART";
        if (isHearts && User.userHeart < price.CostCount && HeartRefill.FreeSecondsLeft <= 0)
            PopupManager.instance.Open<PopupSpecialHeart>().Init();
        else if (price.CostType != "RUBY" || Purse.Has("RUBY", price.CostCount))
            StartPacket(isUseGiftHeart: false);
    }

    void OfferGiftHeart() => Message.Ask(() => StartPacket(isUseGiftHeart: true), "POP_USEHEART_GIFTBOX");

    /// <summary>Shows a part above everything while a lesson points at it.</summary>
    internal void Highlight(string name, bool isHighlight)
    {
        var part = name switch
        {
            "ENT_MISSION" => mission.Object,
            "ENT_CHAR" => team.FrontObject,
            _ => getBoosterBtnObj(name),
        };
        if (isHighlight)
            part?.Lift(RenderLayer.Front);
        else
            part?.Lower();
        part?.Find("Highlight")?.Active = isHighlight;
    }
}
