namespace Zuno.Protocol;

/// <summary>A notice banner.</summary>
public class BannerInfo
{
    public int bannerId;
    public string imgUrl = "", imgUrl2 = "";
    public long rmnTime;
    /// <summary>Filled by the client: when the record arrived.</summary>
    public long updTime;
    /// <summary>1 when the banner goes after <c>rmnTime</c>.</summary>
    public int timeFlag;
    public string pg_code = "";
    public int pg_no;
}

/// <summary>A message shown to every player once.</summary>
public class MassMessage
{
    public int msgId;
    /// <summary>"STR_KEY" when <c>msgKey</c> names the text, else <c>msgInput</c> is the text.</summary>
    public string msgType = "";
    public string msgKey = "", msgInput = "";
    public object? msgParam;
    public List<EventReward>? rewards;
}

/// <summary>The badges of the character button.</summary>
public class CharMenuInfo
{
    public int newCharCount;
    public PotionInfo? potionInfo;
}

/// <summary>The potion shown on the character button.</summary>
public class PotionInfo : ItemStateData;

/// <summary>Today's attendance reward.</summary>
public class LoginAttendData
{
    public string gachaCode = "";
    public long rwdInterval;
    public int rwdCount;
    public EventReward? reward;
}
