using System.Collections.Concurrent;
using System.Diagnostics;

namespace Zuno.Game.Tests;

/// <summary>The program that players start, in a process of its own and without a window.</summary>
sealed class RealProgram : IDisposable
{
    const string AddressMark = "info.json address : ";
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly Process process;
    readonly string script = Path.GetTempFileName();
    readonly TaskCompletionSource<string> address = new();
    readonly ConcurrentQueue<string> problems = [];

    /// <param name="files">Where the player's files lie.</param>
    /// <param name="steps">What it plays.</param>
    /// <param name="through">A command that starts it, such as "nice -n 5".</param>
    /// <param name="day">The server's date.</param>
    public RealProgram(string files, IEnumerable<string> steps, string through = "", string timeZone = "", string day = "")
    {
        File.WriteAllLines(script, steps);
        // Beside the tests, as the build leaves it.
        var program = Path.Combine(AppContext.BaseDirectory.Replace(Path.Combine("tests", "Game.Tests"), Path.Combine("src", "Desktop")), "Zuno.Desktop.dll");
        string[] command = [.. through.Split(' ', StringSplitOptions.RemoveEmptyEntries), "dotnet", program,
            "--hidden", "--script", script, "--data", files, "--pictures", files, "--build", "DEV_ALPHA", .. day == "" ? Array.Empty<string>() : ["--day", day]];
        var start = new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (timeZone != "")
            start.Environment["TZ"] = timeZone;
        process = Process.Start(start)!;
        process.OutputDataReceived += (_, line) => FindAddress(line.Data ?? "");
        process.ErrorDataReceived += (_, line) => problems.Enqueue(line.Data ?? "");
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public bool Runs => !process.HasExited;

    /// <summary>The root of its server. The game tells it on the way through the title.</summary>
    public Task<string> Address => address.Task;

    /// <summary>Waits until the whole script was played.</summary>
    public void PlayToEnd()
    {
        Assert.True(process.WaitForExit(patience) && process.ExitCode == 0, string.Join('\n', problems));
        address.TrySetException(new HttpRequestException("The program has ended"));
    }

    public void Kill()
    {
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        address.TrySetException(new HttpRequestException("The program was killed"));
    }

    public void Dispose()
    {
        if (!process.HasExited)
            Kill();
        process.Dispose();
        File.Delete(script);
    }

    void FindAddress(string line)
    {
        if (line.StartsWith(AddressMark, StringComparison.Ordinal))
            address.TrySetResult(line[AddressMark.Length..].Replace("content/info.json", ""));
    }
}
