using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Darkens the stage or its board, and lifts single objects above that. They keep their parents and places.</summary>
public sealed class DimmedLayers : Component
{
    public const int DimLayer = 10, LiftedLayer = 20;

    /// <summary>It gets light again more slowly: on a board full of bombs the screen would flicker.</summary>
    public const float DarkenSeconds = 0.15f, LightenSeconds = 0.35f;

    const float DimAlpha = 0.686f;

    /// <summary>Cover the whole screen, and the board alone.</summary>
    public SpriteView dimmedLayer, dimmedLayerBoard;

    public bool isDimmedMode { get; private set; }

    /// <param name="enableDimmedImg">Off, nothing gets darker, but objects can be lifted.</param>
    /// <param name="b_AlphaZero">Covers without darkening.</param>
    public void setDimmedMode(bool isDimmedMode, bool enableDimmedImg = true, bool b_AlphaZero = false, bool b_UsingBoardDimmed = false)
    {
        if (b_UsingBoardDimmed)
        {
            var frame = World.State<EffectSurroundings>().Frame ?? default;
            (dimmedLayerBoard.Size, dimmedLayerBoard.Object.Position) = (new(frame.Width, frame.Height), frame.Center);
            dimmedLayerBoard.Object.Active = isDimmedMode;
            return;
        }
        this.isDimmedMode = isDimmedMode && enableDimmedImg;
        var layer = dimmedLayer.Object;
        if (this.isDimmedMode && !layer.Active)
            (layer.Active, layer.Alpha) = (true, 0);
        if (!layer.Active)
            return;
        layer.StopTweens();
        layer.FadeTo(this.isDimmedMode && !b_AlphaZero ? DimAlpha : 0, this.isDimmedMode ? DarkenSeconds : LightenSeconds).OnEnd(() => layer.Active = this.isDimmedMode);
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

    static void Lift(SceneObject target, bool up, int layer)
    {
        if (up)
            target.Lift(layer);
        else
            target.Lower();
    }
}
