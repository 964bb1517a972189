using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A request that got no usable reply, and what its sender still waits for.</summary>
public sealed class FailedRequest
{
    /// <summary>The server's code for trouble of its own, such as a full disk.</summary>
    public const int ServerTrouble = 29004;

    readonly Action<ToC_Base>? callback;
    Action? onFailure;

    internal FailedRequest(ToS_Base request, PacketOutcome outcome, Action<ToC_Base>? callback, Action? onFailure, int attempt)
    {
        Attempt = attempt;
        Request = request;
        Reason = outcome.Reason;
        Error = outcome.Error;
        Text = outcome.Text;
        this.callback = callback;
        this.onFailure = onFailure;
    }

    public ToS_Base Request { get; }

    public NetworkManager.ErrorReason Reason { get; }

    /// <summary>1 for a request that was sent once.</summary>
    public int Attempt { get; }

    /// <summary>What the server said; null for other reasons, and when that can't be read.</summary>
    public ToC_Error? Error { get; }

    /// <summary>The line broke, or the server had trouble of its own: the same request may well succeed in a moment.</summary>
    public bool IsPassing => Reason == NetworkManager.ErrorReason.wwwError || Error?.errCode == ServerTrouble;

    /// <summary>The server objects to the login or the program, and hasn't looked at the request.</summary>
    public bool IsAboutLogin => Error is { errCode: >= 20001 and <= 20005 or >= 20012 and <= 20015 };

    /// <summary>The server has looked at the request and won't have it, however often it is sent.</summary>
    public bool IsRefused => Error != null && !IsPassing && !IsAboutLogin;

    /// <summary>Nobody waits for it, and the next one comes by itself.</summary>
    public bool IsSignOfLife => Request is ToS_heartbeat && callback == null;

    /// <summary>What went wrong, for logs.</summary>
    public string Text { get; }

    /// <summary>Set by code that offers the player another try, and then calls <see cref="Retry"/> or <see cref="GiveUp"/>.</summary>
    public bool Offered { get; set; }

    /// <summary>Sends the same request once more, for the same sender.</summary>
    public void Retry() => NetworkManager.instance.Repeat(Request, callback, OnceOnly.Take(ref onFailure), Attempt + 1);

    /// <summary>Tells the sender, once, that no reply will come.</summary>
    public void GiveUp() => OnceOnly.Take(ref onFailure)?.Invoke();
}
