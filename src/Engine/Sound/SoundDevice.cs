using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>The sound device of the machine.</summary>
sealed class SoundDevice : IDisposable
{
    static readonly ErrorHandler quiet = (_, _, _, _, _) => { };

    readonly IntPtr device;
    readonly IntPtr context;
    readonly Stack<int> free = [];

    SoundDevice(IntPtr device, IntPtr context) => (this.device, this.context) = (device, context);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void ErrorHandler(IntPtr file, int line, IntPtr function, int error, IntPtr format);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void SetErrorHandler(ErrorHandler handler);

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

    public static int CreateBuffer(short[] samples, int rate)
    {
        OpenAl.alGenBuffers(1, out var buffer);
        OpenAl.alBufferData(buffer, OpenAl.Stereo16, samples, samples.Length * sizeof(short), rate);
        return buffer;
    }

    public static void DeleteBuffer(int buffer) => OpenAl.alDeleteBuffers(1, buffer);

    public Voice CreateVoice(int buffer)
    {
        if (!free.TryPop(out var source))
            OpenAl.alGenSources(1, out source);
        return new Voice(this, source, buffer);
    }

    public void Dispose()
    {
        OpenAl.alcMakeContextCurrent(IntPtr.Zero);
        OpenAl.alcDestroyContext(context);
        OpenAl.alcCloseDevice(device);
    }

    /// <summary>Linux's sound library writes to the console when it finds no device.</summary>
    static void SilenceConsole()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            Marshal.GetDelegateForFunctionPointer<SetErrorHandler>(setHandler)(quiet);
    }

    /// <summary>A sound that the device is playing.</summary>
    public sealed class Voice
    {
        readonly SoundDevice owner;
        readonly int source;

        internal Voice(SoundDevice owner, int source, int buffer)
        {
            this.owner = owner;
            this.source = source;
            OpenAl.alSourcei(source, OpenAl.Buffer, buffer);
            OpenAl.alSourcei(source, OpenAl.DirectChannels, 1);
        }

        public bool Ended
        {
            get
            {
                OpenAl.alGetSourcei(source, OpenAl.SourceState, out var state);
                return state == OpenAl.Stopped;
            }
        }

        public float Position
        {
            get
            {
                OpenAl.alGetSourcef(source, OpenAl.SecondOffset, out var seconds);
                return seconds;
            }
            set => OpenAl.alSourcef(source, OpenAl.SecondOffset, value);
        }

        public void Set(float volume, float pitch, bool loops)
        {
            OpenAl.alSourcef(source, OpenAl.Gain, Math.Clamp(volume, 0, 1));
            OpenAl.alSourcef(source, OpenAl.Pitch, Math.Clamp(pitch, 0.1f, 10));
            OpenAl.alSourcei(source, OpenAl.Looping, loops ? 1 : 0);
        }

        public void Play() => OpenAl.alSourcePlay(source);

        public void Pause() => OpenAl.alSourcePause(source);

        /// <summary>Silences it and gives its place to the next sound.</summary>
        public void Release()
        {
            OpenAl.alSourceStop(source);
            OpenAl.alSourcei(source, OpenAl.Buffer, 0);
            owner.free.Push(source);
        }
    }
}
