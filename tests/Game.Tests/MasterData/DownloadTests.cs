using System.Text;

namespace Zuno.Game.Tests;

public sealed class DownloadTests : IDisposable
{
    const string Episode = "Episode1.ep";

    readonly ContentDevice device = new();

    public void Dispose() => device.Dispose();

    [Fact]
    public void FetchesOnlyWhatIsNewOrChanged()
    {
        Directory.CreateDirectory(StoredFiles.Folder);
        File.WriteAllText(StoredFiles.PathOf("left.over"), "");
        var first = device.Download();
        Assert.Equal(LoadingStatus.done, first.loadingStatus);
        Assert.False(StoredFiles.Exists("left.over"));
        Assert.Equal(File.ReadAllBytes(Path.Combine(device.Served, Episode)), File.ReadAllBytes(StoredFiles.PathOf(Episode)));

        device.Restart();
        string[] files = [Episode, "Episode2.ep", "[WVQ]CharData.db", "words.cab"];
        foreach (var file in files)
            File.SetLastWriteTimeUtc(StoredFiles.PathOf(file), DateTime.UnixEpoch);
        StoredFiles.Forget(Episode);
        Damage("[WVQ]CharData.db");
        File.Delete(StoredFiles.PathOf("words.cab"));
        Assert.Equal(LoadingStatus.done, device.Download().loadingStatus);
        Assert.Equal("Episode2.ep", Assert.Single(files, static file => File.GetLastWriteTimeUtc(StoredFiles.PathOf(file)) == DateTime.UnixEpoch));

        static void Damage(string file)
        {
            var path = StoredFiles.PathOf(file);
            File.WriteAllBytes(path, File.ReadAllBytes(path)[..^1]);
        }
    }

    [Theory]
    [InlineData("\"gitsha\":\"", "\"gitsha\":\"0", LoadingStatus.notEqualSha1Hash)]
    [InlineData("content/files/words.cab", "content/files/../../words.cab", LoadingStatus.failWriteFile)]
    [InlineData("\"filePath\":\"", "\"filePath\":\"nowhere/", LoadingStatus.failDownloadFile)]
    [InlineData("\"files\"", "\"fils\"", LoadingStatus.failDownloadFileList)]
    [InlineData("{", "", LoadingStatus.failDownloadFileList)]
    public void BadListsEndTheRun(string part, string replacement, LoadingStatus expected)
    {
        var list = Path.Combine(device.Served, "info.json");
        File.WriteAllText(list, File.ReadAllText(list).Replace(part, replacement));
        Assert.Equal(expected, device.Download().loadingStatus);
        Assert.False(File.Exists(Path.Combine(StoredFiles.Folder, "../../words.cab")));
    }

    [Fact]
    public void OtherHostsMayWriteAddressesAndListsInTheirOwnWay()
    {
        var list = Path.Combine(device.Served, "info.json");
        File.WriteAllText(list, File.ReadAllText(list), Encoding.UTF8);
        ZNBuildHelper.dataLoaderUrl = device.ContentUrl.TrimEnd('/');
        Assert.Equal(LoadingStatus.done, device.Download().loadingStatus);
    }

    [Fact]
    public void LostAnswersTimeOut()
    {
        device.Host.World.Background.Delay = float.PositiveInfinity;
        Assert.Equal(LoadingStatus.timeOut, device.Download().loadingStatus);
    }

    [Fact]
    public void BundlesOpenWhenAskedForAndCloseWithTheScene()
    {
        var bundles = AssetBundleData.instance;
        var list = device.Download().serverFileList;
        Assert.Null(ResourceManager.instance.Load<string>("Words", "greeting", piece: false));
        bundles.ReadAssetBundle(list);

        Assert.Equal("hello", ResourceManager.instance.Load<string>("Words", "greeting", piece: false));
        Assert.Null(ResourceManager.instance.Load<string>("words", "nothing", piece: false));
        Assert.Equal("bye", bundles.loadAsset<string>("sound/common/words.cab", "Bye"));
        Assert.Equal(["hello"], ResourceManager.instance.GetAllAsset<string>("words.cab"));
        bundles.destroyAssetBundle();
        Assert.Null(ResourceManager.instance.GetAsset<string>("words.cab", "Greeting"));
        Assert.NotNull(bundles.dic_AssetBundle["sound/common/words.cab"]);

        var loaded = new List<string?>();
        for (var i = 0; i < 2; i++)
            bundles.loadAssetAsync<string>("words.cab", "Greeting", loaded.Add);
        bundles.loadAssetAsync<string>("unknown.cab", "Greeting", loaded.Add, () => loaded.Add("failed"));
        device.Host.Until(() => loaded.Count == 3);
        Assert.Equal(["failed", "hello", "hello"], loaded.Order());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void DamagedBundleIsDownloadedAgain(int left)
    {
        AssetBundleData.instance.ReadAssetBundle(device.Download().serverFileList);
        using (var file = File.OpenWrite(StoredFiles.PathOf("words.cab")))
            file.SetLength(left < 0 ? file.Length + left : left);
        Assert.Null(AssetBundleData.instance.loadAssetBundle("words.cab"));

        device.Restart();
        AssetBundleData.instance.ReadAssetBundle(device.Download().serverFileList);
        Assert.Equal("hello", AssetBundleData.instance.loadAsset<string>("words.cab", "greeting"));
    }
}
