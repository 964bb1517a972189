using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zuno.ContentBuilder;

/// <summary>Makes some files of build/content/ and remembers what it read and wrote.</summary>
public sealed class BuildStep(ContentBuild build, string name, string options)
{
    static readonly ConcurrentDictionary<string, string> Hashes = [];

    readonly ConcurrentDictionary<string, string> inputs = [];
    readonly ConcurrentDictionary<string, bool> outputs = [];

    public string Name => name;

    public string Options => options;

    /// <summary>The files read, by their path below content/, with the hash that each had.</summary>
    public IEnumerable<KeyValuePair<string, string>> Inputs => inputs;

    /// <summary>The files written, by their path below build/content/.</summary>
    public IEnumerable<string> Outputs => outputs.Keys;

    public string ReadText(string path) => File.ReadAllText(Reading(path));

    public JsonNode ReadJson(string path)
    {
        try
        {
            return JsonNode.Parse(ReadText(path))!;
        }
        catch (JsonException error)
        {
            throw new ContentMistake(path, (int)(error.LineNumber ?? 0) + 1, error.Message);
        }
    }

    public byte[] ReadBytes(string path) => File.ReadAllBytes(Reading(path));

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public void Write(string path, byte[] bytes)
    {
        ContentBuild.WriteIfChanged(build.PlaceOf(path), bytes);
        outputs[path] = true;
    }

    /// <summary>Says that this step depends on a file below content/, and gives its full path.</summary>
    public string Reading(string path)
    {
        inputs[path] = HashOf(path);
        return Path.Combine(build.Sources, path);
    }

    internal void Remember(string path, string hash) => inputs[path] = hash;

    internal void Remember(string output) => outputs[output] = true;

    internal bool IsCurrent() =>
        inputs.All(input => HashOf(input.Key) == input.Value) && outputs.Keys.All(path => File.Exists(build.PlaceOf(path)));

    string HashOf(string path) => Hashes.GetOrAdd(Path.Combine(build.Sources, path), static file =>
        File.Exists(file) ? Convert.ToHexString(SHA1.HashData(File.ReadAllBytes(file))) : "missing");
}
