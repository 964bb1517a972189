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
        host.World.State<ServerTrial>().LetPass += host.LetPass;
        GameClient.Start(host.World, gateway(), options.Scene);
        if (options.Empty)
            PlainTables.Load(ContentFolder.Downloads);
        var asked = new List<string>();
        var player = ScriptedPlayer.Start(host.World, options.Steps!, asked.Add);
        while (!player.Done && !host.World.Quitting)
        {
            host.Step();
            foreach (var picture in asked)
                camera.Take(host.World, WindowRun.PictureFile(options, picture));
            asked.Clear();
        }
        return WindowRun.Report(player);
    }
}
