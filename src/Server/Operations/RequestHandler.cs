using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Answers requests: one after the other for each player, each one committed before its reply leaves.</summary>
sealed class RequestHandler(Store store, Realm realm, Faults faults)
{
    /// <summary>Kept until it is delivered.</summary>
    const string AnyReply = "reply";

    /// <summary>Kept until the next play ends: the game asks after the end of a play until it has read the reply, also after a power cut, and whatever came in between.</summary>
    const string ReplyToEnd = "end";

    readonly ConcurrentDictionary<int, SemaphoreSlim> turns = new();

    readonly LastChanges lastChanges = new();

    /// <summary>Raised for an exception in the server's own code.</summary>
    public event Action<Exception>? Mistake;

    /// <summary>Raised when an operation wasn't allowed, with the reason.</summary>
    public event Action<string, string>? Refused;

    /// <summary>Raised when an operation has changed something of a player, with the id of its request.</summary>
    public event Action<string, string>? Changed;

    public async Task Answer(HttpContext http, string name)
    {
        var fault = faults.Next(name);
        if (fault == Fault.Lost)
        {
            http.Abort();
            return;
        }
        var delivery = new Delivery(http, fault, fault == Fault.Late ? faults.Delay : default);
        try
        {
            Refusal.Unless(fault != Fault.Refused, "a fault on purpose", faults.RefusalCode);
            Refusal.Unless(fault != Fault.Trouble, "a fault on purpose", Refusal.Trouble);
            var bytes = await Body.Read(http.Request) ?? throw new Refusal(Refusal.General, "the request is too large");
            var body = new SignedBody(bytes, http.Request.Headers);
            var operation = Operation.Find(name) ?? throw new Refusal(Refusal.General, $"{name} is not served yet");
            Refusal.Unless(PacketJson.Member(bytes, "code").Span.SequenceEqual(Encoding.UTF8.GetBytes($"\"{name}\"")), "another operation");
            var data = PacketJson.Member(bytes, "data");
            var request = (ToS_Base)PacketJson.Read(data.Span, operation.RequestType);
            Refusal.Unless(!PacketJson.HasGaps(data.Span), "null in a list");

            if (request is ToS_UBase own)
                await AnswerPlayer(operation, own, body, delivery);
            else
                await delivery.Send(Commit(() => AnswerVisitor(operation, request, body, http)));
        }
        catch (Refusal refusal)
        {
            await Refuse(refusal);
        }
        catch (Exception malformed) when (malformed is JsonException or BadHttpRequestException)
        {
            await Refuse(new(Refusal.General, malformed.Message));
        }
        catch (Exception mistake) when (!http.RequestAborted.IsCancellationRequested)
        {
            Mistake?.Invoke(mistake);
            await delivery.Send(Delivery.Frame("error", new Refusal(Refusal.Trouble, mistake.GetType().Name).Reply));
        }

        Task Refuse(Refusal refusal)
        {
            Refused?.Invoke(name, refusal.Message);
            return delivery.Send(Delivery.Frame("error", refusal.Reply));
        }
    }

    byte[] AnswerVisitor(Operation operation, ToS_Base request, SignedBody body, HttpContext http)
    {
        var visitor = new Visitor(store, realm, body, $"{http.Request.Scheme}://{http.Request.Host}/");
        var reply = operation.Run(visitor, request);
        visitor.Save();
        return Delivery.Frame("data", reply);
    }

    async Task AnswerPlayer(Operation operation, ToS_UBase request, SignedBody body, Delivery delivery)
    {
        // Otherwise each number that somebody tries would take memory for good.
        Refusal.Unless(turns.ContainsKey(request.userId) || Commit(() => store.HasPlayer(request.userId)), "nobody has this number", Refusal.LoggedOut);
        var turn = turns.GetOrAdd(request.userId, static _ => new SemaphoreSlim(1));
        await turn.WaitAsync();
        try
        {
            var (reply, kept, isNew) = Commit(() => AnswerOnce(operation, request, body));
            if (isNew)
            {
                lastChanges.Add(request.userId, body.RequestId, reply);
                Changed?.Invoke(operation.Name, body.RequestId);
            }
            var isThere = await delivery.Send(reply);
            if (isThere)
                realm.CutShort.TryRemove(new(request.userId, body.RequestId));
            else if (kept)
                realm.CutShort[request.userId] = body.RequestId;
            if (isThere && kept && KindOf(request, body) == AnyReply)
            {
                lock (store)
                    store.ForgetReply(request.userId, AnyReply);
            }
        }
        finally
        {
            turn.Release();
        }
    }

    /// <returns>The reply, whether it is kept for the case that it doesn't arrive, and whether this request changed something just now.</returns>
    (byte[] Reply, bool Kept, bool IsNew) AnswerOnce(Operation operation, ToS_UBase request, SignedBody body)
    {
        var player = new Player(store, realm, request.userId);
        var account = player.Account;
        if (!SignedBody.AreSame(account.AccessToken, request.accessToken))
            throw new Refusal(Refusal.LoggedOut, "somebody has logged in since", "ERROR_OPENED_ELSEWHERE");
        Refusal.Unless(body.IsSignedWith(account.HmacKey), "the signature is another one", Refusal.LoggedOut);

        // The id stays the same when somebody asks again after another login.
        var known = body.RequestId == "" ? SHA256.HashData(body.Bytes) : Encoding.UTF8.GetBytes(body.RequestId);
        var kind = KindOf(request, body);
        if (store.KeptReply(player.Id, kind, known) is { } undelivered)
            return (Again(undelivered), true, false);
        if (lastChanges.Find(player.Id, body.RequestId) is { } answered)
            return (Again(answered), false, false);
        var answer = operation.Run(player, request);
        if (answer is ToC_UBase common)
            player.Show(common);
        var reply = Delivery.Frame("data", answer);
        var isNew = player.Save();
        if (isNew)
            store.Keep(player.Id, kind, known, reply);
        return (reply, isNew, isNew);

        // Other requests may have changed the balances since, and the times of the hearts have gone on.
        byte[] Again(byte[] reply)
        {
            var answer = (ToC_Base)PacketJson.Read(PacketJson.Member(reply, "data").Span, operation.ReplyType);
            if (answer is ToC_UBase common)
                player.ShowBalances(common);
            return Delivery.Frame("data", answer);
        }
    }

    /// <summary>What has no id can't be known again once its reply was delivered.</summary>
    static string KindOf(ToS_UBase request, SignedBody body) =>
        body.RequestId != "" && request is ToS_stageresult or ToS_teambattleend or ToS_minigameend ? ReplyToEnd : AnyReply;

    T Commit<T>(Func<T> change)
    {
        lock (store)
            return store.Change(change);
    }
}
