using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the player wants to be told of while doing something else. Everything, until the player says no.</summary>
public static class PushChoice
{
    public const string Hearts = "pushHeart";
    public const string Collection = "pushCollection";
    public const string Events = "pushEvent";

    static Preferences Preferences => World.Current.Services.Preferences;

    public static bool Wants(string kind) => Preferences.GetInt(kind, 1) == 1;

    public static void Set(string kind, bool wanted) => Preferences.SetInt(kind, wanted ? 1 : 0);

    /// <summary>Tells the server whether and in which language it may write.</summary>
    public static ToS_togglesubscribe Subscription(bool wanted) => new() { osType = PopupTitle.getOsCode, language = Language, isSub = wanted };

    public static ToS_changelanguage NewLanguage() => new() { osType = PopupTitle.getOsCode, language = Language, isSub = Wants(Events) };

    static string Language => Localizer.instance.getCurrentLocale().ToString();
}
