using System.Text.Json;

namespace Zuno.Game;

/// <summary>What each build of the game may set for itself, from the file beside the program.</summary>
public sealed class BuildSettings
{
    static readonly Lazy<BuildSettings> current = new(() =>
        JsonSerializer.Deserialize<BuildSettings>(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "BuildSettings.json")))!);

    public static BuildSettings Current => current.Value;

    /// <summary>The key of the databases on a player's device, 32 letters. Whoever changes it lets all players download them again.</summary>
    public required string dataFileKey { get; init; }

    /// <summary>What each encryption begins with, 16 letters.</summary>
    public required string dataFileVector { get; init; }

    /// <summary>Where friends find the game; stands below invitations. Empty for a build that isn't on the web.</summary>
    public string shareURL { get; init; } = "";
}
