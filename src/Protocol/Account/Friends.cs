namespace Zuno.Protocol;

/// <summary>Asks whether a social account already owns a game account.</summary>
public class ToS_snsusercheck : ToS_UBase
{
    public string snsId = "";
    public int userType;
}

public class ToC_snsusercheck : ToC_UBase
{
    public int existFlag, maxEpisode, maxStage;
    /// <summary>The player of that game.</summary>
    public int userId;
}

/// <summary>Uploads the social friends; the reply names those who play.</summary>
public class ToS_friendlist : ToS_UBase
{
    public List<SNSFriendData>? friends;
}

public class ToC_friendlist : ToC_UBase
{
    public List<SNSFriendData>? friends;
}

/// <summary>Asks for the friend ranking and the own row.</summary>
public class ToS_friendranking : ToS_UBase;

public class ToC_friendranking : ToC_UBase
{
    public List<RankFriendData>? friends;
    public RankFriendData? me;
}

/// <summary>Sends a heart to a friend.</summary>
public class ToS_sendingheart : ToS_UBase
{
    public int friendId;
}

public class ToC_sendingheart : ToC_UBase
{
    public RankFriendData? friend;
}

/// <summary>Asks a friend for a heart.</summary>
public class ToS_requestingheart : ToS_UBase
{
    public int friendId;
}

public class ToC_requestingheart : ToC_UBase
{
    public RankFriendData? friend;
}

/// <summary>Asks who was invited lately and how many invitations are left.</summary>
public class ToS_invitedfriends : ToS_UBase;

public class ToC_invitedfriends : ToC_UBase
{
    public List<InviteCoolTimeData>? friends;
    public InviteRewardData? invitation;
}

/// <summary>Records the invitation of a messenger friend.</summary>
public class ToS_friendinviting : ToS_UBase
{
    public int userType;
    public string snsId = "";
}

public class ToC_friendinviting : ToC_UBase
{
    public InviteRewardData? invitation;
    public int rewardFlag;
    public InviteCoolTimeData? friend;
}
