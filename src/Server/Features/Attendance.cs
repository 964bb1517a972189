using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>A gift for each day on which the player comes, seven in a row of gifts. Days without a visit don't count.</summary>
static class Attendance
{
    const int Week = 7, LaterWeeks = 4;

    /// <summary>The first gift comes when the player has found into the game, and not in the middle of the guided tour, which is over by the later one of these stages.</summary>
    const int FromStage = 4, BehindTour = 8;

    extension(Player player)
    {
        /// <summary>Gives the present of a new day; nothing on later visits of the day.</summary>
        public LoginAttendData? Attend()
        {
            var attendance = player.Get<AttendanceState>();
            var today = Calendar.Day(player.Now);
            var isLed = player.Progress.Highest < BehindTour && player.Account.TutorialStep < player.Tables.tutorialPlayData.Keys.Max();
            if (attendance.Has(today) || isLed || player.Progress.Highest < FromStage)
                return null;
            int week = attendance.Days / Week, day = attendance.Days % Week + 1;
            attendance.Add(today);
            player.Did(Deed.Login);
            var gifts = week == 0 ? "NEWATTEND_01" : $"ATTEND_{(week - 1) % LaterWeeks + 1:00}";
            var gift = player.Tables.attendData.Find(row => row.gachacode == gifts && row.group == day)!;
            return new()
            {
                gachaCode = gifts,
                rwdCount = day,
                rwdInterval = Calendar.Midnight(today + 1) - player.Now,
                reward = player.Give(gift.resulttype, gift.resultcode, gift.resultcount),
            };
        }
    }
}
