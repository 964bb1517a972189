using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Tests of a <see cref="PlayedGame"/>. Each has one of its own, before its first scene unless it asks for the lobby.</summary>
public abstract class PlayedTests(PlayedGame game) : IDisposable
{
    protected PlayedTests() : this(new())
    {
    }

    protected readonly PlayedGame game = game;

    protected HeadlessHost Host => game.Host;

    protected static UserData User => GlobalDataManager.UserData;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}
