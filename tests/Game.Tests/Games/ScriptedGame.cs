using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>The game with all its tables, logged in to a server that answers as the test says.</summary>
public abstract class ScriptedGame : IDisposable
{
    readonly OpenGame game = new();

    protected ScriptedGame()
    {
        ZNBuildHelper.serverUrl = Server.Address;
        GlobalDataManager.UserData.userID = 7;
        World.Services.Preferences.SetInt(StoryCut.ShownKey, 1);
    }

    private protected ScriptedServer Server { get; } = new();

    protected HeadlessHost Host => game.Host;

    protected World World => game.World;

    public void Dispose()
    {
        Server.Dispose();
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}
