using Zuno.Server;
using Zuno.Server.Tests;

namespace Zuno.Game.Tests;

/// <summary>Bad luck costs nobody anything: what was confirmed stays, nothing comes twice, and the next start leads to the lobby.</summary>
public sealed class AttackTests(SavedGame saved) : IClassFixture<SavedGame>
{
    /// <summary>Everything that can't be downloaded again, after a good end and after a crash.</summary>
    static readonly (string File, bool AfterCrash)[] files =
    [
        ("preferences.json", false), ("server/server.db-wal", true), ("store.json", false),
        ("account.key", false), ("account.key.copy", false), ("preferences.json.copy", false), ("store.json.copy", false),
        ("server/server.db", false), ("server/server.db.copy", false), ("server/server.db", true), ("server/server.db.copy", true), ("server/server.db.copy-wal", true),
    ];

    /// <summary>Both ends of the day, and a quarter of an hour between.</summary>
    static readonly string[] timeZones = ["Pacific/Kiritimati", "Pacific/Pago_Pago", "Asia/Kathmandu", "Europe/Madrid", "UTC"];

    /// <summary>A setting changes all the time, so that the player's own files are written, too.</summary>
    static readonly string[] restless = ["until BTN_StageStart", .. Enumerable.Repeat("language JP\nwait 0.1\nlanguage EN", 10_000)];

    /// <summary>The game starts, and starts again when the other of both files is gone: what was damaged has been mended, and has replaced nothing sound.</summary>
    [Fact]
    public void AWrongBitInASavedFile() => Attack.Repeat(few: 3, kinds: files.Length, attack: seed =>
    {
        var (file, afterCrash) = files[seed % files.Length];
        using var player = saved.Copy(afterCrash);
        var damage = player.Flip(file, new Random(seed));
        Assert.Equal($"{damage}: {saved.Standing}", $"{damage}: {SavedGame.StandingIn(player.Folder)}");
        File.Delete(Path.Combine(player.Folder, OtherOf(file)));
        Assert.Equal($"{damage}, the other file gone: {saved.Standing}", $"{damage}, the other file gone: {SavedGame.StandingIn(player.Folder)}");
    });

    /// <summary>It is downloaded again without a word.</summary>
    [Fact]
    public void AWrongBitInADownload() => Attack.Repeat(few: 1, attack: seed =>
    {
        var random = new Random(seed);
        using var player = saved.Copy();
        var downloads = Directory.GetFiles(Path.Combine(player.Folder, "content"), "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
        var damaged = downloads[random.Next(downloads.Length)];
        var sound = File.ReadAllBytes(damaged);
        player.Flip(damaged, random);
        FindEverything(player);
        Assert.Equal(sound, File.ReadAllBytes(damaged));
    });

    /// <summary>It stays as it is, and the game tells what is wrong.</summary>
    [Fact]
    public void AFileThatMayNotBeRead() => Attack.Repeat(few: 1, attack: seed =>
    {
        if (OperatingSystem.IsWindows())
            return;
        var (file, afterCrash) = files[seed % files.Length];
        using var player = saved.Copy(afterCrash);
        var path = Path.Combine(player.Folder, file);
        var (content, mode) = (File.ReadAllBytes(path), File.GetUnixFileMode(path));
        File.SetUnixFileMode(path, UnixFileMode.None);
        // An administrator may read everything, unless that right is given up.
        var through = Environment.IsPrivilegedProcess ? "setpriv --bounding-set=-dac_override,-dac_read_search" : "";
        using (var program = new RealProgram(player.Folder, ["until PopupSystem"], through))
            program.PlayToEnd();
        File.SetUnixFileMode(path, mode);
        Assert.Equal(content, File.ReadAllBytes(path));
        FindEverything(player);
    });

    /// <summary>Others log in and buy on the same server meanwhile, as fast as they can.</summary>
    [Fact]
    public void AKillOfTheProgram() => Attack.Repeat(few: 1, attack: seed =>
    {
        var random = new Random(seed);
        using var player = saved.Copy();
        var guests = new List<BuyingGuest>();
        for (var kill = 0; kill < 2; kill++)
        {
            using var program = new RealProgram(player.Folder, restless);
            var buying = BuyingGuest.ManyOn(program);
            Thread.Sleep(random.Next(1000, 5000));
            program.Kill();
            guests.AddRange(buying.Result);
        }
        FindEverything(player, guests);
    });

    /// <summary>It was full before the start, or fills during the play. Then there is room again.</summary>
    [Fact]
    public void ADiskThatFills() => Attack.Repeat(few: 1, attack: seed =>
    {
        using var disk = SmallDisk.Mount(megabytes: 30);
        if (disk == null)
            return;
        var random = new Random(seed);
        using (var player = saved.Copy())
            PlayerFiles.Copy(player.Folder, disk.Folder);
        if (seed % 4 == 3)
            disk.Fill(bytesLeft: random.Next(1_000_000));
        using var program = new RealProgram(SmallDisk.Place, restless, through: disk.Entrance);
        var buying = BuyingGuest.ManyOn(program);
        Thread.Sleep(random.Next(1000, 6000));
        disk.Fill(bytesLeft: random.Next(100_000));
        Thread.Sleep(1000);
        program.Kill();
        disk.Free();
        using var left = new PlayerFiles(disk.Folder);
        FindEverything(left, buying.Result);
    });

    /// <summary>The player comes on some days, and then on the same days once more: these bring nothing a second time.</summary>
    [Fact]
    public void AWrongClock() => Attack.Repeat(few: 1, attack: seed =>
    {
        var random = new Random(seed);
        using var player = saved.Copy();
        var visits = Enumerable.Range(0, 2).Select(_ => (Zone: timeZones[random.Next(timeZones.Length)], Day: DateTime.Today.AddDays(random.Next(-400, 400)))).ToArray();
        var first = Visit();
        Array.Reverse(visits);
        Assert.Equal(first, Visit());

        Standing Visit()
        {
            foreach (var (zone, day) in visits)
            {
                using var program = new RealProgram(player.Folder, ["until BTN_StageStart", "lobby", "wait 5"], timeZone: zone, day: day.ToString("yyyy-MM-dd"));
                program.PlayToEnd();
            }
            return SavedGame.StandingIn(player.Folder);
        }
    });

    /// <summary>The player finds everything but the language, and so do the other guests.</summary>
    void FindEverything(PlayerFiles player, List<BuyingGuest>? guests = null)
    {
        Assert.Equal(saved.Standing with { Language = default }, SavedGame.StandingIn(player.Folder) with { Language = default });
        using var server = new LocalServer(Path.Combine(player.Folder, "server"), SavedGame.Content);
        Assert.All(guests ?? [], guest => guest.FindsEverythingOn(server.Address));
    }

    static string OtherOf(string file)
    {
        var first = file.Replace("-wal", "").Replace(".copy", "");
        return file.Contains(".copy") ? first : first + ".copy";
    }
}
