namespace Zuno.Protocol;

/// <summary>The guest account to carry over when a social account is linked.</summary>
public class GuestInfo
{
    public int userId, trType;

    /// <summary>The player of the game that is agreed to end with that; 0 for none. Other clients don't tell.</summary>
    public int? endedId;
}

/// <summary>A friend's account at a social service.</summary>
public class SNSFriendData
{
    public int userType;
    public string snsId = "";
}

/// <summary>A friend in the ranking, with the state of the heart buttons.</summary>
public class RankFriendData
{
    public int userId, userType;
    public string snsId = "", userName = "", charCode = "";
    public int maxStage, star;
    /// <summary>Unix time.</summary>
    public long firstClearTime;
    /// <summary>0 no hearts between these two, 1 a heart can be sent, 2 wait for <c>cooltime</c>.</summary>
    public int heartFlag;
    public int cooltime, reqCooltime;
    /// <summary>Filled by the client: when the row arrived.</summary>
    public long updtime;
}

/// <summary>A messenger friend who was invited lately.</summary>
public class InviteCoolTimeData
{
    public int userType;
    public string snsId = "";
    public long cooltime;
}

/// <summary>How many invitations are left and when they are renewed.</summary>
public class InviteRewardData : Timed
{
    public int maxCount, rmnCount;
}
