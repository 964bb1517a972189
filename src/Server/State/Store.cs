using System.Text;
using Microsoft.Data.Sqlite;

namespace Zuno.Server;

/// <summary>What became of the players' progress when it was opened.</summary>
enum StoreState { Sound, TakenFromCopy, BegunAnew }

/// <summary>All that the server remembers. It stands in two files: each change is written into the first and then into its copy, so that a fault in one of them costs nothing.
/// Whoever uses it holds its lock.</summary>
sealed class Store : IDisposable
{
    /// <summary>How often a change begins anew when the disk or another program is in its way.</summary>
    const int Tries = 3;

    /// <summary>Who owns names that only one player can have: their documents belong to no player.</summary>
    const int Nobody = 0;

    readonly StoreFile file;
    readonly string copyPath;

    /// <summary>Null while it can't be written.</summary>
    StoreFile? copy;

    /// <summary>What the running change has written so far.</summary>
    readonly List<Action<StoreFile>> written = [];

    public Store(string path)
    {
        copyPath = path + ".copy";
        var isFirst = !File.Exists(path) && !File.Exists(copyPath);
        var found = StoreFile.Open(path);
        copy = StoreFile.Open(copyPath);
        if (copy != null && (found == null || found.Changes.IsBehind(copy.Changes)))
        {
            found?.Dispose();
            found = copy.CopyTo(path, keepsOld: true);
            State = StoreState.TakenFromCopy;
        }
        else if (found == null)
        {
            using var sound = StoreFile.Create();
            // When the game was killed while it replaced a damaged file, the new one lies there whole.
            var isSaved = sound.TakeSoundFrom(path) | sound.TakeSoundFrom(copyPath) | sound.TakeSoundFrom(path + StoreFile.BegunEnd);
            found = sound.CopyTo(path, keepsOld: true);
            StoreFile.PutAside(copyPath);
            State = isFirst ? StoreState.Sound : isSaved ? StoreState.TakenFromCopy : StoreState.BegunAnew;
        }
        file = found;
        if (copy?.Changes == file.Changes)
            copy.Hurry();
        else
            CopyAll();
    }

    /// <summary>Whether the players' progress was damaged when the server started.</summary>
    public StoreState State { get; }

    /// <summary>Runs the change and commits it; an exception leaves everything as it was.</summary>
    /// <param name="change">Keeps nothing outside the database, since it may run again.</param>
    public T Change<T>(Func<T> change) => Patience.Insist(Tries, () => ChangeOnce(change));

    /// <summary>A number that is taken as soon as something of its player is written.</summary>
    public int AddPlayer() => file.HighestPlayer() + 1;

    /// <summary>Whether this number was given to somebody.</summary>
    public bool HasPlayer(int number) => number > Nobody && number <= file.HighestPlayer();

    public byte[]? Read(int player, string document) => file.Read(player, document);

    public void Write(int player, string document, byte[] json) => Write(to => to.Write(player, document, json));

    /// <summary>Whose a name is that only one player can have: a guest key, a social account, a receipt.</summary>
    public int? OwnerOf(string name) => file.Read(Nobody, name) is { } player ? int.Parse(player) : null;

    /// <returns>Whether the name was still free.</returns>
    public bool Claim(string name, int player)
    {
        var isFree = OwnerOf(name) == null;
        if (isFree)
            Bind(name, player);
        return isFree;
    }

    public void Bind(string name, int player) => Write(Nobody, name, Encoding.UTF8.GetBytes($"{player}"));

    public void Release(string name) => Forget(Nobody, name);

    public byte[]? KeptReply(int player, string kind, byte[] request) => file.Read(player, ReplyTo(kind, request));

    /// <summary>Keeps the reply to a request until it is forgotten, or the next of its kind takes its place.</summary>
    public void Keep(int player, string kind, byte[] request, byte[] reply)
    {
        Write(to => to.Forget(player, ReplyTo(kind)));
        Write(player, ReplyTo(kind, request), reply);
    }

    public void ForgetReply(int player, string kind)
    {
        try
        {
            Forget(player, ReplyTo(kind));
        }
        catch (SqliteException)
        {
            // A full disk: the next reply takes its place.
        }
    }

    public void Dispose()
    {
        file.Dispose();
        copy?.Dispose();
    }

    /// <summary>The name of the document. Without a request it stands for all of them.</summary>
    static string ReplyTo(string kind, byte[]? request = null) => $"{kind} {(request == null ? "*" : Convert.ToHexString(request))}";

    T ChangeOnce<T>(Func<T> change)
    {
        written.Clear();
        var result = file.Commit(() =>
        {
            var result = change();
            if (written.Count > 0)
            {
                var changes = file.Changes.OneMore();
                Write(to => to.Changes = changes);
            }
            return result;
        });
        if (written.Count > 0)
            CopyWritten();
        return result;
    }

    void Forget(int player, string names) => Change(() =>
    {
        Write(to => to.Forget(player, names));
        return true;
    });

    void Write(Action<StoreFile> write)
    {
        write(file);
        written.Add(write);
    }

    void CopyWritten()
    {
        // Where files can be deleted while they are open, only a new copy lasts.
        if (copy == null || !File.Exists(copyPath))
        {
            CopyAll();
            return;
        }
        try
        {
            copy.Commit(() =>
            {
                written.ForEach(write => write(copy));
                return true;
            });
        }
        catch (SqliteException)
        {
            CopyAll();
        }
    }

    /// <summary>A copy that can't be written now is no trouble of the player's. The next change tries again.</summary>
    void CopyAll()
    {
        copy?.Dispose();
        copy = null;
        try
        {
            copy = file.CopyTo(copyPath);
            copy.Hurry();
        }
        catch (Exception trouble) when (trouble is SqliteException or IOException or UnauthorizedAccessException)
        {
        }
    }
}
