using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells that the piece fits nowhere, while a single block is handed out.</summary>
public sealed class NoRoomCaption : Component, IStagePart
{
    public SceneObject caption;

    /// <summary>The board gets dark but for its free cells.</summary>
    public void NoRoomHelp(bool active)
    {
        caption.Active = active;
        var dimmed = GameManager.instance!.dimmed;
        dimmed.setDimmedMode(active, b_UsingBoardDimmed: true);
        dimmed.setFrontLayer(World.FindActive<CellMarks>()!.Object, active);
    }

    protected override void OnCreated() => GOHelper.setLayerRecursive(Object, DimmedLayers.LiftedLayer + 1);
}
