using System.Net;
using System.Text;

namespace Zuno.Game;

/// <summary>What a server answered.</summary>
public sealed record HttpReply(int Status, byte[] Body, IReadOnlyList<string> Cookies)
{
    /// <summary>All headers, one per line.</summary>
    public string Headers => Response == null
        ? ""
        : string.Concat(Response.Headers.Concat(Response.Content.Headers).Select(static header => $"key : {header.Key} value : {string.Join(", ", header.Value)}\n"));

    internal HttpResponseMessage? Response { private get; init; }

    public bool IsError => Status >= 400;
}

/// <summary>The game's one way to the network. Its work runs beside the game's thread.</summary>
public static class Http
{
    const int LargestFile = 256 << 20;

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.GZip | DecompressionMethods.Deflate,
        UseCookies = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        // Many servers close a silent line after some seconds. A request that it was meant for would fail.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(3),
        Proxy = new ProxyForOthers(),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Only addresses of the web are opened or fetched when somebody else supplied them.</summary>
    public static Uri? WebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps) ? uri : null;

    /// <summary>The address of something below another one, which may or may not end with a slash.</summary>
    public static string Below(string address, string path) =>
        address == "" || address.Contains('?') ? address + path : $"{address.TrimEnd('/')}/{path.TrimStart('/')}";

    /// <summary>Without the mark that some servers put before their texts.</summary>
    public static ReadOnlyMemory<byte> TextOf(byte[] body) => body.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? body.AsMemory(Encoding.UTF8.Preamble.Length) : body;

    public static HttpRequestMessage Post(Uri address, byte[] json) => new(HttpMethod.Post, address)
    {
        Content = new ByteArrayContent(json) { Headers = { ContentType = new("application/json") } },
    };

    /// <param name="largestBody">A longer answer counts as an error.</param>
    public static async Task<HttpReply> Send(HttpRequestMessage request, CancellationToken cancel, int largestBody = LargestFile)
    {
        using (request)
        {
            using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
            await response.Content.LoadIntoBufferAsync(largestBody, cancel).ConfigureAwait(false);
            var body = await response.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false);
            var cookies = response.Headers.TryGetValues("Set-Cookie", out var values) ? values.ToArray() : [];
            return new((int)response.StatusCode, body, cookies) { Response = response };
        }
    }

    /// <summary>The system's proxy, but never for a server on this machine.</summary>
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
