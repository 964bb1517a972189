using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Shows at which three rows the king hammer aims, and lets the player strike.</summary>
public sealed class HammerUI : Component, IStagePart
{
    const float Edge = 60;

    public SceneObject obj_Shown, select;
    public SpriteView img_Line, img_Light;
    public ZNButton btn_Okay;

    Stage stage = null!;

    public void SetUp(Stage stage) => this.stage = stage;

    /// <summary>Only the board stays bright meanwhile.</summary>
    public void KingHammerShown(bool active)
    {
        var manager = GameManager.instance!;
        manager.dimmed.setDimmedMode(active);
        foreach (var part in World.FindActive("OBJ_Root")!.Children)
        {
            if (part.Name != "Backgrounds")
                manager.dimmed.setFrontLayer(part, active);
        }
        obj_Shown.Active = active;
        select.Active = active;
        btn_Okay.IsEnabled = active;
    }

    public void KingHammerAims(CellPos center)
    {
        var board = stage.board;
        var columns = board.validRight - board.validLeft + 1;
        select.WorldPosition = board.idxToPosition((board.validLeft + board.validRight) / 2f, center.Y);
        img_Line.Size = img_Line.Size with { X = columns * IngameDefines.gap + Edge };
        img_Light.Size = img_Light.Size with { X = columns * IngameDefines.gap };
    }

    public void KingHammerStrikes(CellPos center)
    {
        btn_Okay.IsEnabled = false;
        select.Active = false;
    }

    public void onOkayBtn() => stage.kingHammer.Strike();

    protected override void OnCreated() => GOHelper.setLayerRecursive(Object, DimmedLayers.LiftedLayer + 1);
}
