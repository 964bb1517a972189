using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A ranked challenge over up to five stages: the player's scores, and how everybody stands. It shows <see cref="RankedChallengeState.challengeResponse"/>.</summary>
public sealed class ChallengeUI : Component
{
    public ZNLabel remainTimeLabel;
    public SceneObject stageRoot, rewardPopup;
    public UITableView tb_Rank;
    public ChallengeRankRow myRank;

    List<RankData> ranking = [];

    public void onCloseBtn()
    {
        RankedChallengeState.Now.challengeResponse = RankedChallengeState.Now.prevResponse = null;
        RankedChallengeState.Now.challengePopup = null;
        SceneManager.instance.ChangeScene("Episode");
    }

    public void onRewardBtn() => rewardPopup.Active = true;

    public void onRewardClose() => rewardPopup.Active = false;

    public void setRankItem(int index, SceneObject cell) => cell.Get<ChallengeRankRow>()!.Show(ranking[index]);

    protected override void OnStarted()
    {
        if (RankedChallengeState.Now.challengeResponse is not { challenge: { } challenge } scene)
            return;
        PopupManager.instance.showTopPanel(true);
        SoundManager.instance.importChallengeSceneSound();
        SceneManager.instance.setLoadingPopupClose(static () => SoundManager.instance.PlayBGM("bgm_cl_home"));
        ShowStages(challenge.stages ?? []);
        myRank.Show(challenge.myRank ?? new());
        ranking = challenge.ranking ?? [];
        tb_Rank.SetCellCount(ranking.Count);
        remainTimeLabel.CountDown(scene.rmnTime);
        SceneManager.instance.closeLoadingPopup();
    }

    /// <summary>There is a set of places for each number of stages.</summary>
    void ShowStages(List<ChallengeStageInfo> stages)
    {
        foreach (var set in stageRoot.Children)
            set.Active = set.Name == $"{stages.Count}";
        for (var i = 0; i < stages.Count; i++)
            stageRoot.Find($"{stages.Count}/{i}")?.Get<ChallengeStage>()!.Show(i + 1, stages[i].score);
    }
}
