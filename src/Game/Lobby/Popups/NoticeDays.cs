using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Remembers on which day the lobby has called the player, to the notices or to an event, so that it does so once a day.</summary>
public static class NoticeDays
{
    /// <summary>The day on which all details were shown.</summary>
    public const string Details = "TodayNoticeDetail";

    /// <summary>The day on which the player wants no list of notices.</summary>
    public const string List = "TodayNotice";

    /// <summary>The day on which an event has invited the player.</summary>
    public const string Invitation = "TodayInvitation";

    const string Unread = "UnreadNotices";

    static Preferences Preferences => World.Current.Services.Preferences;

    static string Today => World.Current.Time.UtcNow.LocalDateTime.ToString("M/d/yyyy", CultureInfo.InvariantCulture);

    /// <summary>There is a notice that the player hasn't seen.</summary>
    public static bool HasNews { get => Preferences.GetInt(KeyOf(Unread)) == 1; set => Preferences.SetInt(KeyOf(Unread), value ? 1 : 0); }

    public static bool IsToday(string notices) => Preferences.GetString(KeyOf(notices)) == Today;

    public static void SetToday(string notices) => Preferences.SetString(KeyOf(notices), Today);

    public static void Forget()
    {
        Preferences.Delete(KeyOf(Details));
        Preferences.Delete(KeyOf(List));
    }

    static string KeyOf(string notices) => GlobalDataManager.UserData.KeyOf(notices);
}
