using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Offers more seconds when the time of a battle or a cheer-up round is up, and shows what the score would be now.</summary>
public sealed class TimeOffer : Component
{
    public const string Product = "IT_ADDTIME_10";

    public ZNLabel txt_First, txt_FirstValue, txt_Second, txt_SecondValue, txt_Seconds;
    public SpriteView img_FirstGrade, img_SecondGrade;
    public ContinueButton continueButton;

    /// <summary>The seconds that the offer adds.</summary>
    public static int SecondsOf(Stage stage) => stage.start.TimedValue("IT_ADDTIME_10_SEC");

    public void Show(Stage stage)
    {
        Object.Active = true;
        SoundManager.instance.PlaySound("popup_time");
        var mode = StageMode.Now;
        var data = MasterData.instance;
        PlayState.Now.maxContinueCount = mode.MostContinues ?? 1;
        var sale = mode.ContinuePrice == null ? data.GetSaleValue(Product) : 0;
        continueButton.Show(mode.ContinuePrice ?? data.GetEnablePrice(Product), sale, PlayState.Now.maxContinueCount);
        txt_Seconds.SetKey("PLAY_MORE_TIME", SecondsOf(stage));
        if (stage.start.IsCheerUpStage)
            ShowCheerUp(stage);
        else
            ShowTeamBattle(stage);
    }

    void ShowCheerUp(Stage stage)
    {
        var score = (int)WithBooster(stage);
        var total = score + (int)MathF.Round(score * stage.start.CheerUpBonusPercent * 0.01f, MidpointRounding.ToEven) + CheerUpState.Now.m_cheerUpLastScore;
        var league = CheerUpIngameUI.LeagueOf(CheerUpState.Now.m_cheerUpEventCode);
        var next = GOHelper.GetCheerUpGradeDataFromScore(league, total, isNextGrade: true)?.score ?? 0;
        SetScoreUITeamBattleContinue("PLAY_TOTAL", total, "PLAY_NEXT_GRADE", next);
        if (next == 0)
            txt_SecondValue.SetLiteral("-");
        ShowGrade(img_FirstGrade, league, total);
        ShowGrade(img_SecondGrade, league, next);
    }

    void ShowTeamBattle(Stage stage)
    {
        var score = WithBooster(stage);
        score += score * stage.start.CharacterBonusPercent * 0.01f;
        var best = UIManager.instance.b_TitleLogin ? TeamBattleEvent.Record.Now?.beforeScore ?? 0 : 0;
        SetScoreUITeamBattleContinue("PLAY_BEST", best, "PLAY_NOW", (int)score);
        img_FirstGrade.Object.Active = img_SecondGrade.Object.Active = false;
    }

    /// <summary>The score with what the score booster will add.</summary>
    static float WithBooster(Stage stage) => stage.statistics.lastScore
        * (1 + (stage.start.Boosters.Contains(ITEMCODE.BS_SCOREUP) ? stage.start.TimedValue("BS_SCOREUP_VALUE") * 0.01f : 0));

    void SetScoreUITeamBattleContinue(string first, int firstValue, string second, int secondValue)
    {
        txt_First.SetKey(first);
        txt_FirstValue.SetLiteral(StringHelper.toMonetaryString(firstValue));
        txt_Second.SetKey(second);
        txt_SecondValue.SetLiteral(StringHelper.toMonetaryString(secondValue));
    }

    static void ShowGrade(SpriteView sprite, string league, int score)
    {
        sprite.Object.Active = score > 0 && league != "";
        if (sprite.Object.Active)
            GOHelper.SetCheerUpGradeIcon(league, sprite, null, Color.White, rank: int.MaxValue, masterRank: -1, score, masterUserCnt: 0, enable: true);
    }
}
