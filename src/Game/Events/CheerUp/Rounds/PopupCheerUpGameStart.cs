using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The popup before a round: who cheers and how loud, the boosters, the start. A round that was played costs rubies.</summary>
public sealed class PopupCheerUpGameStart : GameStartBase, IBackKey
{
    public List<ZNLabel> m_roundLabels;
    public StageGoal mission;
    public CheerPowerView m_power;
    public SpriteView m_skillSprite, m_enterCostSprite;
    public SceneObject m_skillInfo, m_enterCostObj, m_rubyCostObj;
    public ZNLabel m_skillTitleLabel, m_skillTextLabel, m_enterCostLabel, m_freeLabel, m_rubyCostLabel;

    CharacterData m_roundCharData = new();
    int m_curRoundNo, m_rubyCost;
    bool m_isGoToMain, m_isRubyStart, m_isFreeCost, m_isClicked;

    static UserData User => GlobalDataManager.UserData;

    static UIManager Lobby => UIManager.instance;

    /// <summary>Asks for a round and opens its popup.</summary>
    /// <param name="retryCount">Which try after the first one this will be.</param>
    /// <param name="isGoToMain">The player comes from a stage that has ended: a close leads to the event.</param>
    /// <param name="opened">Runs when it shows.</param>
    public static void sendCheerUpStagePopup(int curRound, CheerUpRoundChar roundChar, int retryCount = 0, bool isGoToMain = false, Action? opened = null) =>
        Send<ToC_cheerupstageinfo>(new ToS_cheerupstageinfo { roundNo = curRound, charCode = roundChar.charCode }, reply =>
        {
            PopupManager.instance.Open<PopupCheerUpGameStart>().Init(reply, roundChar, retryCount, isGoToMain);
            opened?.Invoke();
        });

    public void Init(ToC_cheerupstageinfo data, CheerUpRoundChar roundChar, int retryCount, bool isGoToMain)
    {
        CheerUpPlay.Begin();
        (m_curRoundNo, m_roundCharData, m_isGoToMain, m_isClicked) = (data.roundNo, data.roundBuddy!, isGoToMain, false);
        SoundManager.instance.PlaySound("popup_basic");
        Lobby.heartCountInGiftBox = data.heartInGiftbox;
        PlayState.Now.list_Item = data.items ?? [];
        prevItemSetting.Clear();
        foreach (var label in m_roundLabels)
            label.SetKey("CU_COM_ROUND", data.roundNo);
        ShowGoal(data.eventCode);
        m_power.Show(roundChar);
        ShowSkill();
        InitStartBtn(retryCount);
        UpdateInventory(reset: true);
        PopupCheerUpTuto.GoOn(after: "CU_ROUND", "CU_START", lastStep: Clicked_Start);
    }

    public void Clicked_Start()
    {
        if (m_isClicked)
            return;
        // Its scene says so.
        if (CheerUpEvent.Row.IsOver)
            StageExits.Leave();
        else if (m_isRubyStart)
            Message.Ask(TryAgain, "CU_CONFIRM_RETRY");
        else if (m_isFreeCost || EntryPrice.CanPay)
            StartPacket();
        else if (Lobby.isHeartInGiftbox)
            Message.Ask(StartPacket, "POP_USEHEART_GIFTBOX");
        else
            OfferHearts();
    }

    public override void Clicked_Close()
    {
        if (m_isRubyStart)
            Message.Ask(() => Close(), "CU_CONFIRM_RETRY_CLOSE");
        else
            Close();
    }

    public void Clicked_Skill() => m_skillInfo.Active = true;

    public void Clicked_SkillClose() => m_skillInfo.Active = false;

    /// <summary>A new try that the player turns down doesn't come back: that is asked first.</summary>
    bool IBackKey.ClosesByBackKey()
    {
        if (m_isRubyStart)
            Clicked_Close();
        return !m_isRubyStart;
    }

    public override void onPopupClose(bool byBackKey)
    {
        if (OnceOnly.Take(ref m_isGoToMain))
            SceneManager.instance.ChangeScene("CheerUp");
    }

    /// <summary>A round of the event is a stage of its file.</summary>
    void ShowGoal(string eventCode)
    {
        GlobalDataManager.mapIndex = m_curRoundNo;
        GlobalDataManager.episodeFilename = MasterData.instance.Settings.EventText(eventCode, "CU_MAP");
        if (GOHelper.GetLevelData(GlobalDataManager.episodeFilename.Replace("Episode", ""), m_curRoundNo) is not { } level)
            return;
        mission.Show(level);
        mission.missionCount.SetLiteral(GOHelper.GetTimeString(level.missionParam));
    }

    void ShowSkill()
    {
        m_skillInfo.Active = false;
        var data = MasterData.instance;
        m_skillTitleLabel.SetKey("CU_POP_ENTER_SKILL_TITLE", CheerPowerView.FamilyName(m_roundCharData.charCode));
        data.setSkillData(m_skillTextLabel, m_roundCharData.charCode, m_roundCharData.breakCount);
        m_skillSprite.SpriteName = data.GetCharacterSkillIcon(data.GetCharInfoData(m_roundCharData.charCode)!.skillcode);
    }

    void InitStartBtn(int retryCount)
    {
        m_isRubyStart = retryCount > 0;
        m_enterCostObj.Active = !m_isRubyStart;
        m_rubyCostObj.Active = m_isRubyStart;
        m_rubyCost = m_isRubyStart ? CheerUpPlay.RetryCost(retryCount) : 0;
        m_rubyCostLabel.SetLiteral($"{m_rubyCost}");
        var entry = MasterData.instance.Settings.Numbered("CU_ENTER_COST_", m_curRoundNo);
        m_isFreeCost = entry.CostCount == 0;
        GOHelper.SetIcon(m_enterCostSprite, entry.CostType);
        m_enterCostLabel.Object.Active = !m_isFreeCost;
        m_enterCostLabel.SetLiteral(StringHelper.toMonetaryString(entry.CostCount));
        m_freeLabel.Object.Active = m_isFreeCost;
    }

    void TryAgain()
    {
        if (Purse.Has("RUBY", m_rubyCost))
            StartPacket();
    }

    void StartPacket()
    {
        m_isClicked = true;
        var request = new ToS_cheerupstart { roundNo = m_curRoundNo, charCode = m_roundCharData.charCode, boosters = makeBoosterInfo(), isRetry = m_isRubyStart };
        // Nothing is paid for a stage that can't be played.
        StartRoutine(StageFileRepair.Ensure(() => Send<ToC_cheerupstart>(request, reply =>
        {
            User.playChaData = m_roundCharData;
            CheerUpPlay.Enter(reply);
        }, onFailure: Release), failed: Release));
    }

    void Release() => m_isClicked = false;
}
