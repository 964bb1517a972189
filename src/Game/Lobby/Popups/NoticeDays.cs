using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Remembers on which day the player has seen the notices, so that they come once a day.</summary>
public static class NoticeDays
{
    /// <summary>The day on which all details were shown.</summary>
    public const string Details = "TodayNoticeDetail";

    /// <summary>The day on which the player wants no list of notices.</summary>
    public const string List = "TodayNotice";

    static Preferences Preferences => World.Current.Services.Preferences;

    static string Today => World.Current.Time.UtcNow.LocalDateTime.ToString("M/d/yyyy", CultureInfo.InvariantCulture);

    public static bool IsToday(string notices) => Preferences.GetString(KeyOf(notices)) == Today;

    public static void SetToday(string notices) => Preferences.SetString(KeyOf(notices), Today);

    public static void Forget()
    {
        Preferences.Delete(KeyOf(Details));
        Preferences.Delete(KeyOf(List));
    }

    static string KeyOf(string notices) => GlobalDataManager.UserData.KeyOf(notices);
}
