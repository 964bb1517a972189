using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Moves the game to a social account, from any screen. When that account has a game already, the player chooses which one goes on.
/// Until the server has agreed nothing changes on this device; then the title logs in anew.</summary>
public static class AccountLink
{
    /// <summary>What becomes of the game of this device: the account takes it over, or keeps its own.</summary>
    const int TakeOver = 0, KeepOwn = 1;

    static UserData User => GlobalDataManager.UserData;

    public static void Begin(LOGINTYPE login)
    {
        var before = UIManager.instance.loginType;
        if (login != before && SocialKind.Of(login) is { } kind)
            Message.Ask(() => kind.Service.SignIn("", account => RequestSnsUserCheck(kind, account), cancelled: static () => { }, failed: static () => Message.Tell("ERROR_SOCIAL_LOGIN_FAIL")),
                QuestionFor(before, login));
    }

    static string QuestionFor(LOGINTYPE from, LOGINTYPE to) => (from, to) switch
    {
        (LOGINTYPE.APPLE_SIGNIN, LOGINTYPE.GPGS) => "POP_APPLE_TO_GOOGLE",
        (_, LOGINTYPE.GPGS) => "POP_GUEST_TO_GOOGLE",
        _ => $"POP_{NameOf(from)}_TO_{NameOf(to)}",
    };

    static string NameOf(LOGINTYPE login) => SocialKind.Of(login)?.Name.ToUpperInvariant() ?? "GUEST";

    static void RequestSnsUserCheck(SocialKind kind, SocialAccount account) =>
        Asking.AskInScene<ToC_snsusercheck>(new ToS_snsusercheck { snsId = account.Id, userType = (int)kind.Login }, reply =>
        {
            if (reply.existFlag != 1)
            {
                RequestLogin(kind, account, TakeOver);
                return;
            }
            // The game of a linked account can still be found there.
            var left = UIManager.instance.loginType == LOGINTYPE.GUEST ? User.userID : 0;
            PopupManager.instance.Open<PopupUserAccount>().Init(reply.maxEpisode, reply.maxStage,
                chosen: isBefore => RequestLogin(kind, account, isBefore ? KeepOwn : TakeOver, ended: isBefore ? left : reply.userId));
        });

    /// <param name="ended">The player of the game that ends with this; 0 for none.</param>
    static void RequestLogin(SocialKind kind, SocialAccount account, int transfer, int ended = 0)
    {
        var device = new GuestInfo { userId = User.userID, trType = transfer, endedId = ended };
        GameLogin.RequestSNSLogin(kind, account, device, isChosen: false, () =>
        {
            TeamSlots.Forget(ended);
            Purchaser.instance.HandOver(ended);
            GlobalDataManager.ClearUserData();
            SceneManager.instance.ChangeScene("Title");
        }, failed: static () => { });
    }
}
