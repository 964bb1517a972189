using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The end of a round: its score, what it has brought, and the ways on.</summary>
public sealed class PopupCheerUpClear : TimedResult
{
    public List<ZNLabel> m_roundLabels;
    public ZNLabel m_totalScoreLabel, m_roundScoreLabel, m_maskLabel, m_coinLabel, m_nextRoundLabel;
    public SpriteView m_gradeSprite, m_gradeShadow;
    public SceneObject m_nextRoundBtn, m_retryBtn, m_mainBtn, m_newBestObj, m_chanceBadge;

    int m_curRoundNo, m_retryCount;

    /// <summary>A cheap new try is on offer.</summary>
    bool m_isChance;

    /// <param name="acqCoin">Won in the stage.</param>
    public void Init(ToC_cheerupend packet, int acqCoin)
    {
        (m_curRoundNo, m_retryCount) = (packet.roundNo, packet.retryCnt);
        SetChance(packet.isRetryChance);
        ShowPlay();
        m_coinLabel.SetLiteral($"x{acqCoin}");
        foreach (var label in m_roundLabels)
            label.SetKey("CU_COM_ROUND", packet.roundNo);
        ShowScores();
        var isOver = CheerUpEvent.Row.IsOver;
        m_nextRoundBtn.Active = packet.roundNo < CheerTeam.Rounds && !isOver;
        m_mainBtn.Active = !m_nextRoundBtn.Active;
        m_retryBtn.Active = !isOver;
        m_nextRoundLabel.SetKey("CU_COM_ROUND", packet.roundNo + 1);
        if (!PopupCheerUpTuto.GoOn(after: "CU_INGAME", "CU_RESULT", lastStep: Clicked_Close))
            PopupCheerUpTuto.GoOn(after: "CU_FEVER", "CU_RESULT", lastStep: Clicked_Close);
    }

    public void Clicked_Retry()
    {
        if (m_isChance && !CheerUpEvent.Row.IsOver)
            PopupManager.instance.Open<PopupCheerUpChance>().Init(CheerUpPlay.RetryCost(m_retryCount + 1), ChanceStartPacket, () => SetChance(false));
        else
            Go(m_curRoundNo, m_retryCount + 1);
    }

    public void Clicked_NextRound() => Go(m_curRoundNo + 1, retryCount: 0);

    void Go(int round, int retryCount)
    {
        if (!CheerUpEvent.Row.IsOver && CheerUpPlay.In(round) is { } friend)
            PopupCheerUpGameStart.sendCheerUpStagePopup(round, friend, retryCount, isGoToMain: true, opened: () => Close());
        else
            Clicked_Close();
    }

    /// <summary>Tries the round again at once, with all boosters: those that are missing are bought.</summary>
    void ChanceStartPacket(List<ItemInfoPopup> offered)
    {
        // The event's own scene says so.
        if (CheerUpEvent.Row.IsOver)
        {
            Clicked_Close();
            return;
        }
        var owned = PlayState.Now.list_Item.Where(static item => ItemStock.Of(item.itemCode) > 0);
        var request = new ToS_cheerupstart
        {
            roundNo = m_curRoundNo,
            charCode = GlobalDataManager.UserData.userCharCode,
            isRetry = true,
            isRetryChance = true,
            boosters = [.. offered.Select(static item => Booster(item, 0)), .. owned.Select(static item => Booster(item, 1))],
        };
        this.Ask<ToC_cheerupstart>(request, static reply =>
        {
            CheerUpPlay.Begin();
            ChosenBoosters.Set((reply.boosters ?? []).Select(static booster => booster.itemCode));
            CheerUpPlay.Enter(reply);
        });

        static ItemInfo Booster(ItemInfoPopup item, int amount) => new() { itemCode = item.itemCode, itemAmount = amount };
    }

    void SetChance(bool isChance) => m_chanceBadge.Active = m_isChance = isChance;

    void ShowScores()
    {
        var standing = World.FindActive<CheerUpIngameUI>()!;
        var total = standing.TotalScore;
        m_totalScoreLabel.SetLiteral(StringHelper.toMonetaryString(total));
        m_roundScoreLabel.SetLiteral(StringHelper.toMonetaryString((int)GameManager.instance!.stage.statistics.lastScore));
        m_newBestObj.Active = CheerUpState.Now.m_cheerUpBestScore < total;
        CheerUpEvent.ShowGrade(m_gradeSprite, m_gradeShadow, CheerUpState.Now.m_cheerUpEventCode, total);
        var mostMasks = MasterData.instance.Settings.Value("CU_MASK_MAX");
        m_maskLabel.SetLiteral($"{Math.Min(standing.TotalMask, mostMasks)}/{mostMasks}");
    }
}
