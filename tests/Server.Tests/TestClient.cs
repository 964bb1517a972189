using System.Text;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Talks to a server like the game does, but says nothing when things go wrong.</summary>
/// <param name="address">The server's root; another one after each start.</param>
/// <param name="now">Unix time.</param>
public sealed class TestClient(Func<string> address, Func<long> now)
{
    readonly HttpClient http = new() { Timeout = TimeSpan.FromMinutes(1) };

    public int UserId { get; set; }

    public string AccessToken { get; set; } = "";

    public byte[] Key { get; set; } = [];

    public string Mid { get; private set; } = "";

    public async Task LogIn(string mid)
    {
        var reply = await Ask<ToC_guestlogin>(new ToS_guestlogin { mid = mid });
        (UserId, AccessToken, Mid, Key) = (reply.userId, reply.accessToken, reply.mid, Convert.FromBase64String(reply.hmacKey));
    }

    /// <summary>Sends a request that must succeed.</summary>
    public async Task<T> Ask<T>(ToS_Base request) where T : ToC_Base
    {
        var reply = await Send(Packets.parsePacketName(request), Frame(request));
        var data = PacketJson.Member(reply, "data");
        Assert.False(data.IsEmpty, Encoding.UTF8.GetString(reply));
        return PacketJson.Read<T>(data.Span);
    }

    /// <summary>Sends a request that must be refused.</summary>
    /// <returns>The error's code.</returns>
    public async Task<int> Refusal(ToS_Base request) =>
        ErrorOf(await Send(Packets.parsePacketName(request), Frame(request)));

    public static int ErrorOf(byte[] reply) => PacketJson.Read<ToC_Error>(PacketJson.Member(reply, "error").Span).errCode;

    public byte[] Frame(ToS_Base request)
    {
        if (request is ToS_UBase own)
            (own.userId, own.accessToken) = (UserId, AccessToken);
        return PacketJson.Write(new RequestPacketFrame { code = Packets.parsePacketName(request), data = request });
    }

    /// <param name="id">The same when it is sent once more.</param>
    public async Task<byte[]> Send(string operation, byte[] body, CancellationToken patience = default, string id = "")
    {
        var message = new HttpRequestMessage(HttpMethod.Post, address() + "game/" + operation)
        {
            Content = new ByteArrayContent(body),
        };
        message.Headers.Add("request", id);
        if (Key.Length > 0)
        {
            var timestamp = now().ToString();
            message.Headers.Add("timestamp", timestamp);
            message.Headers.Add("signature", Crypto.Signature(body, timestamp, Key));
        }
        using var reply = await http.SendAsync(message, patience);
        return await reply.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(patience);
    }
}
