using System.Text;
using Microsoft.Data.Sqlite;
using Zuno.ContentBuilder;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Server.Tests;

/// <summary>A server with the game's own tables, an empty data folder and a clock that stands still.</summary>
public sealed class GameServer : IDisposable
{
    /// <summary>The first two stages: three stars for 4,000 points.</summary>
    const string Stages = """
        stage One
        goal blocks 5
        turns 9
        stars 4000
        pieces I2
        map
        ........

        stage Two
        goal blocks 5
        turns 9
        stars 4000
        pieces I2
        map
        ........
        """;

    static readonly Lazy<string> content = new(BuildContent);

    string data = Directory.CreateTempSubdirectory("zuno").FullName;

    public GameServer() => Server = Start();

    public LocalServer Server { get; private set; }

    /// <summary>Unix time.</summary>
    public long Now { get; set; } = 1_800_000_000;

    /// <summary>The error reports that the server kept.</summary>
    public string Reports => File.ReadAllText(Path.Combine(data, "error-reports.jsonl"));

    /// <summary>The server's database, opened by another program.</summary>
    public SqliteConnection OpenDatabase() => OpenDatabase(Path.Combine(data, "server.db"));

    public static SqliteConnection OpenDatabase(string file)
    {
        var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        return connection;
    }

    /// <summary>Somebody who hasn't logged in yet.</summary>
    public TestClient Meet() => new(() => Server.Address, () => Now);

    public async Task<TestClient> LogIn(string mid = "")
    {
        var client = Meet();
        await client.LogIn(mid);
        await client.Ask<ToC_prologend>(new ToS_prologend { charCode = "C_QY01_001" });
        return client;
    }

    /// <param name="beforeStart">Gets the path of the database.</param>
    public void Restart(Action<string>? beforeStart = null)
    {
        Server.Dispose();
        beforeStart?.Invoke(Path.Combine(data, "server.db"));
        Server = Start();
    }

    /// <summary>Changes a document of a player between two runs of the server.</summary>
    public void Edit(int player, string document, Func<string, string> change) => Restart(beforeStart: file =>
    {
        using var store = new Store(file);
        store.Change(() =>
        {
            store.Write(player, document, Encoding.UTF8.GetBytes(change(Encoding.UTF8.GetString(store.Read(player, document)!))));
            return true;
        });
    });

    /// <summary>Goes on with the files as they are now, as if the program had been killed.</summary>
    public void Kill()
    {
        var copy = Directory.CreateTempSubdirectory("zuno").FullName;
        foreach (var file in Directory.GetFiles(data))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        Server.Dispose();
        Directory.Delete(data, recursive: true);
        data = copy;
        Server = Start();
    }

    /// <summary>Exceptions in the server's own code. One that is left fails the test.</summary>
    public List<Exception> Mistakes { get; } = [];

    /// <summary>For a test that brought them about.</summary>
    public void ForgiveMistakes() => Mistakes.Clear();

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(data, recursive: true);
        Assert.Empty(Mistakes);
    }

    LocalServer Start()
    {
        var server = new LocalServer(data, content.Value, () => Now, seed: 1);
        server.Mistake += Mistakes.Add;
        return server;
    }

    static string BuildContent()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Zuno.slnx")))
            root = Path.GetDirectoryName(root)!;
        var build = new ContentBuild(root, Path.Combine(AppContext.BaseDirectory, "content"));
        DataContent.Build(build);
        var episode = StageText.Read(Stages).WriteToByteArray();
        build.Serve("Episode1.ep", episode);
        for (var theme = 1; theme <= 3; theme++)
            for (var difficulty = 1; difficulty <= 7; difficulty++)
                build.Serve($"EpisodeZNC{theme:D2}D{difficulty}.ep", episode);
        StageFactContent.Build(build);
        FileList.Write(build);
        Assert.Equal(0, build.Report());
        return build.Output;
    }
}
