using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>All that the stone may hold, the best above the list.</summary>
public sealed class PopupAmethystGachaReward : Popup
{
    public SpriteView img_BestReward;
    public UITableView tb_Rewards;

    List<DBAmethystGachaData> rewards = [];

    public void Init(string eventCode)
    {
        rewards = MasterData.instance.GetAmethystGachaData(eventCode);
        if (rewards.Find(static row => row.best_reward == 1) is { } best)
        {
            GOHelper.SetRewardIcon(img_BestReward, best.resulttype, best.resultcode);
            rewards.Remove(best);
        }
        tb_Rewards.SetCellCount(rewards.Count);
        tb_Rewards.SetFocusCellItemIndex(0);
    }

    public void UpdateCell(int index, SceneObject cell) => cell.Get<AmethystGachaRewardItem>()!.Init(rewards[index]);
}
