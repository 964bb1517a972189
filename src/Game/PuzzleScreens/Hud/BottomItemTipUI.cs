using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tells what to do with the chosen item until it was used; its close button cancels the item.</summary>
public sealed class BottomItemTipUI : Component, IStagePart
{
    public SceneObject panel, obj_Item, btn_Close;
    public BlockChangeUI changeTipUI;
    public SpriteView img_Icon;
    public ZNLabel txt_Name, txt_Desc;

    Stage stage = null!;
    BlockUI blockUI = null!;

    public static BottomItemTipUI Now => World.Current.FindActive<BottomItemTipUI>()!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        blockUI = World.FindActive<BlockUI>()!;
    }

    public void Show(ITEMCODE item)
    {
        var isChanger = item == ITEMCODE.IT_CHANGER;
        panel.Active = btn_Close.Active = txt_Desc.Object.Active = true;
        obj_Item.Active = !isChanger;
        changeTipUI.Object.Active = isChanger;
        if (isChanger)
            changeTipUI.setupBlocks(stage);
        img_Icon.SpriteName = ItemButton.IconOf(item.ToString());
        txt_Name.SetKey($"{item}_NM");
        txt_Desc.SetKey($"PLAY_USE_{item}");
        blockUI.ShowItemUseDisplay(true);
    }

    /// <summary>The rainbow bomb takes its time. Meanwhile there is nothing to do, and nothing to take back.</summary>
    public void ColorBombShown(bool active) => btn_Close.Active = txt_Desc.Object.Active = false;

    /// <summary>The item took effect.</summary>
    public void ItemUsed(ITEMCODE item) => CloseTipUI();

    public void WaveItemReady(bool ready) => CloseTipUI();

    public void CloseTipUI()
    {
        panel.Active = false;
        blockUI.ShowItemUseDisplay(false);
    }

    /// <summary>The player changed his mind. A strike under way can't be taken back.</summary>
    public void Clicked_Close()
    {
        if (stage.pausing.IsPaused || stage.items.IsStriking)
            return;
        stage.itemModes.Cancel();
        CloseTipUI();
    }

    /// <summary>A refused choice and the end of the stage cancel the item by themselves.</summary>
    public void StateChanged(GameState state)
    {
        if (panel.Active && !stage.items.b_ItemUsing)
            CloseTipUI();
    }
}
