using Zuno.Engine;

namespace Zuno.Game.Tests;

public sealed class MasterDataTests : IDisposable
{
    const string Database = "[WVQ]CharData.db";

    readonly ContentDevice device = new();

    static MasterData Data => MasterData.instance;

    public void Dispose() => device.Dispose();

    [Fact]
    public void LoadsWhatWasDownloadedAndLeavesNoPlainCopy()
    {
        Assert.Null(Data.getString("COM_RUBY"));
        var list = device.Download().serverFileList!;
        Load(list);

        Assert.True(Data.isLoaded);
        Assert.Equal(list.gamedata_version, Data.gameDataVersion);
        Assert.Equal(5, Data.znBoxDatas.Count(static box => box != null));
        Assert.NotEmpty(Data.GetCharInfoDataList());
        Localizer.instance.setLocale(Localizer.Locale.KR);
        Assert.Equal("루비", Data.getString("COM_RUBY"));
        Assert.Null(Data.getString("NO_SUCH_KEY"));
        Assert.Subset(list.files.Select(static file => file.basename).ToHashSet(), StoredNames().ToHashSet());
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("no database")]
    [InlineData("too large")]
    [InlineData("gone")]
    public void DamagedDatabaseIsDownloadedAgain(string damage)
    {
        var list = device.Download().serverFileList!;
        var path = StoredFiles.PathOf(Database);
        var stored = File.ReadAllBytes(path);
        switch (damage)
        {
            case "cut short":
                File.WriteAllBytes(path, stored[..1000]);
                break;
            case "no database":
                File.WriteAllBytes(path, AES.AESEncrypt256(stored, stored.Length, MasterData.cryptoKey));
                break;
            case "too large":
                File.WriteAllBytes(path, new byte[MasterData.maxFileSize + 1]);
                break;
            default:
                File.Delete(path);
                break;
        }

        Assert.ThrowsAny<Exception>(() => Load(list));
        Assert.False(Data.isLoaded);

        device.Restart();
        Load(device.Download().serverFileList!);
        Assert.True(Data.isLoaded);
    }

    [Fact]
    public void SceneEnteredWithoutDataLoadsIt()
    {
        var loaded = new List<bool>();
        Run(Data.loadMasterdata(loaded.Add));
        Run(Data.loadMasterdata(loaded.Add));
        Assert.Equal([true, true], loaded);
    }

    [Fact]
    public void FailedLoadOffersAnotherTry()
    {
        File.Delete(Path.Combine(device.Served, Database));
        Run(Data.loadMasterdata(static _ => Assert.Fail("nothing is loaded")));
        device.Host.Step();
        Assert.Equal("Unstable Internet\nconnection.\nRetry?", device.Host.Find<PopupSystem>().obj_System.txt_SystemDesc.text);
    }

    void Run(IEnumerator<Wait> steps)
    {
        var run = device.Host.World.Routines.Start(steps);
        device.Host.Until(() => !run.Running);
    }

    static void Load(ServerFileList list)
    {
        foreach (var step in Data.LoadSteps(list))
            step();
    }

    static IEnumerable<string> StoredNames() => Directory.GetFiles(StoredFiles.Folder).Select(static path => Path.GetFileName(path));
}
