using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>All that was stamped just now, with its gifts.</summary>
public sealed class PopupStampReward : Popup
{
    const float RowHeight = 118;

    static readonly Vector2 place = new(0, 330), size = new(574, 688), button = new(0, -582);

    public SceneObject obj_Window, btn_Close;
    public SpriteView img_BG;
    public UITableView tb_Rewards;

    List<StampQuestData> stamped = [];
    Action? closed;

    public void Init(List<StampQuestData> stamped, Action closed)
    {
        (this.stamped, this.closed) = (stamped, closed);
        var unused = new Vector2(0, stamped.Count == 1 ? RowHeight : 0);
        obj_Window.Position = place - unused / 2;
        img_BG.Size = size - unused;
        btn_Close.Position = button + unused;
        tb_Rewards.SetCellCount(stamped.Count);
        tb_Rewards.SetFocusCellItemIndex(0);
    }

    public void UpdateCell(int index, SceneObject cell) => cell.Get<StampRewardItem>()!.SetInfo(stamped[index]);

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke();
}
