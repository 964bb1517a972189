using System.Data.Common;
using Zuno.Desktop;
using Zuno.Engine;
using Zuno.Game;
using Zuno.Server;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

if (PackedFolder.Holds())
    return 1;

Log.Received += Print;
if (options.Script != null && !File.Exists(options.Script))
{
    Console.Error.WriteLine($"There is no script '{options.Script}'");
    return 2;
}

if (!options.Hidden && OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
    && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")))
{
    Console.Error.WriteLine("There is no display to open a window on.");
    return 1;
}

FreedMemory.GiveBack();
var resources = new BuiltinResources(BuiltinResources.FindFolder());
if (!options.Hidden && !OnlyCopy.Claim(options.Data))
{
    GameClient.TellThatItRuns(new World(new WindowServices(options.Data, resources)));
    return 1;
}

// How far the server's date is ahead.
var ahead = TimeSpan.FromDays(options.DaysAhead);
// The window opens meanwhile.
var server = Task.Run(() => options.Gateway == null ? StartServer() : null);
var outcome = options.Hidden
    ? HiddenRun.Play(options, resources, Gateway, Connect)
    : WindowRun.Play(options, resources, Gateway, Connect);
server.Result?.Dispose();
OnlyCopy.Leave();
if (options.HasPassingData)
    Directory.Delete(options.Data, recursive: true);
return outcome;

string Gateway() => options.Gateway ?? server.Result?.GatewayUrl ?? "";

// Without a place for the player's files there is none; the title tells the player.
LocalServer? StartServer()
{
    try
    {
        var server = new LocalServer(Path.Combine(options.Data, "server"), ContentFolder.Find(),
            () => (DateTimeOffset.UtcNow + ahead).ToUnixTimeSeconds())
        {
            EveryoneIsRich = options.Rich,
        };
        server.Mistake += static mistake => Console.Error.WriteLine($"The server failed: {mistake}");
        server.Refused += static (operation, reason) => Console.Error.WriteLine($"The server refused {operation}: {reason}");
        foreach (var name in options.Events)
            server.OpenEvent(name);
        return server;
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException or DbException)
    {
        Console.Error.WriteLine(error.Message);
        return null;
    }
    catch (ArgumentException unknownEvent)
    {
        Console.Error.WriteLine(unknownEvent.Message);
        Environment.Exit(2);
        throw;
    }
}

// Lets the title find a lost game again, and scripts open any stage and event.
void Connect(World world)
{
    var home = world.State<HomeServer>();
    home.LastPlayer = () => server.Result?.LastPlayer;
    home.ForgetLastPlayer = () => server.Result?.ForgetLastPlayer();
    ZNBuildHelper.buildType = options.Build;
    ZNBuildHelper.isOtherServer = options.Gateway != null;
    var trial = world.State<StageTrial>();
    trial.ContentFolder = ContentFolder.Downloads;
    trial.OpenPlay = (user, mode, episode, record) => server.Result?.OpenPlay(user, Enum.Parse<PlayMode>(mode), episode, record);
    var onServer = world.State<ServerTrial>();
    onServer.OpenEvent = name => server.Result?.OpenEvent(name);
    onServer.Break = (fault, operation) => server.Result?.Faults.Always(Enum.Parse<Fault>(fault), operation);
    onServer.LetPass += time => ahead += time;
    onServer.MakeRich = () => server.Result?.EveryoneIsRich = true;
}

void Print(LogLevel level, string text, string stack)
{
    if (level != LogLevel.Info)
        Console.Error.WriteLine($"{level}: {text}\n{stack}".TrimEnd());
    else if (options.Build != "REAL")
        Console.WriteLine(text);
}
