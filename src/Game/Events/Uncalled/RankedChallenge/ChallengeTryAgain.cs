using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>After a stage of a ranked challenge: the score, and whether the player has climbed.</summary>
public sealed class ChallengeTryAgain : Popup
{
    const float FigureScale = 0.5f;
    const int FigureOrder = 16;

    public SceneObject charParent, sameRank;
    public ZNLabel scoreLabel, nameLabel, title;
    public ChallengeBadge badge;
    public SpriteView arrow;

    public void showPopup(ToC_challengeend result)
    {
        var before = RankedChallengeState.Now.challengeResponse;
        var (rank, rankBefore) = (result.myRank?.rank ?? 0, before?.challenge?.myRank?.rank ?? 0);
        GOHelper.destroyChildren(charParent);
        GOHelper.setCharacterAnimation(GOHelper.InstantiateCharacter(before?.curCharCode, charParent, Vector2.Zero, new(FigureScale), FigureOrder), "JOY", loop: true);
        badge.setBadge(rank);
        scoreLabel.SetLiteral(StringHelper.toMonetaryString(result.score));
        title.SetLiteral($"{GlobalDataManager.mapIndex}");
        nameLabel.SetLiteral(before?.challenge?.myRank?.userName ?? "");
        sameRank.Active = rank == rankBefore;
        arrow.Object.Active = rank != rankBefore;
        // Who had no place before has climbed too.
        arrow.SpriteName = rankBefore == 0 || rank < rankBefore ? "icon_arrow_up_s" : "icon_arrow_down_s";
    }

    /// <summary>Asks for the stage again.</summary>
    public void onTryAgainBtn() => this.Ask<ToC_challengepopup>(new ToS_challengepopup { eventTplId = RankedChallengeState.Now.eventTplId, stage = GlobalDataManager.mapIndex }, static reply =>
    {
        RankedChallengeState.Now.challengePopup = reply;
        PlayState.Now.stageType = Enum.TryParse<STAGETYPE>(reply.stageType, ignoreCase: true, out var type) ? type : STAGETYPE.NORMAL;
    });

    public void onCloseBtn() => this.Ask<ToC_challengescene>(new ToS_challengescene(), static reply =>
    {
        (RankedChallengeState.Now.prevResponse, RankedChallengeState.Now.challengeResponse) = (RankedChallengeState.Now.challengeResponse, reply);
        SceneManager.instance.ChangeScene("TeamBattle");
    });
}
