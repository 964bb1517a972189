using Zuno.ContentBuilder;
using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A player's device, and a server that offers the content of the game to it: all databases and two small bundles.</summary>
public sealed class ContentDevice : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zuno").FullName;
    readonly LocalServer server;
    readonly string? scene;
    readonly string? gateway;

    /// <param name="scene">The first scene; null leaves the world empty.</param>
    /// <param name="gateway">Takes the place of the server's own.</param>
    public ContentDevice(string? scene = null, string? gateway = null)
    {
        (this.scene, this.gateway) = (scene, gateway);
        var build = new ContentBuild(RepositoryRoot(), Path.Combine(folder, "build"));
        WriteBundle(build, "words", "Greeting.txt", "hello");
        WriteBundle(build, "sound/common/words", "Bye.txt", "bye");
        DataContent.Build(build);
        EpisodeContent.Build(build);
        StageFactContent.Build(build);
        BundleContent.Build(build);
        FileList.Write(build);
        Assert.Equal(0, build.Report());
        Served = build.Served;
        server = new LocalServer(Path.Combine(folder, "server"), build.Output);
        Host = Start();
    }

    /// <summary>The files of the content host.</summary>
    public string Served { get; }

    public string ContentUrl => server.Address + "content/";

    public HeadlessHost Host { get; private set; }

    /// <summary>Ends the game and starts it again with the same files.</summary>
    public void Restart()
    {
        Host.Step();
        Host.Dispose();
        Host = Start();
    }

    /// <summary>The same with nothing left of the player's files, as after a new installation.</summary>
    public void Reinstall()
    {
        Host.Dispose();
        Directory.Delete(DeviceFolder, recursive: true);
        Host = Start();
    }

    /// <summary>Runs the download to its end.</summary>
    public DataLoader Download()
    {
        var loader = new DataLoader();
        var run = Host.World.Routines.Start(loader.Init());
        Host.Until(() => !run.Running, seconds: 400);
        return loader;
    }

    public void Dispose()
    {
        Host.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string DeviceFolder => Path.Combine(folder, "device");

    HeadlessHost Start()
    {
        var host = new HeadlessHost(DeviceFolder);
        GameClient.Start(host.World, gateway ?? server.GatewayUrl, scene);
        ZNBuildHelper.dataLoaderUrl = ContentUrl;
        ZNBuildHelper.infoFilePath = "info.json";
        (host.World.State<HomeServer>().LastPlayer, host.World.State<HomeServer>().ForgetLastPlayer) = (() => server.LastPlayer, server.ForgetLastPlayer);
        return host;
    }

    static void WriteBundle(ContentBuild build, string bundle, string file, string text)
    {
        var path = build.PlaceOf($"bundles/{bundle}/{file}");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    static string RepositoryRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zuno.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
