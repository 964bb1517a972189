using Microsoft.Xna.Framework.Graphics;
using Zuno.Engine;
using Zuno.Game;

namespace Zuno.Desktop;

/// <summary>Plays in a window.</summary>
static class WindowRun
{
    const string Title = "MORRELUX ZUNO";
    const string Icon = "atlas/app/app_icon.webp";
    const string Sides = "atlas/app/window_side.webp";

    public static int Play(Options options, BuiltinResources resources, Func<string> gateway, Action<World> prepare)
    {
        var world = new World(new WindowServices(options.Data, resources));
        using var window = new WindowHost(world, Title) { Icon = resources.Read(Icon), Sides = resources.Read(Sides) };
        prepare(world);
        GameClient.Start(world, gateway(), options.Scene);
        ScriptedPlayer? player = null;
        if (options.Steps is { } steps)
        {
            player = ScriptedPlayer.Start(world, steps, name => window.SavePicture(PictureFile(options, name)));
            player.Ended += () =>
            {
                // A stage that was opened is left to the player.
                if (options.Stage == null || player.Failure != null)
                    world.RequestQuit();
            };
        }
        try
        {
            window.Run();
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            GameClient.TellThatNothingDraws(world);
            return 1;
        }
        return player == null ? 0 : Report(player);
    }

    public static string PictureFile(Options options, string name)
    {
        Directory.CreateDirectory(options.Pictures);
        return Path.Combine(options.Pictures, name + ".png");
    }

    public static int Report(ScriptedPlayer player)
    {
        if (player is { Done: true, Failure: null })
            return 0;
        Console.Error.WriteLine(player.Failure ?? "The game ended before its script");
        return 1;
    }
}
