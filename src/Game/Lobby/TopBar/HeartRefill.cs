using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Hearts that come back by themselves, one after another, up to five.</summary>
public static class HeartRefill
{
    public const int maxHeartCount = 5;

    const int UsualSeconds = 1_800;

    static UserData User => GlobalDataManager.UserData;

    /// <summary>Seconds that a heart takes.</summary>
    public static int resetTime =>
        MasterData.instance.startTable?.GetValueOrDefault("heart_cooltime") is { } row && int.TryParse(row.startvalue, out var seconds) && seconds > 0 ? seconds : UsualSeconds;

    /// <summary>Seconds in which hearts cost nothing; 0 or less when there are none.</summary>
    public static long FreeSecondsLeft => Remaining.Of(User.userinfHeartTime, User.packetUpdTime);

    /// <summary>Seconds until the next heart.</summary>
    public static long SecondsToNext => User.userHeartCoolTime + User.packetUpdTime - World.Current.Time.UnixNow;

    /// <summary>Seconds until all hearts are back.</summary>
    public static long SecondsToFull => SecondsToNext + (long)resetTime * (maxHeartCount - 1 - User.userHeart);

    /// <summary>Adds the heart that is due, and those behind it when the player was away for long.</summary>
    public static void ComputeHeartCoolTime()
    {
        var remaining = (int)SecondsToNext;
        var elapsed = User.userHeartCoolTime - remaining;
        User.userHeart = Math.Min(maxHeartCount, User.userHeart - remaining / resetTime + 1);
        User.userHeartCoolTime = User.userHeart < maxHeartCount ? elapsed + resetTime + remaining % resetTime : 0;
    }
}
