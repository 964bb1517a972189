namespace Zuno.Game.Tests;

public sealed class MasterDataTests : IDisposable
{
    const string Database = "[WVQ]CharData.db";

    readonly StoredContent content = new();

    static MasterData Data => MasterData.instance;

    public void Dispose() => content.Dispose();

    [Fact]
    public void LoadsStoredDatabasesAndLeavesNoPlainCopy()
    {
        Assert.Null(Data.getString("COM_RUBY"));
        Load();

        Assert.True(Data.isLoaded);
        Assert.Equal(5, Data.znBoxDatas.Count(static box => box != null));
        Assert.NotEmpty(Data.GetCharInfoDataList());
        Assert.Equal("Ruby", Data.getString("COM_RUBY"), ignoreCase: true);
        Localizer.instance.setLocale(Localizer.Locale.KR);
        Assert.Equal("루비", Data.getString("COM_RUBY"));
        Assert.Null(Data.getString("NO_SUCH_KEY"));
        Assert.Equal(content.List.files.Select(static file => file.basename).Order(), StoredNames());
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("no database")]
    [InlineData("too large")]
    [InlineData("gone")]
    public void DamagedDatabaseIsDownloadedAgain(string damage)
    {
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

        Assert.ThrowsAny<Exception>(Load);

        Assert.False(Data.isLoaded);
        Assert.Equal("First", StoredFiles.GetHash(Database));
        Assert.All(StoredNames(), static name => Assert.StartsWith("[WVQ]", name));
        // What the next start downloads again loads in the same run.
        File.WriteAllBytes(path, stored);
        Load();
        Assert.True(Data.isLoaded);
    }

    void Load()
    {
        Data.ReadSqlite(content.List);
        Data.loadDataFromSqlite(Data.dic_Sqlite!);
        Data.DestroySqlite();
    }

    static IEnumerable<string> StoredNames() => Directory.GetFiles(StoredFiles.Folder).Select(static path => Path.GetFileName(path)).Order();
}
