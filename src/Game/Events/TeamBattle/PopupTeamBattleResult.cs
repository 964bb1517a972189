using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How a team battle ended, and the three prizes that the player has won.</summary>
public sealed class PopupTeamBattleResult : Popup
{
    const float FigureScale = 0.5f;
    const int OrderInPopup = 5;

    static readonly Vector2 figurePlace = new(0, -118);

    public ZNLabel txt_Winner, txt_TeamResult, txt_AllRank, txt_TeamRank;
    public SceneObject obj_Char, obj_CharWin, obj_CharLose;
    public SpriteView img_TeamWinBadge, img_TeamWinChar, img_AllRankBg, img_TeamRankBg;
    public SpriteView img_TeamRewardChar, img_TeamRewardItem, img_AllRankRewardChar, img_AllRankRewardItem, img_TeamRankRewardChar, img_TeamRankRewardItem;
    public ZNLabel txt_TeamRewardCnt, txt_AllRankRewardCnt, txt_TeamRankRewardCnt;

    FigureView? figure;
    Action? closeCallBack;

    /// <param name="closed">Runs when the player has also welcomed the friends among the prizes.</param>
    public void Init(EventTeamBattleData battle, Action closed)
    {
        closeCallBack = () => PopupGacha.WelcomeAll([battle.teamReward, battle.reward, battle.teamRankReward], closed);
        var isWon = battle.winnerTeam == battle.team;
        ShowFigure(battle.team, isWon);
        txt_Winner.SetKey(isWon ? "TB_POP_END_RESULT_WIN" : "TB_POP_END_RESULT_LOSE");
        img_TeamWinBadge.SpriteName = isWon ? "badge_win" : "badge_lose";
        txt_TeamResult.SetKey(isWon ? "TB_POP_REWARD_WIN" : "TB_POP_REWARD_LOSE");
        GOHelper.SetRewardIcon(img_TeamWinChar, "CHAR", battle.team);
        TeamBattleMedal.Show(img_AllRankBg, txt_AllRank, battle.rank, battle.invCount);
        TeamBattleMedal.Show(img_TeamRankBg, txt_TeamRank, battle.teamRank, battle.teamInvCount);
        ShowReward(battle.teamReward!, img_TeamRewardItem, img_TeamRewardChar, txt_TeamRewardCnt);
        ShowReward(battle.reward!, img_AllRankRewardItem, img_AllRankRewardChar, txt_AllRankRewardCnt);
        ShowReward(battle.teamRankReward!, img_TeamRankRewardItem, img_TeamRankRewardChar, txt_TeamRankRewardCnt);
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closeCallBack)?.Invoke();

    void ShowFigure(string team, bool isWon)
    {
        obj_CharWin.Active = team != "" && isWon;
        obj_CharLose.Active = team != "" && !isWon;
        figure?.Object.Destroy();
        figure = GOHelper.InstantiateCharacterForTeamBattle(team, obj_Char, figurePlace, new(FigureScale), this.Get<Panel>()!.SortingOrder + OrderInPopup);
        GOHelper.setCharacterAnimation(figure, isWon ? "WINNER" : "LOSE", loop: true, applySound: true);
    }

    static void ShowReward(EventReward reward, SpriteView thing, SpriteView character, ZNLabel count)
    {
        RewardPicture.Show(reward, thing, character);
        count.SetLiteral(GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
    }
}
