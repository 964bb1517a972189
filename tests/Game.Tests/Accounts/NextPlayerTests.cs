using System.Reflection;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Several people play on one device, one after the other.</summary>
public sealed class NextPlayerTests : PlayedTests
{
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>What a run of the game knows whoever plays. All other state must begin anew with the next player: see <see cref="GlobalDataManager.ForgetPlayer"/>.</summary>
    static readonly string[] ofTheDevice =
    [
        // Content
        "AnimatorLibrary", "AssetBundleData", "EffectLibrary", "FigureLibrary", "MasterData", "ResourceManager",
        // Services of the device
        "Analytics", "DelayCall", "HeartBeat", "Localizer", "LoggedErrors", "Logger", "NetworkManager", "Purchaser", "SoundManager", "ZNBuildHelper",
        // The scene, which ends with the login, and the rows of the events
        "EffectSurroundings", "EpisodeManager+Place", "GameEvents", "GameManager+Running", "MessageQueue", "PopupManager", "SceneManager", "TopBarAbove+Stack",
    ];

    [Fact]
    public void NothingOfTheLastPlayerIsLeftAndWhoComesBackFindsAllAgain()
    {
        game.EnterLobby();
        game.Win(stages: 1);
        game.EnterLobby();
        TeamSlots.Set(2, "C_QD01_001");
        var (first, stage, playing) = (User.mid, User.userMaxStage, TeamSlots.Playing);
        AskForAll();
        Assert.All(Preferences().Except(["Language", "SavedLocale", StoryCut.ShownKey]), static key => Assert.EndsWith($"_{User.userID}", key));
        var before = States();

        game.LogIn("");
        var left = States().Intersect(before).Select(NameOf).Except(ofTheDevice).Order().ToArray();
        Assert.True(left.Length == 0, string.Join(", ", left));
        Assert.Equal("", TeamSlots.Playing + TeamSlots.Get(2));
        game.EnterLobby();
        Assert.Equal(0, User.userMaxStage);

        game.LogIn(first);
        Assert.Equal((playing, "C_QD01_001"), (TeamSlots.Playing, TeamSlots.Get(2)));
        game.EnterLobby();
        Assert.Equal(stage, User.userMaxStage);
    }

    /// <summary>Both accounts have a game of their own, and neither ends.</summary>
    [Fact]
    public void WhoMovesToAnotherAccountFindsTheTeamOfTheFirstAgain()
    {
        Host.World.Scenes.Add("Title", static () => new SceneObject("Title"));
        LogIn(LOGINTYPE.FACEBOOK);
        NetworkManager.instance.sendPacket<ToC_prologend>(new ToS_prologend { charCode = "C_QY01_001" }, static _ => { });
        Host.Until(static () => NetworkManager.instance.sendPacketCount == 0);
        LogIn(LOGINTYPE.WEXA);
        TeamSlots.Set(2, "C_QD01_001");

        game.MoveToAnn(LOGINTYPE.FACEBOOK, kept: "BTN_Before");
        Host.Until(() => Host.World.Scenes.Active == "Title");
        Assert.Equal("", TeamSlots.Get(2));
        LogIn(LOGINTYPE.WEXA);
        Assert.Equal("C_QD01_001", TeamSlots.Get(2));
    }

    [Fact]
    public void AReplyForTheLastPlayerReachesNobody()
    {
        var (reached, failed) = (false, false);
        Host.World.Background.Delay = 20;
        NetworkManager.instance.sendPacket<ToC_heartbeat>(new ToS_heartbeat(), _ => reached = true, () => failed = true);
        Host.Step(2);
        Host.World.Background.Delay = 0;
        game.LogIn("");
        Host.Until(static () => NetworkManager.instance.sendPacketCount == 0);
        Assert.Equal((false, true, false), (reached, failed, Message.IsOpen));
    }

    void LogIn(LOGINTYPE login)
    {
        UIManager.instance.loginType = login;
        game.LogInAsAnn(login);
    }

    /// <summary>Their names. Those that aren't the device's carry the player's number: see <see cref="UserData.KeyOf"/>.</summary>
    static IEnumerable<string> Preferences() => Hidden<Dictionary<string, JsonElement>>(World.Current.Services.Preferences, "values").Keys;

    /// <summary>All states of the running world, and the managers.</summary>
    static HashSet<object> States()
    {
        var states = Hidden<Dictionary<Type, object>>(World.Current, "states");
        return [.. states.Values.Select(static state => state.GetType().Name.StartsWith("Registration") ? state.GetType().GetProperty("Instance")!.GetValue(state) : state).OfType<object>()];
    }

    static T Hidden<T>(object owner, string field) => (T)owner.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(owner)!;

    static string NameOf(object state) => state.GetType().FullName!.Replace("Zuno.Game.", "").Replace("Zuno.Engine.", "");

    /// <summary>Makes those that no screen has asked for yet.</summary>
    static void AskForAll()
    {
        foreach (var type in typeof(GameClient).Assembly.GetTypes().Where(static type => !type.IsGenericType))
            type.GetProperties(Declared).FirstOrDefault(found => found.PropertyType == type && found.Name is "Now" or "Current" or "instance")?.GetValue(null);
    }
}
