using System.Reflection;
using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>Finds the window and sound libraries that come with the program, whose files are named differently on each system.</summary>
static class NativeLibraries
{
    static readonly Lazy<bool> registered = new(() =>
    {
        NativeLibrary.SetDllImportResolver(typeof(NativeLibraries).Assembly, Find);
        return true;
    });

    public static void Register() => _ = registered.Value;

    static IntPtr Find(string name, Assembly assembly, DllImportSearchPath? path)
    {
        var file = name switch
        {
            "SDL2" => OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
            "openal" => OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so",
            _ => name,
        };
        return NativeLibrary.TryLoad(file, assembly, path, out var library) ? library : IntPtr.Zero;
    }
}
