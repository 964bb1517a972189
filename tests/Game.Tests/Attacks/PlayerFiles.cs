namespace Zuno.Game.Tests;

/// <summary>A copy of a player's files, to be damaged and then thrown away.</summary>
public sealed class PlayerFiles : IDisposable
{
    public PlayerFiles(string from) => Copy(from, Folder);

    public string Folder { get; } = Directory.CreateTempSubdirectory("player").FullName;

    /// <summary>Copies a folder with all that lies in it.</summary>
    public static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        foreach (var folder in Directory.GetDirectories(from))
            Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
    }

    /// <summary>Turns a single bit of a file.</summary>
    /// <returns>Which one.</returns>
    public string Flip(string file, Random random)
    {
        var path = Path.Combine(Folder, file);
        var content = File.ReadAllBytes(path);
        var (place, bit) = (random.Next(content.Length), random.Next(8));
        content[place] ^= (byte)(1 << bit);
        File.WriteAllBytes(path, content);
        return $"{file}, bit {bit} of byte {place}";
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
