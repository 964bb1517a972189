using System.Runtime.InteropServices;
using Zuno.Game;

namespace Zuno.Desktop;

/// <summary>Windows shows a ZIP file as a folder and starts a program there, but without anything that lies beside it: no content, and no library that could open a window.</summary>
static class PackedFolder
{
    const uint ErrorBox = 0x10;

    /// <returns>Whether the program is alone. Then the player has been told to unpack the game first.</returns>
    public static bool Holds()
    {
        if (!OperatingSystem.IsWindows() || Directory.Exists(ContentFolder.Downloads))
            return false;
        _ = MessageBox(IntPtr.Zero, GameClient.StillPacked, "ZUNO", ErrorBox);
        return true;
    }

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(IntPtr window, string text, string title, uint kind);
}
