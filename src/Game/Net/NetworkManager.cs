using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The client of the game server: sends requests, keeps the session, and locks the screen while a reply is awaited.</summary>
public sealed class NetworkManager : Singleton<NetworkManager>
{
    const double timeout = 60;
    const float RepeatSeconds = 4;
    const string GatewayOperation = "zunoendpoint";
    const string SessionCookie = "zuno";

    /// <summary>Requests that a second tap must not send again.</summary>
    static readonly string[] sentOnce =
        [nameof(ToS_stagestart), nameof(ToS_stagecontinue), nameof(ToS_stageranking), nameof(ToS_stageinfo), nameof(ToS_stageresult)];

    string session = "";

    public enum ErrorReason { unknown = 0, timeout, wwwError, responseCodeError, packetParsingError, serverError, noError }

    /// <summary>Raised with every reply and the sender's own arguments, before the sender hears of it.</summary>
    public event Action<ToC_Base, object[]>? onResponse;

    /// <summary>Raised for every request that got no usable reply.</summary>
    public event Action<FailedRequest>? onRequestError;

    /// <summary>The key of this login; requests are signed once there is one.</summary>
    public byte[]? hmac { get; private set; }

    /// <summary>Unix time of the login, by the clock of this device and by that of the server.</summary>
    public long loginTime { get; private set; }

    public long serverTime { get; private set; }

    public string clientVersion { get; set; } = "";

    public int sendPacketCount { get; private set; }

    /// <summary>The last request and reply, without their secrets.</summary>
    public string lastReq { get; private set; } = "";

    public string lastRes { get; private set; } = "";

    /// <summary>Unix time of the last reply; -1 before the first.</summary>
    public long lastSentTime { get; private set; } = -1;

    /// <summary>Names of the requests that are dropped when they are sent again now.</summary>
    public List<string> pendingList { get; } = [];

    /// <summary>An error report went out since the title was shown.</summary>
    public bool alreadySent { get; set; }

    /// <summary>Takes the key and the clock of a login reply; from now on requests are signed.</summary>
    public void BeginSession(string hmacKey, long utcTimeStamp)
    {
        hmac = Convert.FromBase64String(hmacKey);
        serverTime = utcTimeStamp;
        loginTime = World.Time.UnixNow;
    }

    /// <param name="callback">Gets the reply, after the user's state took over what it tells.</param>
    /// <param name="onFailure">Runs once instead, when no reply can come any more.</param>
    /// <param name="args">Handed on to <see cref="onResponse"/>.</param>
    public void sendPacket(ToS_Base packet, Action<ToC_Base>? callback = null, Action? onFailure = null, params object[] args)
    {
        World.Input.EndTaps();
        var name = packet.GetType().Name;
        if (sentOnce.Contains(name))
        {
            if (pendingList.Contains(name))
            {
                onFailure?.Invoke();
                return;
            }
            // Whoever has asked for something else in between means it.
            pendingList.Clear();
            pendingList.Add(name);
            StartRoutine(AllowAgain(name));
        }
        StartRoutine(Send(packet, callback, onFailure, args));
    }

    /// <summary>Sends a failed request again, whatever was sent lately. One of an older login belongs to nobody any more.</summary>
    internal void Repeat(ToS_Base packet, Action<ToC_Base>? callback, Action? onFailure, int attempt)
    {
        if (IsOfOlderLogin(packet))
            onFailure?.Invoke();
        else
            StartRoutine(Send(packet, callback, onFailure, [], attempt));
    }

    /// <summary>The same for a sender who knows the class of its reply.</summary>
    public void sendPacket<TReply>(ToS_Base packet, Action<TReply> callback, Action? onFailure = null) where TReply : ToC_Base =>
        sendPacket(packet, reply => callback((TReply)reply), onFailure);

    /// <summary>The headers that prove who sends these bytes; the server's clock counts.</summary>
    public (string Signature, string Timestamp) makeSignature(ReadOnlySpan<byte> body, byte[] key)
    {
        var timestamp = (World.Time.UnixNow + serverTime - loginTime).ToString();
        return (Crypto.Signature(body, timestamp, key), timestamp);
    }

    public void sendErrorLog(string subject, string msg, int serverErrorCode = -1)
    {
        if (alreadySent)
            return;
        alreadySent = true;
        StartRoutine(ErrorReport.Send(subject, msg, serverErrorCode));
    }

    /// <summary>Reports that the gateway failed, whatever was reported before.</summary>
    public void sendErrorLogForEndPoint() => StartRoutine(ErrorReport.Send("body empty", "", -1));

    IEnumerator<Wait> Send(ToS_Base packet, Action<ToC_Base>? callback, Action? onFailure, object[] args, int attempt = 1)
    {
        using var waiting = new WaitForReply(this);
        using var backKey = PopupManager.instance.EscapeLock.Take();
        if (clientVersion == "")
            yield return Wait.Run(ClientVersion.getClientVersion(version => clientVersion = version));

        if (packet.requestId == "")
            packet.requestId = Guid.NewGuid().ToString("N");
        var replyType = Packets.ReplyType(Packets.parsePacketName(packet))!;
        var request = Prepare(packet);
        var clock = World.Time;
        var job = World.Background.Run(cancel => PacketOutcome.Of(request, replyType, clock, cancel));
        yield return Wait.Run(job.Within(timeout));

        var outcome = job.TimedOut ? new(ErrorReason.timeout) : job.Result;
        if (IsOfOlderLogin(packet))
            onFailure?.Invoke();
        else if (outcome.Reason != ErrorReason.noError)
            Fail(new(packet, outcome, callback, onFailure, attempt));
        else if (!TrySucceed(outcome, callback, args))
            Fail(new(packet, new(ErrorReason.unknown), callback, onFailure, attempt));
    }

    /// <summary>Somebody has logged in since, perhaps another player, whom it doesn't concern.</summary>
    static bool IsOfOlderLogin(ToS_Base packet) => packet is ToS_UBase { accessToken: var token } && token != GlobalDataManager.UserData.accessToken;

    HttpRequestMessage Prepare(ToS_Base packet)
    {
        packet.gameDataVersion = MasterData.instance.gameDataVersion ?? "";
        packet.clientVersion = clientVersion;
        if (packet is ToS_UBase own)
        {
            own.userId = GlobalDataManager.UserData.userID;
            own.accessToken = GlobalDataManager.UserData.accessToken;
        }
        var operation = Packets.parsePacketName(packet);
        var body = PacketJson.Write(new RequestPacketFrame { code = operation, data = packet });
        lastReq = Secrets.Blank(body);

        var server = operation == GatewayOperation ? ZNBuildHelper.gatewayUrl : ZNBuildHelper.serverUrl;
        var request = Http.Post(new Uri(Http.Below(server, operation), UriKind.RelativeOrAbsolute), body);
        request.Headers.Add("request", packet.requestId);
        if (session != "")
            request.Headers.Add("Cookie", session);
        if (hmac != null)
        {
            var (signature, timestamp) = makeSignature(body, hmac);
            request.Headers.Add("timestamp", timestamp);
            request.Headers.Add("signature", signature);
        }
        return request;
    }

    /// <summary>A screen can't open without its main record, which another maker's reply may lack: nothing is left of that screen then.
    /// Our own server never leaves it out. There it would be a mistake of ours.</summary>
    bool TrySucceed(PacketOutcome outcome, Action<ToC_Base>? callback, object[] args)
    {
        var popups = PopupManager.instance;
        var open = popups.openPopups.ToArray();
        try
        {
            Succeed(outcome, callback, args);
            return true;
        }
        catch (Exception lack) when (ZNBuildHelper.isOtherServer)
        {
            Log.Warning($"{outcome.Reply!.GetType().Name} lacks something: {lack.Message}");
            foreach (var unfinished in popups.openPopups.Except(open).ToArray())
                popups.doClose(unfinished, ignoreCloseMsg: true);
            return false;
        }
    }

    void Succeed(PacketOutcome outcome, Action<ToC_Base>? callback, object[] args)
    {
        var reply = outcome.Reply!;
        foreach (var cookie in outcome.Cookies)
            parseCookie(cookie);
        lastSentTime = World.Time.UnixNow;
        lastRes = $"### ResponsePacket({reply.GetType().Name}) = {outcome.Text}";
        Logger.Log(lastRes);
        HeartBeat.instance.SendHeartBeat();
        if (reply is ToC_UBase possessions)
            GlobalDataManager.processBaseData(possessions);
        onResponse?.Invoke(reply, args);
        callback?.Invoke(reply);
    }

    void Fail(FailedRequest failed)
    {
        // The player may try again at once.
        pendingList.Remove(failed.Request.GetType().Name);
        // How a play ended is told once more before the player hears of the trouble.
        if (failed is { Attempt: 1, IsPassing: true, Request: ToS_stageresult or ToS_teambattleend })
        {
            failed.Retry();
            return;
        }
        try
        {
            onRequestError?.Invoke(failed);
        }
        finally
        {
            if (!failed.Offered)
                failed.GiveUp();
        }
    }

    /// <summary>Takes the session out of a cookie header: its first item of the game's own name.</summary>
    void parseCookie(string cookie)
    {
        var own = cookie.Split(';').FirstOrDefault(static item => item.StartsWith(SessionCookie, StringComparison.OrdinalIgnoreCase));
        if (own?.Split('=').Length == 2)
            session = own;
    }

    IEnumerator<Wait> AllowAgain(string name)
    {
        yield return Wait.Seconds(RepeatSeconds);
        pendingList.Remove(name);
    }

    /// <summary>Covers the screen until the last awaited reply has come.</summary>
    sealed class WaitForReply : IDisposable
    {
        readonly NetworkManager owner;
        readonly InputGuard.Hold guard = PopupManager.instance.FrontGuard.Take();

        public WaitForReply(NetworkManager owner)
        {
            this.owner = owner;
            owner.sendPacketCount++;
            PopupManager.instance.Open<PopupWait>();
        }

        public void Dispose()
        {
            guard.Dispose();
            if (--owner.sendPacketCount == 0)
                PopupManager.instance.Close<PopupWait>();
        }
    }
}
