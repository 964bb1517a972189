using System.Diagnostics;

namespace Zuno.Game.Tests;

/// <summary>A disk of some megabytes in the memory. Only processes that <see cref="Entrance"/> starts have it, in <see cref="Place"/>.</summary>
sealed class SmallDisk : IDisposable
{
    public const string Place = "/mnt";
    const string Ready = "ready";

    readonly Process holder;

    SmallDisk(Process holder) => this.holder = holder;

    /// <summary>A command that starts others.</summary>
    public string Entrance => $"nsenter --target {holder.Id} --user --mount --preserve-credentials";

    /// <summary>The same place for plain reading and writing from here.</summary>
    public string Folder => $"/proc/{holder.Id}/root{Place}";

    string Filler => Path.Combine(Folder, "filler");

    /// <returns>Null where the system doesn't allow it.</returns>
    public static SmallDisk? Mount(int megabytes)
    {
        if (!OperatingSystem.IsLinux())
            return null;
        var mount = $"mount -t tmpfs -o size={megabytes}m none {Place} && echo {Ready} && exec cat";
        var holder = Process.Start(new ProcessStartInfo("unshare", ["-rm", "sh", "-c", mount]) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true })!;
        if (holder.StandardOutput.ReadLine() == Ready)
            return new(holder);
        holder.Dispose();
        return null;
    }

    /// <summary>Takes all room but this.</summary>
    public void Fill(int bytesLeft)
    {
        try
        {
            File.WriteAllBytes(Filler, new byte[Math.Max(0, new DriveInfo(Folder).AvailableFreeSpace - bytesLeft)]);
        }
        catch (IOException)
        {
            // Others were faster.
        }
    }

    public void Free() => File.Delete(Filler);

    public void Dispose()
    {
        holder.Kill();
        holder.Dispose();
    }
}
