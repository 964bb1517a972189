using Zuno.Engine;
using Zuno.Game;
using Zuno.Server;

namespace Zuno.Bench.Days;

/// <summary>A visit with the real screens, at a person's pace: each window is read, then closed by its button, until the lobby is free.</summary>
sealed class Homecoming : IDisposable
{
    /// <summary>What a person takes to read a window and to press its button.</summary>
    const float ReadingSeconds = 4;

    /// <summary>Most windows have one of them; the first that is there is pressed.</summary>
    static readonly string[] waysOn = ["BTN_Close", "BTN_No", "BTN_OK", "BTN_Ok", "BTN_Okay"];

    readonly HeadlessHost host;
    readonly LocalServer server;
    double begun;
    int seen;

    /// <param name="device">The player's files; they are kept.</param>
    /// <param name="memory">Those of the server.</param>
    public Homecoming(string content, string device, string memory, DateTime time, string mid)
    {
        host = new(device, time);
        server = new(memory, content, () => host.UtcNow.ToUnixTimeSeconds(), seed: 1);
        GameClient.Start(host.World, server.GatewayUrl, scene: null);
        var login = host.World.Routines.Start(GuestTrial.ComeBack(mid));
        host.Until(() => !login.Running);
    }

    /// <summary>What greeted, by the names of the windows.</summary>
    public List<string> Windows { get; } = [];

    public int Presses { get; private set; }

    /// <summary>Until the lobby was the player's.</summary>
    public double Seconds => host.World.Time.Now - begun;

    static bool IsFree => UIManager.instance.isEndLoungePacket && PopupManager.instance is { openPopups.Count: 0, loading: null };

    public void Run()
    {
        SceneManager.instance.ChangeScene("Episode");
        host.Step();
        host.Until(static () => PopupManager.instance.loading == null && SceneManager.instance is { b_SceneLoading: false });
        begun = host.World.Time.Now;
        while (!IsFree)
        {
            host.Step();
            if (PopupManager.instance.openPopups is not [.., var window])
                continue;
            host.Advance(ReadingSeconds);
            host.Until(static () => !PopupManager.instance.FrontGuard.Up, seconds: 60);
            if (PopupManager.instance.openPopups is [.., var top] && top == window)
                Leave(window);
        }
    }

    /// <returns>The presses for each gift.</returns>
    public Dictionary<string, int> TakeGifts()
    {
        var round = new GiftRound(host);
        round.Run();
        return round.Presses;
    }

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
    }

    void Leave(SceneObject window)
    {
        if (seen != PopupManager.instance.Openings)
            Windows.Add($"{window.Name} ({window.GetAllBelow<Label>().FirstOrDefault(static label => label.Object.ActiveInHierarchy)?.Printed.Split('\n')[0]})");
        seen = PopupManager.instance.Openings;
        Presses++;
        var buttons = window.GetAllBelow<ZNButton>().Where(static button => button is { IsEnabled: true, Object.ActiveInHierarchy: true }).ToList();
        host.Press((waysOn.Select(name => buttons.Find(button => button.Object.Name == name)).FirstOrDefault(static button => button != null) ?? buttons[0]).Object);
    }
}
