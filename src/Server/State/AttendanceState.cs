namespace Zuno.Server;

/// <summary>On how many days the player has come.</summary>
sealed class AttendanceState
{
    public int Days { get; set; }

    /// <summary>The last of them.</summary>
    public int LastDay { get; set; }
}

/// <summary>Whether the player has logged in today.</summary>
sealed class LoginDay
{
    public bool HasCome { get; set; }
}
