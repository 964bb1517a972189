namespace Zuno.Desktop;

/// <summary>Keeps a second copy of the game away from the player's files: the two would write over each other.</summary>
static class OnlyCopy
{
    const string Name = "running";

    static FileStream? held;

    /// <returns>False while another copy has the folder. This one has it until the program ends.</returns>
    public static bool Claim(string folder)
    {
        var file = Path.Combine(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            held = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException) when (IsHeld(file))
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The title tells that there is no place for files.
            return true;
        }
    }

    /// <summary>Lets the folder go. Windows doesn't delete what is still held.</summary>
    public static void Leave() => held?.Dispose();

    /// <summary>A disk that can only be read keeps the file from being opened, too, but it can be read then.</summary>
    static bool IsHeld(string file)
    {
        try
        {
            using var reading = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read);
            return false;
        }
        catch (IOException)
        {
            return File.Exists(file);
        }
    }
}
