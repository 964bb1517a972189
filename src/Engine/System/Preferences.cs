using System.Text.Json;

namespace Zuno.Engine;

/// <summary>Small numbers and texts that outlast the run. Without a file they last as long as the object.</summary>
public sealed class Preferences
{
    readonly string? file;
    readonly Dictionary<string, JsonElement> values = [];
    bool changed;

    public Preferences(string? file = null)
    {
        this.file = file;
        if (file == null || !File.Exists(file))
            return;
        try
        {
            values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            // A damaged file counts as a first start; it is written anew with the next change.
            Log.Warning($"The preferences can't be read and begin anew: {error.Message}");
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int missing = 0) =>
        values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : missing;

    public string GetString(string key, string missing = "") =>
        values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : missing;

    public void SetInt(string key, int value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void SetString(string key, string value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void Delete(string key) => changed |= values.Remove(key);

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes what changed. The world calls it at the end of each frame.</summary>
    public void Save()
    {
        if (!changed)
            return;
        changed = false;
        if (file == null)
            return;
        try
        {
            SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(values));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not end the game; the next change tries again.
            Log.Warning($"The preferences can't be saved: {error.Message}");
        }
    }

    void Set(string key, JsonElement value)
    {
        values[key] = value;
        changed = true;
    }
}
