using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a reward box holds, shown beside it. The next press closes it.</summary>
public sealed class PopupBoxItem : Popup
{
    const int Columns = 3;
    const float CellSize = 70, Frame = 40, Scale = 1.3f, Margin = 10;
    /// <summary>The window hangs a little below the middle of the box.</summary>
    const float Drop = 105;
    static readonly Vector2 screen = new(640, 1136);

    public SceneObject tr_Box;
    public SpriteView img_Bg;
    public GridLayout tb_Item;

    /// <param name="place">That of the box on the screen.</param>
    public void Init(List<EventReward> rewards, Vector2 place)
    {
        GOHelper.destroyChildren(tb_Item.Object);
        foreach (var reward in rewards)
            Put(World.Layouts.Load("item/BoxItem")!, tb_Item.Object).Get<BoxItem>()!.Init(reward);
        tb_Item.Columns = rewards.Count == 4 ? 2 : Math.Min(rewards.Count, Columns);
        tb_Item.Reposition();
        var rows = (rewards.Count + tb_Item.Columns - 1) / tb_Item.Columns;
        var cells = new Vector2(tb_Item.Columns, rows) * CellSize;
        tb_Item.Object.Position = new(0, (rows - 1) * CellSize / 2);
        img_Bg.Size = cells + new Vector2(Frame);
        var farthest = (screen - img_Bg.Size * Scale) / 2 - new Vector2(Margin);
        tr_Box.Position = Vector2.Clamp(place + new Vector2(0, cells.Y / 2 - Drop), -farthest, farthest);
    }

    protected override void OnAnimate(float seconds)
    {
        if (World.Input.Pressed)
            Close();
    }
}
