/*
 * Pairs requests with replies for the gun event: loading its scene, shooting, and accepting an
 * easier stage. Each message here carries eventType, so a reply names the event it belongs to. The
 * classes hold data only, and their lists stay null until something fills them.
 */
namespace Zuno.Protocol;

/// <summary>Asks for the gun event.</summary>
public class ToS_qygunscene : ToS_UBase
{
    public string eventType = "";
}

public class ToC_qygunscene : ToC_UBase
{
    public string eventType = "", eventCode = "";
    public int gettingGun, league, group;
    public long rmnTime;
    public int totalPoint, totalGun, heartInGiftbox;
    public bool diffDownFlag;
    public List<string>? charCodes;
    public int oldRank, rank;
    public List<FizzoGunRanking>? ranking;
    public FizzoGunRanking? myRanking;
    public int oldCollect, lastCollect;
    public List<EventReward>? collectRewards;
}

/// <summary>Shoots the gun once or several times.</summary>
public class ToS_qygunshoot : ToS_UBase
{
    public string eventType = "";
    /// <summary>
    /// Starts at 0, so the sender has to set it.
    /// </summary>
    public int count;
}

public class ToC_qygunshoot : ToC_UBase
{
    public string eventType = "";
    public List<FizzoGunShootResult>? rewards;
}

/// <summary>Accepts an easier stage.</summary>
public class ToS_qygundiffidown : ToS_UBase
{
    public string eventType = "";
}

public class ToC_qygundiffidown : ToC_UBase
{
    public string eventType = "";
    public int realStage;
}
