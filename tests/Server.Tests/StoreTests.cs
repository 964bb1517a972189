using System.Text;

namespace Zuno.Server.Tests;

/// <summary>The players' progress lies in two files. Whatever happens to one of them costs nothing.</summary>
public sealed class StoreTests : IDisposable
{
    const int Players = 3, Documents = 40, Bits = 8;

    /// <summary>A player's folder may have any name; a semicolon separates the options of a connection to SQLite.</summary>
    readonly string folder = Directory.CreateTempSubdirectory("zuno;").FullName;

    string Database => Path.Combine(folder, "server.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The game was killed, so that what SQLite keeps beside its files is still there.</summary>
    [Theory]
    [InlineData("server.db")]
    [InlineData("server.db-wal")]
    [InlineData("server.db.copy")]
    [InlineData("server.db.copy-wal")]
    public void AWrongBitCostsNothing(string damaged)
    {
        var files = FilesOfAKilledServer();
        var random = new Random(1);
        for (var i = 0; i < Bits; i++)
        {
            foreach (var old in Directory.GetFiles(folder))
                File.Delete(old);
            foreach (var (name, content) in files)
                File.WriteAllBytes(Path.Combine(folder, name), content);
            var wrong = files[damaged].ToArray();
            // Where SQLite begins, a wrong bit hides all that it wrote.
            var place = i == 0 ? 100 : random.Next(wrong.Length);
            wrong[place] ^= (byte)(1 << random.Next(8));
            File.WriteAllBytes(Path.Combine(folder, damaged), wrong);
            for (var start = 0; start < 2; start++)
            {
                using var store = new Store(Database);
                Assert.True(IsWhole(store) && (start == 0 || store.State == StoreState.Sound), $"byte {place} of {damaged}");
            }
        }
    }

    /// <summary>The count of changes is the one document that the start reads itself.</summary>
    [Fact]
    public void AWrongBitAtTheCountOfChangesCostsNothing()
    {
        using (var store = new Store(Database))
            Fill(store, "after");
        var whole = File.ReadAllBytes(Database);
        var name = whole.AsSpan().IndexOf("changes"u8);
        for (var bit = (name - 8) * 8; bit < name * 8; bit++)
        {
            var wrong = whole.ToArray();
            wrong[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(Database, wrong);
            using var store = new Store(Database);
            Assert.True(IsWhole(store), $"bit {bit % 8} of byte {bit / 8}");
        }
    }

    [Fact]
    public void WhatIsRightInOneOfTwoDamagedFilesIsLeft()
    {
        using (var store = new Store(Database))
        {
            Fill(store, "before");
            // Left of an earlier damage.
            File.Copy(Database + "-wal", Database + ".damaged-wal");
            Fill(store, "after");
        }
        foreach (var (file, document) in new[] { (Database, "document 7"), (Database + ".copy", "document 9") })
        {
            var content = File.ReadAllBytes(file);
            content[content.AsSpan().LastIndexOf(Encoding.UTF8.GetBytes(document)) + document.Length + 1] ^= 1;
            File.WriteAllBytes(file, content);
        }
        using var saved = new Store(Database);
        Assert.True(IsWhole(saved));
    }

    /// <summary>The old file was put aside, and the new one hadn't taken its place yet.</summary>
    [Fact]
    public void AKillWhileADamagedFileIsReplacedCostsNothing()
    {
        using (var store = new Store(Database))
            Fill(store, "after");
        File.Move(Database, Database + ".new");
        File.Delete(Database + ".copy");
        using var saved = new Store(Database);
        Assert.True(IsWhole(saved));
    }

    [Fact]
    public void AFolderThatIsDeletedWhileTheGameRunsCostsNothing()
    {
        // Windows keeps files that are open.
        if (OperatingSystem.IsWindows())
            return;
        using (var store = new Store(Database))
        {
            Fill(store, "before");
            Directory.Delete(folder, recursive: true);
            Fill(store, "after");
        }
        using var saved = new Store(Database);
        Assert.True(IsWhole(saved));
    }

    [Fact]
    public void WhoDeletesTheProgressBeginsAnewWhateverAnEarlierDamageHasLeft()
    {
        using (var store = new Store(Database))
            Fill(store, "before");
        File.Move(Database, Database + ".damaged");
        File.Delete(Database + ".copy");
        using var begun = new Store(Database);
        Assert.Equal((StoreState.Sound, null), (begun.State, begun.OwnerOf("key 1")));
    }

    Dictionary<string, byte[]> FilesOfAKilledServer()
    {
        using var store = new Store(Database);
        Fill(store, "before");
        Fill(store, "after");
        return Directory.GetFiles(folder).ToDictionary(static file => Path.GetFileName(file), File.ReadAllBytes);
    }

    static void Fill(Store store, string text)
    {
        for (var player = 1; player <= Players; player++)
        {
            for (var document = 0; document < Documents; document++)
                store.Change(() =>
                {
                    store.Write(player, $"document {document}", Content(text, document));
                    return true;
                });
            store.Change(() => store.Claim($"key {player}", player));
        }
    }

    static bool IsWhole(Store store) => Enumerable.Range(1, Players).All(player => store.OwnerOf($"key {player}") == player
        && Enumerable.Range(0, Documents).All(document => store.Read(player, $"document {document}")!.AsSpan().SequenceEqual(Content("after", document))));

    static byte[] Content(string text, int document) => Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat(text, document * 4)));
}
