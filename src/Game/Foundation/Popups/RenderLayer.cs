namespace Zuno.Game;

/// <summary>The layers of the screen; higher ones cover lower ones and get the touches first.</summary>
public static class RenderLayer
{
    public const int Scene = 0;
    public const int PopupLayer = 100;
    public const int Front = 200;
}
