using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The language in which the game is shown.</summary>
public sealed class Localizer
{
    const string prefsKey = "SavedLocale";

    public enum Locale { KR, EN, JP, TW, ES, localMax }

    Locale currentLocale = Locale.localMax;

    public static Localizer instance => World.Current.State<Localizer>();

    /// <summary>The chosen language; English until one was chosen.</summary>
    public static Locale getCurrentLocale()
    {
        var localizer = instance;
        if (localizer.currentLocale != Locale.localMax)
            return localizer.currentLocale;
        var saved = (Locale)World.Current.Services.Preferences.GetInt(prefsKey, (int)Locale.EN);
        return localizer.currentLocale = saved is >= Locale.KR and < Locale.localMax ? saved : Locale.EN;
    }

    public void setLocale(Locale locale)
    {
        currentLocale = locale;
        World.Current.Services.Preferences.SetInt(prefsKey, (int)locale);
        World.Current.Services.Preferences.SetString("Language", locale.ToString());
    }
}
