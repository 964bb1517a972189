using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Something that was won, with its name and picture.</summary>
/// <param name="Skin">The event's own pictures; left out for one of the game's.</param>
public sealed record Prize(string Name, int Count, string Picture, BundlePath Skin = default)
{
    public void Show(ZNLabel name, ZNLabel count, SpriteView picture)
    {
        name.SetKey(Name);
        count.SetLiteral($"x{Count}");
        if (Skin == default)
            picture.Sprite = World.Current.Resources.FindSprite("uicommon", Picture);
        else
            Skin.Dress(picture, Picture);
    }
}
