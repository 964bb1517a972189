using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>The sound device of the machine. When another one takes its place, such as a headset, the game is heard there.</summary>
sealed class SoundDevice : IDisposable
{
    static readonly TimeSpan untilNextLook = TimeSpan.FromSeconds(1);

    static readonly ErrorHandler quiet = (_, _, _, _, _) => { };

    readonly IntPtr device;
    readonly IntPtr context;
    readonly Stack<int> free = [];
    readonly OpenAl.ReopenDevice? reopen = OpenAl.Find<OpenAl.ReopenDevice>("alcReopenDeviceSOFT");
    readonly OpenAl.SetEventCallback? setCallback = OpenAl.Find<OpenAl.SetEventCallback>("alcEventCallbackSOFT");
    readonly OpenAl.EventCallback changed;
    readonly Timer watch;
    volatile bool isOld;

    SoundDevice(IntPtr device, IntPtr context)
    {
        (this.device, this.context) = (device, context);
        changed = (_, _, _, _, _, _) => isOld = true;
        setCallback?.Invoke(changed, IntPtr.Zero);
        OpenAl.Find<OpenAl.ControlEvents>("alcEventControlSOFT")?.Invoke(1, OpenAl.DefaultDeviceChanged, true);
        watch = new(_ => FollowSystem(), null, untilNextLook, untilNextLook);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void ErrorHandler(IntPtr file, int line, IntPtr function, int error, IntPtr format);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void SetErrorHandler(ErrorHandler handler);

    /// <summary>False once it is unplugged or switched off.</summary>
    public bool IsConnected
    {
        get
        {
            OpenAl.alcGetIntegerv(device, OpenAl.Connected, 1, out var connected);
            return connected != 0;
        }
    }

    /// <summary>Null on a machine without sound.</summary>
    public static SoundDevice? Open()
    {
        try
        {
            SilenceConsole();
            var device = OpenAl.alcOpenDevice(null);
            if (device == IntPtr.Zero)
                return null;
            var context = OpenAl.alcCreateContext(device, IntPtr.Zero);
            OpenAl.alcMakeContextCurrent(context);
            return new SoundDevice(device, context);
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    public static int CreateBuffer(ReadOnlySpan<short> samples, int rate)
    {
        OpenAl.alGenBuffers(1, out var buffer);
        OpenAl.alBufferData(buffer, OpenAl.Stereo16, MemoryMarshal.GetReference(samples), samples.Length * sizeof(short), rate);
        return buffer;
    }

    public static void DeleteBuffer(int buffer) => OpenAl.alDeleteBuffers(1, buffer);

    public int TakeSource()
    {
        if (!free.TryPop(out var source))
            OpenAl.alGenSources(1, out source);
        return source;
    }

    public void GiveBack(int source) => free.Push(source);

    public void Dispose()
    {
        watch.DisposeAsync().AsTask().Wait();
        setCallback?.Invoke(null, IntPtr.Zero);
        OpenAl.alcMakeContextCurrent(IntPtr.Zero);
        OpenAl.alcDestroyContext(context);
        OpenAl.alcCloseDevice(device);
    }

    void FollowSystem()
    {
        if (!isOld && IsConnected)
            return;
        isOld = false;
        reopen?.Invoke(device, null, IntPtr.Zero);
    }

    /// <summary>Linux's sound library writes to the console when it finds no device.</summary>
    static void SilenceConsole()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            Marshal.GetDelegateForFunctionPointer<SetErrorHandler>(setHandler)(quiet);
    }
}
