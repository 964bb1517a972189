using System.Net;
using System.Net.Sockets;

namespace Zuno.Game;

/// <summary>A TCP connection whose operations begin at once and report their end on a thread of the system.</summary>
public sealed class TcpSocket
{
    Socket? socket;

    public enum ConnectState { none = 0, pending, connected }

    /// <summary>The operation, or its callback, in which an exception came.</summary>
    public enum ExceptionPlace { connect = 0, connectCallback, recv, recvCallback, send, sendCallback, disconnect, disconnectCallback }

    public ConnectState connState { get; private set; }

    /// <summary>A receive is under way; a second one is refused.</summary>
    public bool receiving { get; private set; }

    /// <summary>Gets what went wrong; the callback of that operation isn't called.</summary>
    public Action<ExceptionPlace, Exception>? exceptionAction { get; set; }

    /// <returns>False when it is connected already, or about to be.</returns>
    public bool connect(string url, int port, Action connectDone)
    {
        if (connState != ConnectState.none)
            return false;
        connState = ConnectState.pending;
        Run(ExceptionPlace.connect, async () =>
        {
            try
            {
                var address = (await Dns.GetHostAddressesAsync(url))[0];
                socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
                await socket.ConnectAsync(address, port);
                connState = ConnectState.connected;
            }
            catch
            {
                socket?.Dispose();
                connState = ConnectState.none;
                throw;
            }
        }, connectDone);
        return true;
    }

    public bool send(byte[] buffer, int offset, int length, Action<IOProperties> complete) => send(new(buffer, offset, length, complete));

    /// <summary>Sends all of the given bytes before it reports.</summary>
    public bool send(IOProperties data)
    {
        if (connState != ConnectState.connected)
            return false;
        Run(ExceptionPlace.send, async () =>
        {
            do
            {
                data.transferredBytes = await socket!.SendAsync(data.Rest);
                data.offset += data.transferredBytes;
                data.length -= data.transferredBytes;
            }
            while (data.length > 0);
        }, () => data.completeCallback(data));
        return true;
    }

    public bool recv(byte[] buffer, int offset, int length, Action<IOProperties> complete) => recv(new(buffer, offset, length, complete));

    /// <summary>Reports the first bytes that come; 0 when the other side closed the connection.</summary>
    public bool recv(IOProperties data)
    {
        if (receiving || connState != ConnectState.connected)
            return false;
        receiving = true;
        Run(ExceptionPlace.recv, async () =>
        {
            try
            {
                data.transferredBytes = await socket!.ReceiveAsync(data.Rest);
            }
            finally
            {
                receiving = false;
            }
        }, () => data.completeCallback(data));
        return true;
    }

    public bool disconnect(Action? _disconnectCallback = null)
    {
        if (connState == ConnectState.none)
            return false;
        Run(ExceptionPlace.disconnect, () =>
        {
            connState = ConnectState.none;
            receiving = false;
            socket?.Dispose();
            return Task.CompletedTask;
        }, _disconnectCallback);
        return true;
    }

    async void Run(ExceptionPlace place, Func<Task> work, Action? done)
    {
        try
        {
            await Task.Run(work).ConfigureAwait(false);
            // The place of a callback follows that of its operation.
            place++;
            done?.Invoke();
        }
        catch (Exception error)
        {
            exceptionAction?.Invoke(place, error);
        }
    }

    /// <summary>A piece of a buffer that travels.</summary>
    public sealed class IOProperties(byte[] buffer, int offset, int length, Action<IOProperties> completeCallback)
    {
        public byte[] buffer { get; } = buffer;

        public int offset { get; set; } = offset;

        public int length { get; set; } = length;

        /// <summary>How many bytes the last transfer moved.</summary>
        public int transferredBytes { get; set; }

        public Action<IOProperties> completeCallback { get; } = completeCallback;

        internal Memory<byte> Rest => buffer.AsMemory(offset, length);
    }
}
