using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>The few calls of the window library that its wrapper doesn't offer.</summary>
static class Sdl
{
    const string Library = "SDL2";

    static Sdl() => NativeLibraries.Register();

    public enum EventType : uint
    {
        KeyDown = 0x300,
        KeyUp = 0x301,
        TextInput = 0x303,
        MouseMotion = 0x400,
        MouseButtonDown = 0x401,
        MouseButtonUp = 0x402,
        MouseWheel = 0x403,
        FingerDown = 0x700,
        FingerUp = 0x701,
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate int EventWatch(IntPtr userData, IntPtr happened);

    /// <summary>The fields of the events that are read, each at its place in memory.</summary>
    [StructLayout(LayoutKind.Explicit)]
    public struct Event
    {
        [FieldOffset(0)] public EventType Type;
        [FieldOffset(16)] public byte Button;
        [FieldOffset(16)] public int WheelX;
        [FieldOffset(20)] public int X;
        [FieldOffset(20)] public int WheelY;
        [FieldOffset(20)] public int KeySymbol;
        [FieldOffset(24)] public int Y;
        [FieldOffset(24)] public ushort KeyModifiers;
        [FieldOffset(24)] public float FingerX;
        [FieldOffset(28)] public float FingerY;
    }

    /// <summary>Where the composed text of a text event begins.</summary>
    public const int TextOffset = 12;

    [DllImport(Library)]
    public static extern void SDL_AddEventWatch(EventWatch watch, IntPtr userData);

    [DllImport(Library)]
    public static extern void SDL_DelEventWatch(EventWatch watch, IntPtr userData);

    [StructLayout(LayoutKind.Sequential)]
    public record struct Rectangle(int X, int Y, int Width, int Height);

    [DllImport(Library)]
    public static extern int SDL_SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value);

    [DllImport(Library)]
    public static extern void SDL_StartTextInput();

    [DllImport(Library)]
    public static extern void SDL_StopTextInput();

    [DllImport(Library)]
    public static extern void SDL_SetTextInputRect(in Rectangle place);

    [DllImport(Library)]
    public static extern IntPtr SDL_GetClipboardText();

    [DllImport(Library)]
    public static extern int SDL_SetClipboardText([MarshalAs(UnmanagedType.LPUTF8Str)] string text);

    [DllImport(Library)]
    public static extern IntPtr SDL_GetPreferredLocales();

    [DllImport(Library)]
    public static extern void SDL_free(IntPtr memory);

    [DllImport(Library)]
    public static extern IntPtr SDL_CreateRGBSurfaceFrom(IntPtr pixels, int width, int height, int bits, int rowBytes, uint red, uint green, uint blue, uint alpha);

    [DllImport(Library)]
    public static extern void SDL_FreeSurface(IntPtr surface);

    /// <summary>With no place for the event it stays in the queue.</summary>
    [DllImport(Library)]
    public static extern int SDL_WaitEventTimeout(IntPtr happened, int milliseconds);

    public const uint HiddenOrMinimized = 0x8 | 0x40;

    [DllImport(Library)]
    public static extern uint SDL_GetWindowFlags(IntPtr window);

    /// <summary>A window with all pixels of its display, also where the system counts in points of several pixels.</summary>
    public const int AllowHighDensity = 0x2000;

    [DllImport(Library)]
    public static extern IntPtr SDL_CreateWindow([MarshalAs(UnmanagedType.LPUTF8Str)] string title, int x, int y, int width, int height, int flags);

    [DllImport(Library)]
    public static extern int SDL_GetWindowDisplayIndex(IntPtr window);

    /// <summary>What task bars, menus and docks leave free.</summary>
    [DllImport(Library)]
    public static extern int SDL_GetDisplayUsableBounds(int display, out Rectangle place);

    [DllImport(Library)]
    public static extern int SDL_GetWindowBordersSize(IntPtr window, out int top, out int left, out int bottom, out int right);

    [DllImport(Library)]
    public static extern void SDL_SetWindowSize(IntPtr window, int width, int height);

    [DllImport(Library)]
    public static extern void SDL_SetWindowPosition(IntPtr window, int x, int y);

    /// <summary>In points, like the mouse's place.</summary>
    [DllImport(Library)]
    public static extern void SDL_GetWindowSize(IntPtr window, out int width, out int height);

    /// <summary>In pixels.</summary>
    [DllImport(Library)]
    public static extern void SDL_GL_GetDrawableSize(IntPtr window, out int width, out int height);

    /// <summary>The kind of a message box that tells an error.</summary>
    public const uint ErrorBox = 0x10;

    [DllImport(Library)]
    public static extern int SDL_ShowSimpleMessageBox(uint kind, [MarshalAs(UnmanagedType.LPUTF8Str)] string title,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string message, IntPtr window);

    [DllImport(Library)]
    public static extern void SDL_SetWindowIcon(IntPtr window, IntPtr surface);
}
