using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Logs in to the game server. With the reply, and never before, the player on this device becomes that of the account.</summary>
static class GameLogin
{
    static UserData User => GlobalDataManager.UserData;

    /// <param name="key">That of a guest who played before; empty for a new one.</param>
    public static void RequestGuestLogin(string key, Action done, Action failed)
    {
        Request<ToC_guestlogin>(new ToS_guestlogin { mid = key }, reply =>
        {
            User.userSnsID = "";
            // A server may tell the key only once: then the one that was sent still counts.
            if (!Remember((UIManager.guestPrefsKey, string.IsNullOrEmpty(reply.mid) ? key : reply.mid)))
                return;
            TakeRewards(reply.skillReward);
            done();
        }, failed);
    }

    /// <param name="device">The game of this device, and what becomes of it; null for a plain login.</param>
    /// <param name="isChosen">The player chose the account with the buttons of the title.</param>
    public static void RequestSNSLogin(SocialKind kind, SocialAccount account, GuestInfo? device, bool isChosen, Action done, Action failed)
    {
        var request = new ToS_login
        {
            snsId = account.Id, snsUserName = SocialNames.ChangeAsterisk(account.Name), snsAccessToken = account.Token, userType = (int)kind.Login,
            guestInfo = device, forcedTag = isChosen ? 1 : 0,
        };
        Request<ToC_login>(request, reply =>
        {
            User.userSnsID = account.Id;
            if (!Remember((kind.IdKey, account.Id), (kind.TokenKey, account.Token)))
                return;
            TakeRewards(reply.snsRegReward, reply.skillReward);
            done();
        }, failed);
    }

    static void Request<T>(LoginRequest request, Action<T> done, Action failed) where T : LoginReply
    {
        (request.osType, request.region) = (PopupTitle.getOsCode, World.Current.Services.Country ?? "");
        (request.language, request.isSub) = (Localizer.instance.getCurrentLocale().ToString(), PushChoice.Wants(PushChoice.Events));
        NetworkManager.instance.sendPacket<T>(request, reply =>
        {
            Take(reply);
            done(reply);
        }, failed);
    }

    static void Take(LoginReply reply)
    {
        if (reply.userId != User.userID)
            GlobalDataManager.ForgetPlayer();
        (User.userID, User.mid, User.gameId, User.accessToken) = (reply.userId, reply.mid, reply.gameId, reply.accessToken);
        NetworkManager.instance.BeginSession(reply.hmacKey, reply.utcTimeStamp);
        GlobalDataManager.prologFlag = reply.prologFlag;
        GuidedTour.Resume(reply.tutorialFirst);
    }

    /// <returns>False when the disk is full. Nobody plays whom the next start wouldn't know.</returns>
    static bool Remember(params (string Name, string Value)[] account)
    {
        try
        {
            AccountValues.Remember(account);
            return true;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Message.TellText(StringHelper.GetStringCantSave(), World.Current.RequestQuit);
            return false;
        }
    }

    /// <summary>The lobby shows them. Another login before that tells of the same ones.</summary>
    static void TakeRewards(params object?[] rewards)
    {
        var waiting = UIManager.instance.list_Alarm;
        foreach (var reward in rewards.OfType<object>())
        {
            waiting.RemoveAll(other => other.GetType() == reward.GetType());
            waiting.Add(reward);
        }
    }
}
