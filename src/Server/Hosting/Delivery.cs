using System.Text;
using Microsoft.AspNetCore.Http;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Sends a reply and finds out whether it arrived.</summary>
sealed class Delivery(HttpContext http, Fault fault, TimeSpan delay)
{
    /// <summary>The envelope of a reply: one member, "data" or "error".</summary>
    public static byte[] Frame(string member, ToC_Base content) =>
        [.. Encoding.UTF8.GetBytes($"{{\"{member}\":"), .. PacketJson.Write(content), (byte)'}'];

    /// <returns>False when the connection broke first.</returns>
    public async Task<bool> Send(byte[] reply)
    {
        if (delay > TimeSpan.Zero)
            await Task.Delay(delay);
        if (fault == Fault.ReplyLost)
        {
            http.Abort();
            return false;
        }
        if (http.RequestAborted.IsCancellationRequested)
            return false;
        if (fault == Fault.Unreadable)
            reply = reply[..(reply.Length / 2)];
        else if (fault == Fault.Empty)
            reply = "{\"data\":{}}"u8.ToArray();
        try
        {
            http.Response.ContentType = "application/json";
            http.Response.ContentLength = reply.Length;
            await http.Response.Body.WriteAsync(reply, http.RequestAborted);
            await http.Response.CompleteAsync();
        }
        catch (Exception broken) when (broken is IOException or OperationCanceledException)
        {
            return false;
        }
        return !http.RequestAborted.IsCancellationRequested;
    }
}
