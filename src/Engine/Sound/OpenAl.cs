using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>The calls of the sound library that we use, and its numbers.</summary>
static class OpenAl
{
    public const int Looping = 0x1007;
    public const int Buffer = 0x1009;
    public const int Gain = 0x100A;
    public const int Pitch = 0x1003;
    public const int SourceState = 0x1010;
    public const int Playing = 0x1012;
    public const int Stopped = 0x1014;
    public const int BuffersProcessed = 0x1016;
    public const int SecondOffset = 0x1024;
    public const int DirectChannels = 0x1033;
    public const int Stereo16 = 0x1103;
    public const int Connected = 0x313;
    public const int DefaultDeviceChanged = 0x19D6;

    const string Library = "openal";

    static OpenAl() => NativeLibraries.Register();

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate bool ReopenDevice(IntPtr device, string? name, IntPtr attributes);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate bool ControlEvents(int count, in int events, bool enable);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate void EventCallback(int what, int deviceType, IntPtr device, int length, IntPtr message, IntPtr parameter);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate void SetEventCallback(EventCallback? callback, IntPtr parameter);

    [DllImport(Library)] public static extern IntPtr alcOpenDevice(string? name);
    [DllImport(Library)] public static extern IntPtr alcCreateContext(IntPtr device, IntPtr attributes);
    [DllImport(Library)] public static extern bool alcMakeContextCurrent(IntPtr context);
    [DllImport(Library)] public static extern void alcDestroyContext(IntPtr context);
    [DllImport(Library)] public static extern bool alcCloseDevice(IntPtr device);
    [DllImport(Library)] public static extern void alcGetIntegerv(IntPtr device, int what, int count, out int value);
    [DllImport(Library)] public static extern IntPtr alcGetProcAddress(IntPtr device, string name);
    [DllImport(Library)] public static extern void alGenSources(int count, out int source);
    [DllImport(Library)] public static extern void alGenBuffers(int count, out int buffer);
    [DllImport(Library)] public static extern void alDeleteBuffers(int count, in int buffer);
    [DllImport(Library)] public static extern void alBufferData(int buffer, int format, in short samples, int bytes, int rate);
    [DllImport(Library)] public static extern void alListenerf(int what, float value);
    [DllImport(Library)] public static extern void alSourcei(int source, int what, int value);
    [DllImport(Library)] public static extern void alSourcef(int source, int what, float value);
    [DllImport(Library)] public static extern void alGetSourcei(int source, int what, out int value);
    [DllImport(Library)] public static extern void alGetSourcef(int source, int what, out float value);
    [DllImport(Library)] public static extern void alSourceQueueBuffers(int source, int count, in int buffer);
    [DllImport(Library)] public static extern void alSourceUnqueueBuffers(int source, int count, out int buffer);
    [DllImport(Library)] public static extern void alSourcePlay(int source);
    [DllImport(Library)] public static extern void alSourcePause(int source);
    [DllImport(Library)] public static extern void alSourceStop(int source);

    /// <summary>An operation that not every library has.</summary>
    public static T? Find<T>(string name) where T : Delegate =>
        alcGetProcAddress(IntPtr.Zero, name) is var place and not 0 ? Marshal.GetDelegateForFunctionPointer<T>(place) : null;
}
