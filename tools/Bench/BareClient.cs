using System.Text;
using Zuno.Protocol;

namespace Zuno.Bench;

/// <summary>Talks to the server without the game.</summary>
sealed class BareClient(string address)
{
    readonly HttpClient http = new();
    byte[] key = [];
    string timestamp = "", accessToken = "";
    int userId;

    /// <summary>Names the guest at the next login.</summary>
    public string Mid { get; private set; } = "";

    public async Task LogIn()
    {
        var login = Read<ToC_guestlogin>(await Send(Prepare(new ToS_guestlogin { mid = Mid })));
        (userId, accessToken, Mid) = (login.userId, login.accessToken, login.mid);
        (key, timestamp) = (Convert.FromBase64String(login.hmacKey), login.utcTimeStamp.ToString());
    }

    /// <summary>Makes the bytes of a request and signs them. They may be sent more than once.</summary>
    public PreparedRequest Prepare(ToS_Base request)
    {
        if (request is ToS_UBase own)
            (own.userId, own.accessToken) = (userId, accessToken);
        var operation = Packets.parsePacketName(request);
        var body = PacketJson.Write(new RequestPacketFrame { code = operation, data = request });
        return new(operation, body, key.Length == 0 ? "" : Crypto.Signature(body, timestamp, key));
    }

    public async Task<byte[]> Send(PreparedRequest prepared)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address + prepared.Operation) { Content = new ByteArrayContent(prepared.Body) };
        if (prepared.Signature != "")
        {
            request.Headers.Add("timestamp", timestamp);
            request.Headers.Add("signature", prepared.Signature);
        }
        using var reply = await http.SendAsync(request);
        return await reply.Content.ReadAsByteArrayAsync();
    }

    public async Task<T> Ask<T>(ToS_Base request) where T : ToC_Base => Read<T>(await Send(Prepare(request)));

    static T Read<T>(byte[] reply) where T : ToC_Base
    {
        var data = PacketJson.Member(reply, "data");
        return data.IsEmpty ? throw new RefusedException(Encoding.UTF8.GetString(reply)) : PacketJson.Read<T>(data.Span);
    }
}

readonly record struct PreparedRequest(string Operation, byte[] Body, string Signature);

/// <summary>The server refused a request; the message is its reply.</summary>
sealed class RefusedException(string reply) : Exception(reply);
