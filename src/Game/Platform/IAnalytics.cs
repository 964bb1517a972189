using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Hears how the game is used. A service joins it in <see cref="Analytics.Service"/>; it never gets to know a key or a token.</summary>
public interface IAnalytics
{
    /// <summary>A player has come from the title to the lobby.</summary>
    /// <param name="country">Such as "JP"; empty while it isn't known.</param>
    void LoggedIn(LOGINTYPE login, string country);

    /// <summary>The player's values have changed. Nothing tells it yet.</summary>
    void ProfileChanged() { }
}

/// <summary>Tells the service what happens; without one it stays in the log of this device.</summary>
public sealed class Analytics
{
    public IAnalytics Service { get; set; } = new LocalLog();

    /// <summary>Listens from now on.</summary>
    public void Begin() => SceneManager.instance.Leaving += (from, to) =>
    {
        if ((from, to) == ("Title", "Episode"))
            Service.LoggedIn(UIManager.instance.loginType, World.Current.Services.Country ?? "");
    };

    sealed class LocalLog : IAnalytics
    {
        public void LoggedIn(LOGINTYPE login, string country) => Logger.Log($"logged in: {login} {country}");
    }
}
