using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The end of a battle: its score, and how far it has lifted the player in the ranking.</summary>
public sealed class PopupTeamBattleClear : TimedResult
{
    const float AnswerSeconds = 0.3f;

    static readonly Vector2 besideBadge = new(45, 90), alone = new(0, 90);

    public SceneObject obj_BestScoreBadge, btn_TryAgain;
    public ZNLabel txt_CurrentScore, txt_BestScore, txt_AcqCoin, txt_RankPercent, txt_RankNum;
    public SpriteView img_RankArrow;

    bool b_ButtonClicked;

    static EventTeamBattleData? Battle => TeamBattleEvent.Record.Now;

    /// <param name="coins">Won in the stage.</param>
    public void ShowTeamBattleClearUI(ToC_teambattleend result, int coins)
    {
        b_ButtonClicked = false;
        btn_TryAgain.Active = !TeamBattleStages.Mode.IsOver;
        ShowPlay();
        txt_AcqCoin.SetLiteral(StringHelper.toMonetaryString(coins));
        var isBest = result.newScore > result.beforeScore;
        obj_BestScoreBadge.Active = isBest;
        txt_CurrentScore.Object.Position = isBest ? besideBadge : alone;
        txt_CurrentScore.SetLiteral(StringHelper.toMonetaryString(result.newScore));
        txt_BestScore.SetLiteral(StringHelper.toMonetaryString(result.maxScore));
        ShowRank(Battle?.myRank ?? 0, result.ranking?.rank ?? 0, Battle?.invCnt ?? result.usercnt);
        if (result.quest is { } quest)
            (Battle?.endQuestList ??= [])?.Add(quest);
    }

    public void Clicked_TryAgain() => Answer(() => StageExits.StartAgain(opened: () => Close()));

    public void Clicked_Ranking() => Answer(Clicked_Close);

    void ShowRank(int before, int now, int count)
    {
        img_RankArrow.Object.Active = before > now;
        GOHelper.SetTeamBattleRank(txt_RankPercent, before, count, rateUsingStringKey: false);
        GOHelper.SetTeamBattleRank(txt_RankNum, now, count, rateUsingStringKey: false);
    }

    void Answer(Action action)
    {
        if (b_ButtonClicked)
            return;
        b_ButtonClicked = true;
        StartRoutine(Later(action));
    }

    IEnumerator<Wait> Later(Action action)
    {
        yield return Wait.Seconds(AnswerSeconds);
        b_ButtonClicked = false;
        action();
    }
}
