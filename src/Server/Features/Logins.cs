using System.Security.Cryptography;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The gateway, the logins and what keeps a login alive.</summary>
static class Logins
{
    /// <summary>The name of whoever played last and has a character.</summary>
    public const string LastPlayer = "last player";

    const int KeyBytes = 32;

    public static ToC_zunoendpoint zunoendpoint(Visitor visitor, ToS_zunoendpoint request) => new()
    {
        serverState = 1,
        serverUrl = visitor.ServerAddress + HttpApplication.GamePath,
        dataLoaderUrl = visitor.ServerAddress + HttpApplication.ContentPath,
        infoFilePath = "info.json",
    };

    public static ToC_guestlogin guestlogin(Visitor visitor, ToS_guestlogin request) =>
        Welcome(visitor.Find(GuestKey(request.mid)) ?? Register(visitor), request, new ToC_guestlogin());

    public static ToC_login login(Visitor visitor, ToS_login request)
    {
        Refusal.Unless(request.snsId != "" && request.userType > 0, "no social account");
        var socialKey = SocialKey(request.userType, request.snsId);
        var player = request.guestInfo is { trType: 0 } device ? Bind(visitor, device, socialKey) : visitor.Find(socialKey);
        if (player == null)
            visitor.Bind(socialKey, player = Register(visitor));

        var reply = Welcome(player, request, new ToC_login());
        (player.Account.UserType, player.Account.SnsId, player.Account.Name) = (request.userType, request.snsId, request.snsUserName);
        if (visitor.Claim("linked " + socialKey, player) && visitor.Claim($"linked player {player.Id}", player))
            RewardLink(player);
        reply.snsRegReward = player.Get<UnreadGifts>().ForLink is { } gift ? new() { rewardType = gift.Type, rewardCode = gift.Code, rewardCount = gift.Count } : null;
        return reply;
    }

    /// <summary>Tells of the game that a social account has already, unless it is this one.</summary>
    public static ToC_snsusercheck snsusercheck(Player player, ToS_snsusercheck request) =>
        player.Find(SocialKey(request.userType, request.snsId)) is { Account.PrologueDone: true } other && other.Id != player.Id
            ? new() { existFlag = 1, userId = other.Id, maxEpisode = other.Episode(other.Progress.Highest), maxStage = other.Progress.Highest }
            : new();

    public static ToC_heartbeat heartbeat(Player player, ToS_heartbeat request) => new();

    static string SocialKey(int userType, string snsId) => $"social {userType} {snsId}";

    static string GuestKey(string mid) => "guest " + mid;

    static Player Register(Visitor visitor)
    {
        var player = visitor.Create();
        player.Begin();
        player.Account.Mid = RandomText();
        visitor.Claim(GuestKey(player.Account.Mid), player);
        return player;
    }

    /// <summary>Gives the device's game to the social account; only its owner may. The one that the account had ends.</summary>
    static Player Bind(Visitor visitor, GuestInfo device, string socialKey)
    {
        var player = visitor.Open(device.userId);
        var before = visitor.Find(socialKey);
        // Whoever asks again after a lost reply still signs with the key of the session before.
        if (before == player)
            return player;
        Refusal.Unless(visitor.IsSignedBy(player), "", Refusal.LoggedOut);
        if (before is { Account.PrologueDone: true } && device.endedId is { } agreed && agreed != before.Id)
            throw new Refusal(Refusal.General, "the account has another game by now", "ERROR_SOCIAL_LOGIN_RETRY");
        visitor.Bind(socialKey, player);
        // Whatever comes to it on another device would be lost.
        before?.Account.AccessToken = RandomText();
        return player;
    }

    /// <summary>Opens a new session, which ends the one before, and tells the player of it.</summary>
    static T Welcome<T>(Player player, LoginRequest request, T reply) where T : LoginReply
    {
        var account = player.Account;
        (account.OsType, account.Region, account.Language) = (request.osType, request.region, request.language);
        (account.PushToken, account.WantsPush) = (request.token, request.isSub);
        if (account.PrologueDone)
            player.Take(LastPlayer);
        player.CatchUp();
        reply.skillReward = player.WelcomeGift();
        if (player.Realm.EveryoneIsRich)
            player.Enrich();
        (reply.userId, reply.gameId, reply.mid, reply.token) = (player.Id, account.GameId, account.Mid, request.token);
        reply.accessToken = account.AccessToken = RandomText();
        reply.hmacKey = account.HmacKey = RandomText();
        reply.prologFlag = account.PrologueDone ? 1 : 0;
        reply.tutorialFirst = account.TutorialStep;
        reply.utcTimeStamp = player.Now;
        return reply;
    }

    static void RewardLink(Player player)
    {
        var reward = player.Give("RUBY", "RUBY", player.Settings.Value("facebookloginrwd"));
        player.Get<UnreadGifts>().ForLink = new() { Type = reward.rewardType, Code = reward.rewardCode, Count = reward.rewardCount };
    }

    static string RandomText() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(KeyBytes));
}
