using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Zuno.Engine;

/// <summary>A small file for what can't be had again. It is written twice, each time with a seal that a single wrong bit breaks, and the sound one of both is read.
/// Only the user of this machine who runs the game may read them.</summary>
public sealed class DoubleFile(string path)
{
    const string CopyEnd = ".copy";

    /// <summary>The seal is a line at the end. Files of earlier versions have none.</summary>
    const string SealBegins = "\n#";

    static readonly int sealLength = Seal([]).Length;

    enum State { Sound, WithoutSeal, Damaged, Missing, Unreadable, Forbidden }

    /// <summary>There is something that can't be read now. It isn't replaced: until the game starts again nothing is written.</summary>
    public bool IsBarred { get; private set; }

    /// <summary>Reads the content, and mends the file that was worse.</summary>
    /// <param name="parse">Gives null, or fails, for what makes no sense.</param>
    /// <returns>Null when there is none.</returns>
    public T? Read<T>(Func<byte[], T?> parse) where T : class
    {
        var files = new[] { Load(path), Load(path + CopyEnd) };
        IsBarred = files.Any(static file => file.State == State.Forbidden);
        foreach (var (state, content) in files.Where(static file => file.State < State.Missing).OrderBy(static file => file.State))
        {
            if (Parse(parse, content) is not { } parsed)
                continue;
            if (!IsBarred && !files.All(file => file.State == State.Sound && file.Content.AsSpan().SequenceEqual(content)))
                Mend(content);
            return parsed;
        }
        IsBarred |= files.Any(static file => file.State == State.Unreadable);
        return null;
    }

    /// <param name="mustLast">Not even a power cut brings back what was there before: the new file has its name for good when the copy is on the disk, too.</param>
    public void Write(ReadOnlySpan<byte> content, bool mustLast = false)
    {
        if (IsBarred)
            throw new UnauthorizedAccessException($"{path} can't be read, so it isn't replaced");
        byte[] whole = [.. content, .. Seal(content)];
        SafeFile.Write(path, whole, isSecret: true);
        try
        {
            SafeFile.Write(path + CopyEnd, whole, isSecret: true, mustLast);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // The content is safe, and nobody may hear that it isn't. The next reader mends the copy.
            Log.Warning($"{path} has no copy of its content: {trouble.Message}");
        }
    }

    static byte[] Seal(ReadOnlySpan<byte> content) => Encoding.ASCII.GetBytes(SealBegins + Convert.ToHexStringLower(SHA256.HashData(content)));

    static (State State, byte[] Content) Load(string path)
    {
        try
        {
            var whole = File.ReadAllBytes(path);
            var end = whole.Length - sealLength;
            if (end < 0 || !whole.AsSpan(end).StartsWith(Encoding.ASCII.GetBytes(SealBegins)))
                return (State.WithoutSeal, whole);
            var content = whole[..end];
            return (whole.AsSpan(end).SequenceEqual(Seal(content)) ? State.Sound : State.Damaged, content);
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException)
        {
            return (State.Missing, []);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warning(trouble.Message);
            return (trouble is IOException ? State.Unreadable : State.Forbidden, []);
        }
    }

    T? Parse<T>(Func<byte[], T?> parse, byte[] content) where T : class
    {
        try
        {
            return parse(content);
        }
        catch (JsonException damage)
        {
            Log.Warning($"{path} is damaged: {damage.Message}");
            return null;
        }
    }

    void Mend(byte[] content)
    {
        try
        {
            Write(content);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be mended: {trouble.Message}");
        }
    }
}
