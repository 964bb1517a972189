namespace Zuno.Game;

/// <summary>What developers may do on the local server; nothing on another one.</summary>
public sealed class ServerTrial
{
    /// <summary>Lets an event begin now, such as "EV_WAVE".</summary>
    public Action<string>? OpenEvent { get; set; }

    /// <summary>Gives every character, stage 50 and plenty of everything to whoever logs in from now on.</summary>
    public Action? MakeRich { get; set; }

    /// <summary>Moves the date on, and that of a game without a window.</summary>
    public Action<TimeSpan>? LetPass { get; set; }

    /// <summary>Lets all requests of a name go wrong in one way, such as "Lost"; "None" lets them through again.</summary>
    public Action<string, string>? Break { get; set; }
}
