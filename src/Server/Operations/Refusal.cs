using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Ends a request with an error reply; nothing it did is kept. The code decides what the client does.</summary>
/// <param name="text">The key of what the player reads, where the code's own text doesn't fit.</param>
sealed class Refusal(int code, string details = "", string? text = null) : Exception(details)
{
    public const int LoggedOut = 20001;
    public const int NoHeartMail = 21014;
    public const int DrawFailed = 24021;
    public const int AlreadyGranted = 25009;
    public const int SnakeOver = 26001;
    public const int EventOver = 26004;
    public const int TooFewRubies = 26102;
    public const int SpinTooEarly = 26502;

    /// <summary>The server's own trouble, such as a full disk. The player may try again.</summary>
    public const int Trouble = 29004;

    /// <summary>Anything else that can't be done.</summary>
    public const int General = 30000;

    public ToC_Error Reply => new()
    {
        errCode = code,
        errMsg = text ?? "ERROR_" + (code == TooFewRubies ? General : code),
        errMsgEx = Message,
    };

    public static void Unless(bool allowed, string details, int code = General)
    {
        if (!allowed)
            throw new Refusal(code, details);
    }
}
