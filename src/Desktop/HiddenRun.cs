using Zuno.Engine;
using Zuno.Game;

namespace Zuno.Desktop;

/// <summary>Plays a script without a window, as fast as the machine can, and takes its pictures.</summary>
static class HiddenRun
{
    public static int Play(Options options, BuiltinResources resources, Func<string> gateway, Action<World> prepare)
    {
        using var host = new HeadlessHost(options.Data, DateTimeOffset.UtcNow, resources) { StopsAtErrors = false };
        using var camera = new PictureCamera();
        using var recording = options.Sound == null ? null : new SoundRecording(options.Sound);
        host.World.Services.Sound.Recording = recording;
        prepare(host.World);
        GameClient.Start(host.World, gateway(), options.Scene);
        if (options.Empty)
            PlainTables.Load(ContentFolder.Downloads);
        string? picture = null;
        var player = ScriptedPlayer.Start(host.World, options.Steps ?? [], name => picture = name);
        while (!player.Done && !host.World.Quitting)
        {
            host.Step();
            if (picture == null)
                continue;
            camera.Take(host.World, WindowRun.PictureFile(options, picture));
            picture = null;
        }
        return WindowRun.Report(player);
    }
}
