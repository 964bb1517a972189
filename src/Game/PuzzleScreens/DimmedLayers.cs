using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Darkens the stage or its board, and lifts single objects above that. They keep their parents and places.</summary>
public sealed class DimmedLayers : Component
{
    const int DimLayer = 10, LiftedLayer = 20;
    const float DimAlpha = 0.686f;

    readonly Dictionary<SceneObject, int> lifted = [];

    /// <summary>Cover the whole screen, and the board alone.</summary>
    public SpriteView dimmedLayer, dimmedLayerBoard;

    public bool isDimmedMode => dimmedLayer.Object.Active;

    /// <param name="enableDimmedImg">Off, nothing gets darker, but objects can be lifted.</param>
    /// <param name="b_AlphaZero">Covers without darkening.</param>
    public void setDimmedMode(bool isDimmedMode, bool enableDimmedImg = true, bool b_AlphaZero = false, bool b_UsingBoardDimmed = false)
    {
        if (b_UsingBoardDimmed)
        {
            dimmedLayerBoard.Object.Active = isDimmedMode;
            return;
        }
        dimmedLayer.Object.Active = isDimmedMode && enableDimmedImg;
        dimmedLayer.Object.Alpha = b_AlphaZero ? 0 : DimAlpha;
    }

    /// <summary>Puts an object with all below it above the dimming, or back to where it was.</summary>
    public void setFrontLayer(SceneObject target, bool up) => Lift(target, up, LiftedLayer);

    /// <summary>The same above everything, popups too.</summary>
    public void setPopupLayer(SceneObject target, bool up) => Lift(target, up, RenderLayer.Front);

    protected override void OnCreated()
    {
        dimmedLayer.Object.Layer = DimLayer;
        dimmedLayerBoard.Object.Layer = DimLayer;
    }

    void Lift(SceneObject target, bool up, int layer)
    {
        if (up)
        {
            lifted.TryAdd(target, target.Layer);
            GOHelper.setLayerRecursive(target, layer);
        }
        else if (lifted.Remove(target, out var old))
        {
            GOHelper.setLayerRecursive(target, old);
        }
    }
}
