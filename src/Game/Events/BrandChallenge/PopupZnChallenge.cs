using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The stages of the day. Their points count in the season's ranking and let characters grow.</summary>
public sealed class PopupZnChallenge : Popup
{
    /// <summary>The one that needs all others.</summary>
    const int LastStage = 4;

    /// <summary>Shortly before new stages come anyway, none are sold.</summary>
    const int LastSeconds = 60;

    public SpriteView m_charTypeSprite;
    public ProgressBar m_levelProgress;
    public ZNLabel m_levelScoreLabel, m_totalLabel, m_seasonPointLabel, m_resetTimeLabel, m_resetCostLabel;
    public SceneObject m_levelUpBtnObj, m_levelUpDisableObj;

    /// <summary>From the last one down to the first.</summary>
    public List<ZnChallengeStageItem> m_stageObjList;

    ToC_zncscene m_scenePacket = new();
    Routine? resetTime;

    List<ZNCStage> Stages => m_scenePacket.stageList ?? [];

    int ResetPrice => MasterData.instance.GetZnChallengeResetPrice(m_scenePacket.stageResetCount);

    /// <param name="scene">What happens here and in the choice of a set is written into it.</param>
    public void Init(ToC_zncscene scene)
    {
        m_scenePacket = scene;
        m_totalLabel.Format("CH_BTN_TOTAL", StringHelper.toMonetaryString(scene.totalPoint));
        m_seasonPointLabel.SetLiteral(StringHelper.toMonetaryString(scene.seasonPoint));
        m_charTypeSprite.SpriteName = $"img_{scene.charType.ToLowerInvariant()}";
        m_resetCostLabel.SetLiteral($"{ResetPrice}");
        ShowStages();
        SetGauge(scene.currentPoint);
        if (scene.stageRemainTime > 0)
            this.Restart(ref resetTime, Countdown.timeCheckForFormat(scene.packetTime, scene.stageRemainTime, m_resetTimeLabel, "CH_TXT_RESET_TIME", () => BrandChallengeEvent.ComeAgain(this)));
    }

    public void Clicked_Reset()
    {
        var left = Remaining.Of(m_scenePacket.stageRemainTime, m_scenePacket.packetTime);
        if (left <= LastSeconds)
        {
            Message.Tell("CH_ALERT_RESET");
            return;
        }
        var question = Stages.TrueForAll(static stage => stage.isComplete) ? "CH_CONFIRM_RESET_01" : "CH_CONFIRM_RESET_02";
        var time = StringHelper.convertTimeToStrDHMS(MathHelper.convertToCustomTime(left));
        Message.Show(popup =>
        {
            popup.Init(SYSTEMPOPUP_TYPE.RESET);
            popup.SetReset(question, time, ResetPrice, SendResetPacket);
        });
    }

    public void Clicked_LevelUp() => PopupZnChallengeCharacter.Ask(SetGauge);

    public void Clicked_Rank() => PopupManager.instance.Open<PopupZnChallengeRank>().Init(m_scenePacket.topRanking ?? new(), m_scenePacket.myRanking ?? new());

    void ShowStages()
    {
        for (var i = 0; i < m_stageObjList.Count; i++)
        {
            var slot = m_stageObjList[^(i + 1)];
            slot.Object.Active = i < Stages.Count;
            if (i >= Stages.Count)
                continue;
            Stages[i].stageIndex = i;
            slot.Init(Stages[i], isLock: i == LastStage && Stages.Take(LastStage).Any(static stage => !stage.isComplete));
        }
    }

    void SetGauge(int points)
    {
        BrandChallengeState.Now.znChallengeCurPoint = m_scenePacket.currentPoint = points;
        var needed = MasterData.instance.Settings.Value("ZNC_LEVELUP_SCORE");
        m_levelUpBtnObj.Active = points >= needed;
        m_levelUpDisableObj.Active = points < needed;
        m_levelProgress.Value = (float)points / needed;
        m_levelScoreLabel.SetLiteral($"{StringHelper.toMonetaryString(points)} / {needed}");
    }

    void SendResetPacket()
    {
        if (!Purse.Has("RUBY", ResetPrice))
            return;
        this.Ask<ToC_zncreset>(new ToS_zncreset(), reply =>
        {
            (m_scenePacket.stageResetCount, m_scenePacket.selectSet) = (reply.stageResetCount, reply.selectSet);
            Close();
            PopupManager.instance.Open<PopupZnChallengeSelect>().Init(m_scenePacket);
        });
    }
}
