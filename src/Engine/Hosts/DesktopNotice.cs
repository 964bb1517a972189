using System.ComponentModel;
using System.Diagnostics;

namespace Zuno.Engine;

/// <summary>Shows a short text in the corner where the desktop shows news of its programs. One without such a corner stays silent.</summary>
static class DesktopNotice
{
    public static void Show(string title, string text)
    {
        var start = OperatingSystem.IsMacOS()
            ? new ProcessStartInfo("osascript", ["-e", "on run {title, text}", "-e", "display notification text with title title", "-e", "end run", title, text])
            : new ProcessStartInfo("notify-send", ["--app-name", AppDomain.CurrentDomain.FriendlyName, "--", title, text]);
        (start.RedirectStandardOutput, start.RedirectStandardError) = (true, true);
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception)
        {
            Log.Info("This desktop shows no notifications");
        }
    }
}
