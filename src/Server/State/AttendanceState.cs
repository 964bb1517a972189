namespace Zuno.Server;

/// <summary>On how many days the player has come.</summary>
sealed class AttendanceState : GiftDays;

/// <summary>Whether the player has logged in today.</summary>
sealed class LoginDay
{
    public bool HasCome { get; set; }
}
