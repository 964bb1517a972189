using System.Collections.Concurrent;
using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A new player's device, and the game's own server with all that it offers. Both read the same clock.</summary>
public sealed class Journey : IDisposable
{
    readonly ConcurrentDictionary<string, string> changes = [];

    readonly Random random;

    readonly bool ownsFolder;

    /// <param name="seed">Makes all draws repeatable.</param>
    /// <param name="folder">Where the player's files lie, and stay. Without one they go with the journey.</param>
    public Journey(int seed = 1, string? folder = null)
    {
        random = new(seed);
        ownsFolder = folder == null;
        Folder = folder ?? Directory.CreateTempSubdirectory("zuno").FullName;
        Host = new(Folder);
        Server = Start();
    }

    /// <summary>The player's files, in the places where the program keeps them.</summary>
    public string Folder { get; }

    public LocalServer Server { get; private set; }

    /// <summary>What the game's log warns of.</summary>
    public List<string> Warnings { get; } = [];

    /// <summary>Exceptions in the server's own code, and requests that it carried out twice.</summary>
    public ConcurrentQueue<Exception> Mistakes { get; } = [];

    public HeadlessHost Host { get; private set; }

    /// <summary>The player has paid real money for something that hasn't arrived.</summary>
    public bool OwesGoods => Path.Combine(Folder, "store.json") is var paid && File.Exists(paid) && !File.ReadAllText(paid).StartsWith("[]");

    /// <summary>Where the player is, for a test that fails.</summary>
    public string Situation
    {
        get
        {
            var popups = PopupManager.instance;
            return $"""
                scene {SceneManager.instance.GetRunningSceneName()}, popups [{string.Join(", ", popups.openPopups.Select(static popup => popup.Name))}], loading {popups.loading != null}, message "{popups.FindOpenPopup<PopupSystem>()?.Object.GetBelow<ZNLabel>()?.Printed}",
                guards {popups.guardCount} and {popups.frontGuardCount}, back key locks {popups.disableEscapeKey}, requests {NetworkManager.instance.sendPacketCount}, stage {GameManager.instance?.stage?.gameState}, time scale {Host.World.Time.Scale},
                tour "{GlobalDataManager.tutorialPlayKey}" pointing at {Host.World.FindActive<TourHand>()?.Target?.Object},
                can be pressed: {string.Join(", ", Host.Pressable().Select(static area => area.Object.Name))}
                """;
        }
    }

    /// <summary>Ends the game with its server, and starts both again.</summary>
    public void Restart()
    {
        Host.Dispose();
        Server.Dispose();
        Host = new(Folder, Host.UtcNow);
        Server = Start();
    }

    public void Dispose()
    {
        Host.Dispose();
        Server.Dispose();
        if (ownsFolder)
            Directory.Delete(Folder, recursive: true);
    }

    LocalServer Start()
    {
        Log.Received += (level, text, _) =>
        {
            if (level == LogLevel.Warning)
                Warnings.Add(text);
        };
        Host.World.LooksRandom = new(random.Next());
        var server = new LocalServer(Path.Combine(Folder, "server"), Path.Combine(BuiltinResources.FindFolder(), ".."), () => Host.UtcNow.ToUnixTimeSeconds(), random.Next());
        server.Mistake += Mistakes.Enqueue;
        server.Changed += (operation, request) =>
        {
            if (!changes.TryAdd(request, operation))
                Mistakes.Enqueue(new InvalidOperationException($"{operation} was carried out twice for one request"));
        };
        GameClient.Start(Host.World, server.GatewayUrl);
        return server;
    }
}
