using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Hearts that come back by themselves, one after another, until the player has enough.</summary>
public static class HeartRefill
{
    static UserData User => GlobalDataManager.UserData;

    /// <summary>No more come back by themselves.</summary>
    public static int maxHeartCount => MasterData.instance.StartValue("heart_max", 5);

    /// <summary>Seconds that a heart takes.</summary>
    public static int resetTime => MasterData.instance.StartValue("heart_cooltime", 1_800);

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
