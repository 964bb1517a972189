using System.Text.Json;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>A player while one request is answered. Documents are read when asked for and written back when they changed.</summary>
sealed class Player(Store store, Realm realm, int id)
{
    static readonly JsonSerializerOptions json = new() { IgnoreReadOnlyProperties = true };

    readonly Dictionary<string, (object Document, byte[]? Saved)> documents = [];

    public int Id => id;

    public MasterTables Tables => realm.Tables;

    public Settings Settings => realm.Settings;

    public Realm Realm => realm;

    /// <summary>Unix time, the same for the whole request.</summary>
    public long Now { get; } = realm.Now;

    public News News { get; } = new();

    public Account Account => Get<Account>();

    public Wallet Wallet => Get<Wallet>();

    public Progress Progress => Get<Progress>();

    public Characters Characters => Get<Characters>();

    public Items Items => Get<Items>();

    public Mailbox Mailbox => Get<Mailbox>();

    public Rooms Rooms => Get<Rooms>();

    /// <summary>The player who owns a name, such as a social account. Only to be looked at.</summary>
    public Player? Find(string name) => store.OwnerOf(name) is { } owner ? new Player(store, realm, owner) : null;

    /// <param name="run">Which run of an event, for what is kept anew each time.</param>
    public T Get<T>(string? run = null) where T : notnull, new()
    {
        var name = run == null ? typeof(T).Name : $"{typeof(T).Name} {run}";
        if (!documents.TryGetValue(name, out var held))
        {
            var saved = store.Read(id, name);
            held = (saved == null ? new T() : Parse<T>(name, saved), saved);
            documents.Add(name, held);
        }
        return (T)held.Document;
    }

    /// <summary>A document that can't be read is the server's trouble, not a mistake of the request.</summary>
    T Parse<T>(string name, byte[] saved) where T : notnull
    {
        try
        {
            return JsonSerializer.Deserialize<T>(saved, json)!;
        }
        catch (JsonException damage)
        {
            throw new InvalidDataException($"{name} of player {id} can't be read", damage);
        }
    }

    /// <summary>The number of the day whose things the player has. It begins a little early, as the client's countdowns may be ahead.</summary>
    public int DayNumber => Calendar.Day(Now + CoolTime.Tolerance);

    /// <summary>Seconds until the next one.</summary>
    public long DayLeft => Calendar.Midnight(DayNumber + 1) - Now;

    /// <summary>What is kept for today and begins anew at midnight, such as free plays that were taken.</summary>
    public T Today<T>() where T : notnull, new() => On<T>(DayNumber);

    /// <summary>The same for what the player has collected: it isn't lost before the very midnight.</summary>
    public T UntilMidnight<T>() where T : notnull, new() => On<T>(Calendar.Day(Now));

    /// <summary>What is kept for a day.</summary>
    public T On<T>(int day) where T : notnull, new() => Get<DayState<T>>(typeof(T).Name).On(day);

    /// <summary>What was kept for the days before.</summary>
    public IEnumerable<T> Before<T>(int day) where T : notnull, new() => Get<DayState<T>>(typeof(T).Name).Before(day);

    /// <summary>Takes a name that only one player can have, once: such as a receipt.</summary>
    /// <returns>Whether it was still free.</returns>
    public bool Claim(string name) => store.Claim(name, id);

    /// <summary>Takes such a name from whoever has it.</summary>
    public void Take(string name) => store.Bind(name, id);

    /// <summary>Puts another document in the place of the one that is there.</summary>
    public void Set<T>(T document) where T : notnull, new()
    {
        Get<T>();
        documents[typeof(T).Name] = (document!, documents[typeof(T).Name].Saved);
    }

    /// <returns>Whether anything changed.</returns>
    public bool Save()
    {
        var changed = false;
        foreach (var (name, (document, saved)) in documents)
        {
            var now = JsonSerializer.SerializeToUtf8Bytes(document, document.GetType(), json);
            if (now.AsSpan().SequenceEqual(saved))
                continue;
            store.Write(id, name, now);
            changed = true;
        }
        return changed;
    }
}
