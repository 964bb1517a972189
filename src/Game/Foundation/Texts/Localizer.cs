using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The language of the game. All texts on show follow a change at once.</summary>
public sealed class Localizer : Singleton<Localizer>
{
    const string prefsKey = "SavedLocale";

    readonly List<ILocalized> elements = [];
    Locale currentLocale = Locale.localMax;

    public enum Locale { KR, EN, JP, TW, ES, localMax }

    /// <summary>The chosen language. At the first start it is that of the player's country, and English until that is known.</summary>
    public Locale getCurrentLocale()
    {
        if (currentLocale != Locale.localMax)
            return currentLocale;
        var preferences = World.Services.Preferences;
        var saved = (Locale)preferences.GetInt(prefsKey, -1);
        if (saved is >= Locale.KR and < Locale.localMax)
            setLocale(saved, forceBroadcast: true);
        else if (World.Services.Country is { } country)
            setLocale(Enum.TryParse<Locale>(country, out var own) && own != Locale.localMax && !char.IsDigit(country[0]) ? own : Locale.EN);
        else
            return Locale.EN;
        return currentLocale;
    }

    public void setLocale(Locale locale, bool forceBroadcast = false)
    {
        if (!forceBroadcast && locale == currentLocale)
            return;
        currentLocale = locale;
        if (locale != Locale.localMax)
            World.Services.Preferences.SetString("Language", locale.ToString());
        World.Services.Preferences.SetInt(prefsKey, (int)locale);
        broadcastLocaleChange();
    }

    public void registerElement(ILocalized element) => elements.Add(element);

    public void unregisterElement(ILocalized element) => elements.Remove(element);

    public void broadcastLocaleChange()
    {
        foreach (var element in elements.ToArray())
            element.onChangeLocale(currentLocale);
    }

    /// <summary>The font of a language; a text that is wholly Latin takes the English one everywhere.</summary>
    public Font FontFor(Locale locale, string text) =>
        World.Services.Fonts.Find(StringHelper.isSpecialAlpha(text) ? nameof(Locale.EN) : locale.ToString());
}

/// <summary>Something on the screen that follows the language.</summary>
public interface ILocalized
{
    void onChangeLocale(Localizer.Locale locale);
}
