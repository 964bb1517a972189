using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The league standing during a cheer-up round: the score of all rounds, the grades it reaches, the masks collected, and KAVU who cheers.</summary>
public sealed class CheerUpIngameUI : Component, IStagePart
{
    public SceneObject obj_CheerUp, obj_Next;
    public FigureView m_kavuFigure;
    public SpriteView m_curGradeSprite, m_nextGradeSprite;
    public ZNLabel m_scoreLabel, m_nextScoreLabel, m_maskLabel;

    Stage stage = null!;
    string m_leagueGradeCode = "";
    int shownScore = -1;

    /// <summary>The score and the masks of all rounds so far.</summary>
    public int TotalScore => (int)stage.statistics.lastScore + CheerUpState.Now.m_cheerUpLastScore;

    public int TotalMask => stage.statistics.CurrentGainKavuMaskCount + CheerUpState.Now.m_cheerUpMaskCount;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        obj_CheerUp.Active = stage.start.IsCheerUpStage;
        if (!obj_CheerUp.Active)
            return;
        m_leagueGradeCode = LeagueOf(CheerUpState.Now.m_cheerUpEventCode);
        m_kavuFigure.Figure!.Completed += AnimationCompleted;
        ScoreChanged();
        SetMask();
    }

    /// <summary>The table of league grades of an event.</summary>
    public static string LeagueOf(string eventCode) =>
        MasterData.instance.GetCheerUpEventData(eventCode).GetValueOrDefault("CU_LEAGUE_GRADE")?.cu_value ?? "";

    public void ScoreChanged()
    {
        if (!obj_CheerUp.Active || TotalScore == shownScore)
            return;
        shownScore = TotalScore;
        m_scoreLabel.SetLiteral(StringHelper.toMonetaryString(shownScore));
        var next = GOHelper.GetCheerUpGradeDataFromScore(m_leagueGradeCode, shownScore, isNextGrade: true);
        obj_Next.Active = next != null;
        if (next != null)
        {
            m_nextScoreLabel.SetLiteral(StringHelper.toMonetaryString(next.score));
            ShowGrade(m_nextGradeSprite, next.score);
        }
        ShowGrade(m_curGradeSprite, shownScore);
    }

    public void Gained(Gain gain, int amount, CellPos from)
    {
        if (gain == Gain.Mask)
            SetMask();
    }

    public void LinesCleared(int rows) => SetKavuAnim("CLEAR");

    public void FeverStarted(float seconds) => SetKavuAnim("FEVER");

    public void FeverEnded() => SetKavuAnim("IDLE");

    public void BoosterGiven(ITEMCODE booster) => SetKavuAnim("IDLE");

    public void SetKavuAnim(string animation)
    {
        if (obj_CheerUp.Active)
            m_kavuFigure.Play(animation, loop: animation != "CLEAR");
    }

    void AnimationCompleted(string animation)
    {
        if (animation == "CLEAR")
            SetKavuAnim(stage.fever.IsFeverTime ? "FEVER" : "IDLE");
    }

    void SetMask()
    {
        var most = MasterData.instance.cheerUpConfigData.GetValueOrDefault("CU_MASK_MAX")?.cu_value ?? 0;
        m_maskLabel.SetLiteral($"{TotalMask}/{most}");
    }

    void ShowGrade(SpriteView sprite, int score)
    {
        if (m_leagueGradeCode != "")
            GOHelper.SetCheerUpGradeIcon(m_leagueGradeCode, sprite, null, Color.White, rank: int.MaxValue, masterRank: -1, score, masterUserCnt: 0, enable: true);
    }
}
