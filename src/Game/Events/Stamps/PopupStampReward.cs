using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>All that was stamped just now, with its gifts.</summary>
public sealed class PopupStampReward : Popup
{
    public UITableView tb_Rewards;

    List<StampQuestData> stamped = [];
    Action? closed;

    public void Init(List<StampQuestData> stamped, Action closed)
    {
        (this.stamped, this.closed) = (stamped, closed);
        tb_Rewards.SetCellCount(stamped.Count);
        tb_Rewards.SetFocusCellItemIndex(0);
    }

    public void UpdateCell(int index, SceneObject cell) => cell.Get<StampRewardItem>()!.SetInfo(stamped[index]);

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke();
}
