using System.Security.Cryptography;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The gateway, the logins and what keeps a login alive.</summary>
static class Logins
{
    const int KeyBytes = 32;

    public static ToC_zunoendpoint zunoendpoint(Visitor visitor, ToS_zunoendpoint request) => new()
    {
        serverState = 1,
        serverUrl = visitor.ServerAddress + HttpApplication.GamePath,
        dataLoaderUrl = visitor.ServerAddress + HttpApplication.ContentPath,
        infoFilePath = "info.json",
    };

    public static ToC_guestlogin guestlogin(Visitor visitor, ToS_guestlogin request)
    {
        var player = visitor.Find(GuestKey(request.mid)) ?? Register(visitor);
        var gift = Welcome(player, request.osType, request.region, request.language, request.token, request.isSub);
        return new ToC_guestlogin
        {
            userId = player.Id,
            accessToken = player.Account.AccessToken,
            hmacKey = player.Account.HmacKey,
            mid = player.Account.Mid,
            prologFlag = player.Account.PrologueDone ? 1 : 0,
            tutorialFirst = player.Account.TutorialStep,
            gameId = player.Account.GameId,
            token = request.token,
            skillReward = gift,
            utcTimeStamp = player.Now,
        };
    }

    public static ToC_login login(Visitor visitor, ToS_login request)
    {
        Refusal.Unless(request.snsId != "" && request.userType > 0, "no social account");
        var socialKey = SocialKey(request.userType, request.snsId);
        var player = request.guestInfo is { trType: 0 } device ? Bind(visitor, device, socialKey) : visitor.Find(socialKey);
        if (player == null)
            visitor.Bind(socialKey, player = Register(visitor));

        var gift = Welcome(player, request.osType, request.region, request.language, request.token, request.isSub);
        player.Account.UserType = request.userType;
        player.Account.SnsId = request.snsId;
        player.Account.Name = request.snsUserName;
        return new ToC_login
        {
            userId = player.Id,
            accessToken = player.Account.AccessToken,
            hmacKey = player.Account.HmacKey,
            mid = player.Account.Mid,
            prologFlag = player.Account.PrologueDone ? 1 : 0,
            tutorialFirst = player.Account.TutorialStep,
            gameId = player.Account.GameId,
            token = request.token,
            snsRegReward = visitor.Claim("linked " + socialKey, player) && visitor.Claim($"linked player {player.Id}", player) ? RewardLink(player) : null,
            skillReward = gift,
            utcTimeStamp = player.Now,
        };
    }

    /// <summary>Tells of the game that a social account has already, unless it is this one.</summary>
    public static ToC_snsusercheck snsusercheck(Player player, ToS_snsusercheck request) =>
        player.Find(SocialKey(request.userType, request.snsId)) is { Account.PrologueDone: true } other && other.Id != player.Id
            ? new() { existFlag = 1, maxEpisode = other.Episode(other.Progress.Highest), maxStage = other.Progress.Highest }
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

    /// <summary>Gives the device's account to the social account; only its owner may.</summary>
    static Player Bind(Visitor visitor, GuestInfo device, string socialKey)
    {
        var player = visitor.Open(device.userId);
        // Whoever asks again after a lost reply still signs with the key of the session before.
        var isBound = visitor.Find(socialKey)?.Id == player.Id;
        Refusal.Unless(isBound || visitor.IsSignedBy(player), "", Refusal.LoggedOut);
        visitor.Bind(socialKey, player);
        return player;
    }

    /// <summary>Opens a new session, which ends the one before.</summary>
    /// <returns>What a friend has brought.</returns>
    static SkillReward? Welcome(Player player, int osType, string region, string language, string pushToken, bool wantsPush)
    {
        var account = player.Account;
        account.AccessToken = RandomText();
        account.HmacKey = RandomText();
        (account.OsType, account.Region, account.Language) = (osType, region, language);
        (account.PushToken, account.WantsPush) = (pushToken, wantsPush);
        var gift = player.WelcomeGift();
        if (player.Realm.EveryoneIsRich)
            player.Enrich();
        return gift;
    }

    static SnsRegReward RewardLink(Player player)
    {
        var reward = player.Give("RUBY", "RUBY", player.Settings.Value("facebookloginrwd"));
        return new() { rewardType = reward.rewardType, rewardCode = reward.rewardCode, rewardCount = reward.rewardCount };
    }

    static string RandomText() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(KeyBytes));
}
