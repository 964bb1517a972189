using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Hears how the game is used. A service joins it in <see cref="Analytics.Service"/>; it never gets to know a key or a token.</summary>
public interface IAnalytics
{
    /// <summary>A player has come from the title to the lobby.</summary>
    /// <param name="userId">The public one, with which nobody can log in.</param>
    /// <param name="country">Such as "JP"; empty while it isn't known.</param>
    void sendLogin(string userId, LOGINTYPE loginType, string country);

    /// <summary>The player's values have changed. Nothing tells it yet.</summary>
    void sendProfile() { }
}

/// <summary>Tells the service what happens; without one it stays in the log of this device.</summary>
public sealed class Analytics
{
    public IAnalytics Service { get; set; } = new LocalLog();

    /// <summary>Listens from now on.</summary>
    public void Begin() => SceneManager.instance.Leaving += (from, to) =>
    {
        if ((from, to) == ("Title", "Episode"))
            Service.sendLogin(GlobalDataManager.UserData.gameId, UIManager.instance.loginType, World.Current.Services.Country ?? "");
    };

    sealed class LocalLog : IAnalytics
    {
        public void sendLogin(string userId, LOGINTYPE loginType, string country) => Logger.Log($"logged in: {loginType} {country}");
    }
}
