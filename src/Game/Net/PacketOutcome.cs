using System.Net;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How a request ended. All of it is read beside the game's thread, so that a long reply costs no frame.</summary>
sealed record PacketOutcome(NetworkManager.ErrorReason Reason)
{
    public ToC_Base? Reply { get; private init; }

    public ToC_Error? Error { get; private init; }

    /// <summary>The reply without its secrets, or what went wrong.</summary>
    public string Text { get; private init; } = "";

    public IReadOnlyList<string> Cookies { get; private init; } = [];

    public static async Task<PacketOutcome> Of(HttpRequestMessage request, Type replyType, GameTime clock, CancellationToken cancel)
    {
        try
        {
            var reply = await Http.Send(request, cancel);
            return reply.IsError
                ? new(NetworkManager.ErrorReason.wwwError) { Text = $"{reply.Status} {(HttpStatusCode)reply.Status}" }
                : Read(reply, replyType, clock.UnixNow);
        }
        // Whatever it was, the sender must hear of it.
        catch (Exception error) when (error is not OperationCanceledException)
        {
            return new(NetworkManager.ErrorReason.wwwError) { Text = error.Message };
        }
    }

    static PacketOutcome Read(HttpReply reply, Type replyType, long now)
    {
        var body = Http.TextOf(reply.Body);
        try
        {
            var data = PacketJson.Member(body, "data");
            if (!data.IsEmpty)
            {
                return new(NetworkManager.ErrorReason.noError)
                {
                    Reply = (ToC_Base)PacketJson.Read(data.Span, replyType, now),
                    Text = Secrets.Blank(data.Span),
                    Cookies = reply.Cookies,
                };
            }
            var error = PacketJson.Member(body, "error");
            if (!error.IsEmpty)
                return new(NetworkManager.ErrorReason.serverError) { Error = ReadError(error), Text = Secrets.Blank(error.Span) };
            return new(NetworkManager.ErrorReason.packetParsingError) { Text = "The reply has neither data nor an error" };
        }
        catch (JsonException error)
        {
            return new(NetworkManager.ErrorReason.packetParsingError) { Text = error.Message };
        }
    }

    static ToC_Error? ReadError(ReadOnlyMemory<byte> json)
    {
        try
        {
            return PacketJson.Read<ToC_Error>(json.Span);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
