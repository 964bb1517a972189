using System.Reflection;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Engine;

/// <summary>
/// Gives windows all pixels of their display. Some systems, such as a Mac's, count in points of several pixels,
/// and the window library asks them for no more than one pixel a point.
/// </summary>
static class FineWindows
{
    /// <summary>Replaces the library's call that creates a window. Where there is no such call, windows stay as coarse as it makes them.</summary>
    public static void Allow()
    {
        var call = typeof(Xna.Game).Assembly.GetType("Sdl+Window")?.GetField("SDL_CreateWindow", BindingFlags.Static | BindingFlags.NonPublic);
        if (call is { IsInitOnly: false } && Delegate.CreateDelegate(call.FieldType, typeof(FineWindows), nameof(Create), false, throwOnBindFailure: false) is { } create)
            call.SetValue(null, create);
    }

    static IntPtr Create(string title, int x, int y, int width, int height, int flags) =>
        Sdl.SDL_CreateWindow(title, x, y, width, height, flags | Sdl.AllowHighDensity);
}
