using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Gives the sprite beside it the atlas of the player's language: P_KR becomes P_JP.</summary>
public sealed class LocalizeSprite : Component, ILocalized
{
    public void onChangeLocale(Localizer.Locale locale)
    {
        if (this.Get<SpriteView>() is not { Atlas: { } atlas } sprite)
            return;
        var name = $"{atlas.Name.Split('_')[0]}_{locale}";
        if (atlas.Name == name || World.Resources.FindAtlas(name) is not { } localized)
            return;
        sprite.Atlas = localized;
        sprite.SpriteName = sprite.SpriteName;
        sprite.MakePixelPerfect();
    }

    protected override void OnCreated() => Localizer.instance.registerElement(this);

    protected override void OnStarted() => onChangeLocale(Localizer.instance.getCurrentLocale());

    protected override void OnDestroyed() => Localizer.peekInstance?.unregisterElement(this);
}
