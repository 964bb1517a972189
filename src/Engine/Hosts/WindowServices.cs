using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>What the system around a window offers: its sound, clipboard, browser and local time.</summary>
public sealed class WindowServices : WorldServices
{
    const string InstallationKey = "Installation";

    [SetsRequiredMembers]
    public WindowServices(string dataFolder, BuiltinResources resources)
    {
        DataFolder = dataFolder;
        Resources = resources;
        Preferences = new Preferences(Path.Combine(dataFolder, "preferences.json"));
        Sound = SoundPlayer.OnDevice();
        TimeZone = TimeZoneInfo.Local;
        OpenAddress = Open;
        PicturesFolder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } pictures ? pictures : dataFolder;
        ShowFile = Show;
        ShowAlert = static text =>
        {
            // The terminal hears it, too: where no window opens, neither does this one.
            Log.Warning(text);
            Sdl.SDL_ShowSimpleMessageBox(Sdl.ErrorBox, "", text, IntPtr.Zero);
        };
        Notify = OperatingSystem.IsWindows() ? null : DesktopNotice.Show;
        CleanUp = static () => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Country = FindCountry();
        if (!Preferences.Has(InstallationKey))
            Preferences.SetString(InstallationKey, Guid.NewGuid().ToString("N"));
        DeviceId = Preferences.GetString(InstallationKey);
    }

    public override string Clipboard
    {
        get
        {
            var text = Sdl.SDL_GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                Sdl.SDL_free(text);
            }
        }
        set => Sdl.SDL_SetClipboardText(value);
    }

    /// <summary>"JP" of a language setting such as "ja_JP.UTF-8", else the country of the player's first language; empty when there is none.</summary>
    static string FindCountry()
    {
        var setting = Environment.GetEnvironmentVariable("LC_ALL") ?? Environment.GetEnvironmentVariable("LANG") ?? "";
        if (setting.Split('_', '.', '@') is [_, { Length: 2 } country, ..])
            return country.ToUpperInvariant();
        // Pairs of texts, a language and its country, of which any may be missing.
        var languages = Sdl.SDL_GetPreferredLocales();
        if (languages == IntPtr.Zero)
            return "";
        try
        {
            return Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(languages, IntPtr.Size)) ?? "";
        }
        finally
        {
            Sdl.SDL_free(languages);
        }
    }

    static void Open(Uri address)
    {
        if (address.Scheme is "http" or "https")
            Start(new(address.AbsoluteUri) { UseShellExecute = true });
    }

    /// <summary>Windows and macOS also mark the file in its folder.</summary>
    static void Show(string file) => Start(
        OperatingSystem.IsWindows() ? new("explorer.exe", $"/select,\"{file}\"")
        : OperatingSystem.IsMacOS() ? new("open", ["-R", file])
        : new("xdg-open", [Path.GetDirectoryName(file)!]));

    static void Start(ProcessStartInfo program)
    {
        try
        {
            Process.Start(program)?.Dispose();
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            Log.Warning($"Nothing opened: {error.Message}");
        }
    }
}
