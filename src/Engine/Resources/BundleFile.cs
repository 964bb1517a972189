using System.Text;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Many files in one, for downloads. Opening it reads only their names; these match in any case.
/// The file begins with a mark and the number of names, then for each name its text, place and length; the contents follow.</summary>
public sealed class BundleFile : IResources
{
    const uint Mark = 0x314E555A;

    readonly string path;
    readonly Dictionary<string, (long Place, int Length)> files = new(StringComparer.OrdinalIgnoreCase);

    BundleFile(string path, bool highQuality)
    {
        this.path = path;
        HighQuality = highQuality;
    }

    public bool HighQuality { get; }

    public IReadOnlyCollection<string> Names => files.Keys;

    /// <summary>Null when there is no such file, or when it is no whole bundle.</summary>
    public static BundleFile? Open(string path, bool highQuality = true)
    {
        try
        {
            using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
            if (reader.ReadUInt32() != Mark)
                return null;
            var bundle = new BundleFile(path, highQuality);
            for (var left = reader.ReadInt32(); left > 0; left--)
                bundle.files.Add(reader.ReadString(), (reader.ReadInt64(), reader.ReadInt32()));
            var end = reader.BaseStream.Length;
            return bundle.files.Values.All(file => file.Place >= 0 && file.Length >= 0 && file.Place <= end - file.Length) ? bundle : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or FormatException)
        {
            return null;
        }
    }

    public bool Contains(string name) => files.ContainsKey(name);

    public byte[]? Read(string name)
    {
        if (!files.TryGetValue(name, out var file))
            return null;
        var content = new byte[file.Length];
        using var handle = File.OpenHandle(path);
        for (var read = 0; read < content.Length;)
        {
            var count = RandomAccess.Read(handle, content.AsSpan(read), file.Place + read);
            if (count == 0)
                throw new EndOfStreamException($"{path} ends within {name}");
            read += count;
        }
        return content;
    }

    public SKData? ReadLarge(string name) => files.TryGetValue(name, out var file) ? LargeFile.Read(path, file.Place, file.Length) : null;

    /// <summary>The bytes of a bundle that holds these files.</summary>
    public static byte[] Pack(IReadOnlyCollection<(string Name, byte[] Content)> files)
    {
        var bundle = new MemoryStream();
        bundle.Write(Head(Head(0).Length));
        foreach (var (_, content) in files)
            bundle.Write(content);
        return bundle.ToArray();

        byte[] Head(long place)
        {
            using var head = new MemoryStream();
            using var writer = new BinaryWriter(head, Encoding.UTF8);
            writer.Write(Mark);
            writer.Write(files.Count);
            foreach (var (name, content) in files)
            {
                writer.Write(name);
                writer.Write(place);
                writer.Write(content.Length);
                place += content.Length;
            }
            return head.ToArray();
        }
    }
}
