using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>A server that answers as the test says, refuses everything else, and keeps what it was asked.</summary>
sealed class ScriptedServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly ConcurrentDictionary<string, Func<Received, Answer>> answers = [];

    public ScriptedServer()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    public ConcurrentQueue<Received> Requests { get; } = [];

    public Received Last => Requests.Last();

    /// <summary>Answers these operations with replies that tell nothing.</summary>
    public void Accept(params string[] operations)
    {
        foreach (var operation in operations)
            Reply(operation, "{\"data\":{}}");
    }

    /// <summary>Answers an operation with this reply.</summary>
    public void Reply(string operation, ToC_Base reply, string? cookie = null) =>
        Answers(operation, _ => new(Envelope("data", reply), Cookie: cookie));

    /// <summary>Answers an operation with these very letters.</summary>
    public void Reply(string operation, string body, int status = 200) => Answers(operation, _ => new(body, status));

    public void Refuse(string operation, int code, string message = "", string extra = "") =>
        Reply(operation, Envelope("error", new ToC_Error { errCode = code, errMsg = message, errMsgEx = extra }));

    public void Answers(string operation, Func<Received, Answer> answer) => answers[operation] = answer;

    public void Dispose() => listener.Close();

    static string Envelope(string member, ToC_Base content) => $"{{\"{member}\":{Encoding.UTF8.GetString(PacketJson.Write(content))}}}";

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync();
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            using var body = new MemoryStream();
            await context.Request.InputStream.CopyToAsync(body);
            var operation = context.Request.Url!.Segments[^1];
            var received = new Received(operation, body.ToArray(), context.Request.Headers.AllKeys.ToDictionary(key => key!, key => context.Request.Headers[key]!));
            Requests.Enqueue(received);
            var answer = answers.TryGetValue(operation, out var script) ? script(received)
                : new(Envelope("error", new ToC_Error { errCode = 30001, errMsg = $"The test has no answer to '{operation}'" }));
            if (answer.Cookie != null)
                context.Response.Headers["Set-Cookie"] = answer.Cookie;
            context.Response.StatusCode = answer.Status;
            context.Response.Close(answer.File ?? Encoding.UTF8.GetBytes(answer.Body), willBlock: false);
        }
    }

    public sealed record Received(string Operation, byte[] Body, Dictionary<string, string> Headers)
    {
        public string Text => Encoding.UTF8.GetString(Body);
    }

    public sealed record Answer(string Body, int Status = 200, string? Cookie = null, byte[]? File = null);
}
