using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>All that was stamped just now, with its gifts.</summary>
public sealed class PopupStampReward : Popup
{
    public SceneObject obj_Window, btn_Close;
    public SpriteView img_BG;
    public UITableView tb_Rewards;

    List<StampQuestData> stamped = [];
    Action? closed;
    Vector2 unused;

    public void Init(List<StampQuestData> stamped, Action closed)
    {
        (this.stamped, this.closed) = (stamped, closed);
        // The window has room for two.
        var change = new Vector2(0, stamped.Count == 1 ? tb_Rewards.cellItemHeight : 0) - unused;
        unused += change;
        obj_Window.Position -= change / 2;
        img_BG.Size -= change;
        btn_Close.Position += change;
        tb_Rewards.SetCellCount(stamped.Count);
        tb_Rewards.SetFocusCellItemIndex(0);
    }

    public void UpdateCell(int index, SceneObject cell) => cell.Get<StampRewardItem>()!.SetInfo(stamped[index]);

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke();
}
