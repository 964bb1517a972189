using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A kind of account that a player can log in with: its service, where this device remembers it, and the question before the login.</summary>
public sealed record SocialKind(LOGINTYPE Login, string Name, string IdKey, string TokenKey, string Question)
{
    /// <summary>In the order in which a remembered one counts.</summary>
    public static readonly IReadOnlyList<SocialKind> All =
    [
        new(LOGINTYPE.WEXA, "Wexa", UIManager.snsWexaIDPrefsKey, UIManager.snsWexaTokenKey, "POP_WEXALOGIN_ING"),
        new(LOGINTYPE.FACEBOOK, "Facebook", UIManager.snsFacebookIDPrefsKey, UIManager.snsFacebookTokenKey, "POP_FACEBOOKLOGIN_ING"),
        new(LOGINTYPE.GPGS, "Google", UIManager.snsGoogleIDPrefsKey, UIManager.snsGoogleTokenKey, "POP_GOOGLELOGIN_ING"),
        new(LOGINTYPE.APPLE_SIGNIN, "Apple", UIManager.snsAppleSignInIdPrefsKey, UIManager.snsAppleSignInTokenPrefsKey, "POP_APPLELOGIN_ING"),
    ];

    /// <summary>Null for a guest.</summary>
    public static SocialKind? Of(LOGINTYPE login) => All.FirstOrDefault(kind => kind.Login == login);

    /// <summary>Only these two tell who the player's friends are.</summary>
    public bool KnowsFriends => Login is LOGINTYPE.WEXA or LOGINTYPE.FACEBOOK;

    public ISocialService Service => World.Current.State<Services>().Of(this);

    /// <summary>Lets another service vouch for accounts of this kind.</summary>
    public void Use(ISocialService service) => World.Current.State<Services>().Set(this, service);

    sealed class Services
    {
        readonly Dictionary<LOGINTYPE, ISocialService> joined = [];

        public ISocialService Of(SocialKind kind) => joined.TryGetValue(kind.Login, out var service) ? service : joined[kind.Login] = new HouseService(kind);

        public void Set(SocialKind kind, ISocialService service) => joined[kind.Login] = service;
    }
}
