using System.Diagnostics;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Server;

namespace Zuno.Bench;

/// <summary>The busiest screens of a player who has everything, while many events run: what a frame of each takes, and the way to each event. Needs a display.</summary>
static class ScreensBench
{
    public static readonly string[] Events =
    [
        "EV_WAVE", "EV_WAVE2", "EV_WAVEDECO", "EV_CHURROS", "EV_FIZZOGUN1", "EV_MINIGAME", "EV_SEASON", "EV_AZIT", "EV_CHEERUP", "EV_TEAMBATTLE", "EV_AMETHYST", "EV_STAMP",
    ];

    static readonly (string Name, string[] Steps)[] screens =
    [
        ("lobby", ["guest", "lobby", "wait 3"]),
        ("gacha", ["press BTN_Gacha", "until BTN_Premium", "wait 2"]),
        ("season's map", ["close", "scene Season", "until OBJ_SeasonStage1", "wait 2", "close", "wait 1"]),
        ("snake", ["lobby", "open PopupMiniGameSnakeEvent", "wait 1", "press BTN_Start", "wait 0.7", "press BTN_Close", "until OBJ_Snakes", "wait 1.5"]),
    ];

    /// <param name="content">What the content build made.</param>
    public static void Run(string content)
    {
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        using var host = new HeadlessHost(Path.Combine(data, "device"));
        using (var server = new LocalServer(Path.Combine(data, "server"), content, () => host.UtcNow.ToUnixTimeSeconds(), seed: 1) { EveryoneIsRich = true })
        {
            foreach (var name in Events)
                server.OpenEvent(name);
            GameClient.Start(host.World, server.GatewayUrl, scene: null);
            using (var meter = new FrameMeter())
                foreach (var (name, steps) in screens)
                {
                    Play(host, steps);
                    if (name == "snake")
                        host.World.Routines.Start(SnakeTrial.Play(60));
                    Measure(meter, host.World, name);
                }
            VisitEvents(host);
        }
        Directory.Delete(data, recursive: true);
    }

    static void Play(HeadlessHost host, string[] steps)
    {
        var player = ScriptedPlayer.Start(host.World, steps, static _ => { });
        host.Until(() => player.Done, seconds: 300);
        if (player.Failure != null)
            throw new InvalidOperationException(player.Failure);
    }

    static void Measure(FrameMeter meter, World world, string name)
    {
        var (milliseconds, timesPlain, bytes) = meter.Measure(() => meter.Draw(world));
        var (quads, calls) = (meter.Canvas.Quads.Count, meter.Canvas.DrawCalls);
        Console.WriteLine($"# {name}: {quads} quads, {milliseconds:0.00} ms");
        Figures.AtMost($"{name} against a plain loop", timesPlain, 1.5);
        Figures.AtMost($"{name}, bytes allocated in a frame", bytes, 0);
        Figures.AtMost($"{name}, draw calls", calls, 20);
    }

    /// <summary>Goes from the lobby to each event and back, as its button does. Pictures are read meanwhile, beside the game.</summary>
    static void VisitEvents(HeadlessHost host)
    {
        Play(host, ["lobby", "wait 1"]);
        var longest = 0d;
        foreach (var row in GameEvents.Current.All.Where(static row => row is { Enter: not null, IsRunning: true }).ToList())
        {
            var watch = Stopwatch.StartNew();
            var start = host.World.Time.RealNow;
            var isOpen = false;
            row.Enter!(new(Opened: () => isOpen = true));
            host.Until(() => (isOpen || PopupManager.instance.openPopups.Count > 0 || SceneManager.instance.GetRunningSceneName() != "Episode") && PopupManager.instance.loading == null);
            PopupManager.instance.closeAllPopup();
            if (SceneManager.instance.GetRunningSceneName() != "Episode")
                SceneManager.instance.ChangeScene("Episode");
            host.Until(static () => SceneManager.instance is { b_SceneLoading: false } scenes && scenes.GetRunningSceneName() == "Episode" && PopupManager.instance.loading == null);
            // Whichever is longer: the work, or what the game waits for by itself.
            var seconds = Math.Max(watch.Elapsed.TotalSeconds, host.World.Time.RealNow - start);
            Console.WriteLine($"# to {row.Key} and back: {seconds:0.00} s");
            longest = Math.Max(longest, seconds);
            Play(host, ["lobby"]);
        }
        Figures.AtMost("from the lobby to an event and back, the longest, in seconds", longest, 0.5);
    }
}
