namespace Zuno.Game;

/// <summary>Fetches from the content host, past all caches on the way, or from the files beside the program that take its place.</summary>
static class ContentHost
{
    const int Full = 200;

    /// <summary>Fails for anything but a full answer.</summary>
    /// <param name="local">The address is a path on this machine.</param>
    public static async Task<HttpReply> Get(string address, bool local, CancellationToken cancel)
    {
        if (local)
            return new(Full, await File.ReadAllBytesAsync(address, cancel).ConfigureAwait(false), []);
        if (Http.WebAddress(address) is not { } web)
            throw new HttpRequestException($"'{address}' is no address of the web");
        var request = new HttpRequestMessage(HttpMethod.Get, web);
        request.Headers.Add("Cache-Control", "max-age=0, no-cache, no-store");
        request.Headers.Add("Pragma", "no-cache");
        var reply = await Http.Send(request, cancel).ConfigureAwait(false);
        return reply.Status == Full ? reply : throw new HttpRequestException($"response code : {reply.Status}");
    }
}
