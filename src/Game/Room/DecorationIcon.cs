using Zuno.Engine;

namespace Zuno.Game;

static class DecorationIcon
{
    /// <summary>Shows a decoration, or its code where there is no picture of it.</summary>
    public static void Show(SpriteView icon, ZNLabel code, string decoCode)
    {
        icon.Sprite = null;
        GOHelper.SetDecoIcon(icon, decoCode);
        code.Object.Active = icon.Sprite == null;
        code.SetLiteral(decoCode);
    }
}
