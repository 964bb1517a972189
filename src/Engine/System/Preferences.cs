using System.Text.Json;

namespace Zuno.Engine;

/// <summary>Small numbers and texts that outlast the run. Without a file they last as long as the object.</summary>
public sealed class Preferences
{
    const long PauseMilliseconds = 5000;

    readonly DoubleFile? file;
    readonly Dictionary<string, JsonElement> values = [];
    bool changed;
    long nextTry;

    public Preferences(string? file = null)
    {
        if (file == null)
            return;
        this.file = new DoubleFile(file);
        values = this.file.Read(static content => JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(content)) ?? [];
    }

    /// <summary>They are there, but can't be read now.</summary>
    public bool AreBarred => file is { IsBarred: true };

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int missing = 0) =>
        values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : missing;

    public string GetString(string key, string missing = "")
    {
        try
        {
            return values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : missing;
        }
        catch (InvalidOperationException)
        {
            // A damaged letter.
            return missing;
        }
    }

    public void SetInt(string key, int value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void SetString(string key, string value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void Delete(string key) => changed |= values.Remove(key);

    /// <summary>Writes what changed. The world calls it at the end of each frame.</summary>
    /// <param name="isLast">The game ends.</param>
    public void Save(bool isLast = false)
    {
        if (!changed || !isLast && Environment.TickCount64 < nextTry)
            return;
        try
        {
            file?.Write(JsonSerializer.SerializeToUtf8Bytes(values));
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not end the game. There may be room again soon.
            nextTry = Environment.TickCount64 + PauseMilliseconds;
            Log.Warning($"The preferences can't be saved: {error.Message}");
        }
    }

    void Set(string key, JsonElement value)
    {
        values[key] = value;
        changed = true;
    }
}
