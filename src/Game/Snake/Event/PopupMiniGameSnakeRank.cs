using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

public enum MiniGameSnakeRank { TOP100, REWARD }

/// <summary>Who has the most medals, and what each place wins.</summary>
public sealed class PopupMiniGameSnakeRank : Popup
{
    const int Podium = 3;

    static readonly Color chosen = Color.Parse("#FCDB3D"), other = Color.Parse("#96B5D6");

    public ZNLabel m_top100Label, m_rewardTabLabel;
    public SpriteView m_top100ArrowSprite, m_rewardArrowSprite;
    public SceneObject m_top100Obj, m_rewardObj;
    public UITableView m_top100List, m_rewardList;
    /// <summary>The places 2, 1 and 3, as they stand.</summary>
    public List<TeamBattleRewardItem> m_podium;
    public MiniGameSnakeRankItem m_myRank;

    List<MiniGameRank> ranker = [];
    List<DBMiniGameRankRewardData> rewards = [];
    int usercnt;

    public void Init(ToC_minigamescene scene)
    {
        var data = MasterData.instance;
        rewards = data.GetMiniGameRankRewardData(data.Settings.EventText(scene.eventCode, "MG_RANK_REWARD"));
        ranker = scene.topRanking?.ranker ?? [];
        usercnt = scene.topRanking?.usercnt ?? 0;
        m_myRank.Init(scene.myRanking ?? new(), rewards, usercnt);
        m_top100List.SetCellCount(ranker.Count);
        foreach (var (place, reward) in m_podium.Zip((int[])[1, 0, 2]))
            place.SetReward(rewards[reward]);
        m_rewardList.SetCellCount(rewards.Count - Podium);
        Clicked_Top100();
    }

    public void Clicked_Top100() => SetTab(MiniGameSnakeRank.TOP100);

    public void Clicked_Reward() => SetTab(MiniGameSnakeRank.REWARD);

    public void ShowRank(int index, SceneObject cell) => cell.Get<MiniGameSnakeRankItem>()!.Init(ranker[index], rewards, usercnt);

    public void ShowReward(int index, SceneObject cell) => cell.Get<TeamBattleRewardItem>()!.SetReward(rewards[index + Podium]);

    void SetTab(MiniGameSnakeRank tab)
    {
        var isReward = tab == MiniGameSnakeRank.REWARD;
        m_top100Obj.Active = !isReward;
        m_rewardObj.Active = isReward;
        (isReward ? m_rewardList : m_top100List).SetFocusCellItemIndex(0);
        m_top100Label.Color = m_top100ArrowSprite.Color = isReward ? other : chosen;
        m_rewardTabLabel.Color = m_rewardArrowSprite.Color = isReward ? chosen : other;
    }
}
