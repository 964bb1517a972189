using System.Security.Cryptography;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The downloaded content on this device: the files, and for each the hash of what was downloaded.</summary>
public static class StoredFiles
{
    const string masterDataPlayerPrefKey = "MDB_";
    const string NeverStored = "First";

    /// <summary>Only downloads live here: what the server doesn't list is deleted at each start.</summary>
    public static string Folder => Path.Combine(World.Current.Services.DataFolder, "content");

    static Preferences Preferences => World.Current.Services.Preferences;

    public static string GetHash(string name) => Preferences.GetString(masterDataPlayerPrefKey + name, NeverStored);

    public static void SetHash(string name, string hash) => Preferences.SetString(masterDataPlayerPrefKey + name, hash);

    /// <summary>Lets the next start download the file again.</summary>
    public static void Forget(string name) => Preferences.Delete(masterDataPlayerPrefKey + name);

    /// <summary>Deletes a file that isn't needed any more. One that can't be deleted now, since a virus scanner looks into it, goes at the next start.</summary>
    public static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("a file that isn't needed any more stays : " + error.Message);
        }
    }

    public static bool Exists(string name) => File.Exists(Path.Combine(Folder, name));

    /// <summary>Whether a file is still what was downloaded. It may run beside the game.</summary>
    public static bool IsSound(string folder, ServerFileList.ServerFile file)
    {
        try
        {
            var content = File.ReadAllBytes(Path.Combine(folder, file.LocalName));
            return BlobHash.Of(file.IsDatabase ? AES.AESDecrypt256(content, content.Length, MasterData.cryptoKey) : content) == file.gitsha;
        }
        catch (Exception damage) when (damage is IOException or UnauthorizedAccessException or CryptographicException)
        {
            return false;
        }
    }

    /// <summary>The place of a file, whose name may hold folders. A name that leads out of the content folder is refused.</summary>
    public static string PathOf(string name)
    {
        var folder = Path.GetFullPath(Folder) + Path.DirectorySeparatorChar;
        return !name.Contains('\0') && Path.GetFullPath(Path.Combine(folder, name)) is var path && path.StartsWith(folder, StringComparison.Ordinal)
            ? path
            : throw new UnauthorizedAccessException($"\"{name}\" leads out of the content folder");
    }
}
