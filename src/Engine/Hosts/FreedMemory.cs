using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>Linux keeps what a program has freed. Since pictures come and go by the megabyte, that would soon be more than the game itself.</summary>
public static class FreedMemory
{
    // The numbers of these settings in the system's library.
    const int LargeBlock = -3;
    const int MostArenas = -8;
    const int LargeBlockBytes = 1 << 17;

    static readonly TimeSpan betweenSweeps = TimeSpan.FromSeconds(10);
    static Timer? sweeping; // gives back what was freed between blocks that are still in use

    /// <summary>From now on the system gets large blocks back at once, and no thread keeps small ones for itself. Called first, for it doesn't change what threads have already.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
            return;
        _ = mallopt(LargeBlock, LargeBlockBytes);
        _ = mallopt(MostArenas, 1);
        sweeping = new(static _ => malloc_trim(0), null, betweenSweeps, betweenSweeps);
    }

    [DllImport("libc")]
    static extern int mallopt(int setting, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nuint kept);
}
