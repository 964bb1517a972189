namespace Zuno.Protocol;

/// <summary>What the client reports about an error of its own.</summary>
public class ToS_ErrorLog
{
    public string subject = "";
    /// <summary>UTC, in the round-trip form.</summary>
    public string time = "";
    public string clientVersion = "", OSVersion = "", deveiceName = "", contryCode = "", currentScenename = "";
    public string buildType = "", customMsg = "", userId = "";
    public int serverErrorCode = -1;
    public int loginType = 5;
    public int maxStage = -1, curStage = -1, maxEpisode = 1, curEpisode = -1;
    public string charcode = "", lastRequest = "", lastResponse = "", udid = "";
}
