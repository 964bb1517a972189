namespace Zuno.Engine;

/// <summary>What a host gives to the world that it runs.</summary>
public class WorldServices
{
    /// <summary>The folder for the player's files.</summary>
    public required string DataFolder { get; init; }

    /// <summary>What ships beside the program.</summary>
    public required BuiltinResources Resources { get; init; }

    public FontBook Fonts => field ??= new FontBook(Resources.PathOf("fonts"));

    /// <summary>Silent, unless the host has a sound device.</summary>
    public SoundPlayer Sound { get; init; } = new();

    public Preferences Preferences { get; init; } = new();

    public Func<DateTimeOffset> UtcNow { get; init; } = () => DateTimeOffset.UtcNow;

    /// <summary>The code of the player's country in upper case, such as JP; null while it isn't known.</summary>
    public string? Country { get; init; }

    /// <summary>The offset of local time; dates that the player sees use it.</summary>
    public TimeZoneInfo TimeZone { get; init; } = TimeZoneInfo.Utc;

    /// <summary>Opens an address in the system's browser.</summary>
    public Action<Uri> OpenAddress { get; init; } = _ => { };

    /// <summary>Where the player keeps pictures.</summary>
    public string PicturesFolder { get => field ?? DataFolder; init; }

    /// <summary>Saves what shows in this frame as a PNG file, then tells whether that succeeded. The host sets it.</summary>
    public Action<string, Action<bool>> SavePicture { get; set; } = static (_, saved) => saved(false);

    /// <summary>Shows a file in the system's file manager.</summary>
    public Action<string> ShowFile { get; init; } = _ => { };

    /// <summary>Tells something in a window of the system, for when the game can't draw its own.</summary>
    public Action<string> ShowAlert { get; init; } = _ => { };

    /// <summary>Tells something beside all windows, under a title; null where the game can't do that.</summary>
    public Action<string, string>? Notify { get; init; }

    /// <summary>The text that the player copied last.</summary>
    public virtual string Clipboard { get; set; } = "";

    /// <summary>Gives the memory back that the start needed. It takes a moment in which nothing moves.</summary>
    public Action CleanUp { get; init; } = static () => { };

    public string SystemName { get; init; } = Environment.OSVersion.VersionString;

    public string DeviceModel { get; init; } = "Desktop";

    /// <summary>Names this installation, not its player.</summary>
    public string DeviceId { get; init; } = "";
}
