using System.Runtime.InteropServices;

namespace Zuno.Engine;

/// <summary>Linux keeps what a program has freed. Since pictures come and go by the megabyte, that would soon be more than the game itself.</summary>
static class FreedMemory
{
    const int LargeBlock = -3; // the setting's number in the system's library
    const int LargeBlockBytes = 1 << 17;

    /// <summary>From now on the system gets them back at once.</summary>
    public static void GiveBackLargeBlocks()
    {
        if (OperatingSystem.IsLinux())
            _ = mallopt(LargeBlock, LargeBlockBytes);
    }

    [DllImport("libc")]
    static extern int mallopt(int setting, int value);
}
