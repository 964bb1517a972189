using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One event a day invites the player, each run of it once. The others wait at their buttons, and so do those that end within a day.</summary>
static class Invitations
{
    const int DaySeconds = 86_400;

    /// <returns>Whether this event may invite now. Then it must.</returns>
    public static bool Take(GameEvent row)
    {
        var (preferences, now) = (World.Current.Services.Preferences, World.Current.Time.UnixNow);
        var asked = GlobalDataManager.UserData.KeyOf("Invited" + row.Key);
        var left = (row.Record.Running as Timed)?.SecondsLeft ?? DaySeconds;
        // A clock that ran ahead has noted the end of a much later run.
        var hasInvited = preferences.GetInt(asked) - now is > 0 and var noted && noted <= left + DaySeconds;
        if (left < DaySeconds || NoticeDays.IsToday(NoticeDays.Invitation) || hasInvited)
            return false;
        NoticeDays.SetToday(NoticeDays.Invitation);
        preferences.SetInt(asked, (int)(now + left));
        return true;
    }
}
