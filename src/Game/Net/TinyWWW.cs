using System.Text;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Downloads and posts with a time limit, as steps of a routine. They report 0 for success, 1 when the time is over and 2 for an error.</summary>
public static class TinyWWW
{
    public const int Success = 0;
    public const int TimeOver = 1;
    public const int Failure = 2;

    /// <param name="result">Gets the code and the text; the text is null without success.</param>
    public static IEnumerator<Wait> getText(string url, float timeout, Action<int, string?>? result) =>
        getBytes(url, timeout, (code, bytes) => result?.Invoke(code, TextOf(bytes)));

    /// <summary>Posts to an address; without data it asks for it.</summary>
    /// <param name="result">Gets whether it went well, and the text of the answer.</param>
    public static IEnumerator<Wait> getText(string url, byte[]? data, Dictionary<string, string> header, float timeout, Action<bool, string?>? result) =>
        Run(cancel => Fetch(url, data, header, cancel), timeout, (code, bytes) => result?.Invoke(code == Success, TextOf(bytes)));

    /// <param name="url">An address of the web, or of a file on this machine.</param>
    /// <param name="result">Gets the code and the body; the body is null without success.</param>
    public static IEnumerator<Wait> getBytes(string url, float timeout, Action<int, byte[]?>? result) =>
        Run(cancel => Fetch(url, null, [], cancel), timeout, result);

    /// <summary>Posts JSON. Whatever the server answers is a success.</summary>
    public static IEnumerator<Wait> sendPost(string url, float timeout, string postData, Action<int, byte[]?>? result = null) => Run(async cancel =>
    {
        var request = Http.Post(new Uri(url), Encoding.UTF8.GetBytes(postData));
        request.Headers.Accept.ParseAdd("application/json");
        return (await Http.Send(request, cancel)).Body;
    }, timeout, result);

    static string? TextOf(byte[]? body) => body == null ? null : Encoding.UTF8.GetString(body);

    static async Task<byte[]> Fetch(string url, byte[]? data, Dictionary<string, string> header, CancellationToken cancel)
    {
        var address = new Uri(url);
        if (address.IsFile)
            return await File.ReadAllBytesAsync(address.LocalPath, cancel);
        var request = data == null ? new(HttpMethod.Get, address) : Http.Post(address, data);
        foreach (var (name, value) in header)
            request.Headers.TryAddWithoutValidation(name, value);
        var reply = await Http.Send(request, cancel);
        return reply.IsError ? throw new HttpRequestException($"The server answered {reply.Status}") : reply.Body;
    }

    static IEnumerator<Wait> Run(Func<CancellationToken, Task<byte[]>> work, float timeout, Action<int, byte[]?>? result)
    {
        var job = World.Current.Background.Run(work);
        yield return Wait.Run(job.Within(timeout));
        if (job.TimedOut)
            result?.Invoke(TimeOver, null);
        else if (job.Error != null)
            result?.Invoke(Failure, null);
        else
            result?.Invoke(Success, job.Result);
    }
}
