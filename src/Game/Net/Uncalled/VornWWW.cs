using System.Text;

namespace Zuno.Game;

/// <summary>The smallest HTTP client: one GET over a socket of its own. It reports on a thread of the system.</summary>
public sealed class VornWWW
{
    const int FirstBuffer = 65_536;
    const int LargestReply = 64 << 20;

    public Dictionary<string, string> requestHeader { get; } = [];

    public void setHeader(string key, string val) => requestHeader[key] = val;

    /// <param name="result">Gets the reply, or null when none came or it can't be read.</param>
    public void req(string url, Action<WWWResult?> result)
    {
        var address = new Uri(url);
        var socket = new TcpSocket { exceptionAction = (_, _) => result(null) };
        socket.connect(address.Host, address.Port, () =>
        {
            var request = Encoding.UTF8.GetBytes(RequestText(address));
            socket.send(request, 0, request.Length, _ => Receive(socket, new byte[FirstBuffer], 0, result));
        });
    }

    string RequestText(Uri address)
    {
        var text = new StringBuilder($"GET {address.PathAndQuery} HTTP/1.0\r\n");
        foreach (var (name, value) in requestHeader)
            text.Append($"{name}: {value}\r\n");
        return text.Append("\r\n").ToString();
    }

    static void Receive(TcpSocket socket, byte[] buffer, int received, Action<WWWResult?> result) =>
        socket.recv(buffer, received, buffer.Length - received, data =>
        {
            received += data.transferredBytes;
            if (data.transferredBytes <= 0)
            {
                socket.disconnect();
                result(WWWResult.Parse(buffer, received));
                return;
            }
            if (received == buffer.Length)
            {
                if (received >= LargestReply)
                    throw new InvalidDataException("The reply is too long");
                Array.Resize(ref buffer, 2 * buffer.Length);
            }
            Receive(socket, buffer, received, result);
        });

    /// <summary>A reply: its status line, its headers, and where its body lies in the received bytes.</summary>
    public sealed class WWWResult
    {
        public string responseVersion { get; private init; } = "";

        public int responseCode { get; private init; }

        public string responseMessage { get; private init; } = "";

        public Dictionary<string, string> responseHeader { get; } = [];

        public byte[] buffer { get; private init; } = [];

        public int bodyStartIdx { get; private set; }

        public int bodyLength { get; private set; }

        public static WWWResult Parse(byte[] buffer, int length)
        {
            var offset = 0;
            var status = StringHelper.readLine(buffer, ref offset);
            if (string.IsNullOrEmpty(status))
                throw new InvalidDataException("invalid status line");
            var parts = status.Split(' ', 3);
            if (parts.Length < 2)
                throw new InvalidDataException("invalid status line. not exist space.");
            if (parts.Length < 3)
                throw new InvalidDataException("invalid status line. not exist second space.");
            var result = new WWWResult { buffer = buffer, responseVersion = parts[0], responseCode = int.Parse(parts[1]), responseMessage = parts[2] };
            while (StringHelper.readLine(buffer, ref offset) is { Length: > 0 } line)
            {
                var colon = line.IndexOf(':');
                if (colon < 0)
                    throw new InvalidDataException("invalid header. header line : " + line);
                result.responseHeader[line[..colon]] = line[(colon + 1)..].TrimStart();
            }
            result.bodyStartIdx = offset;
            result.bodyLength = length - offset;
            return result;
        }
    }
}
