using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Brings the stored content up to date with the content host: fetches the list, deletes what it doesn't name, downloads what is new or changed.
/// An object serves one run.</summary>
public sealed class DataLoader
{
    const float timeout = 300;
    const string ListForStages = "aos/info.json";

    public ServerFileList? serverFileList { get; private set; }

    public LoadingStatus loadingStatus { get; private set; }

    /// <summary>Fetches this file alone, whether it is there or not.</summary>
    public string? Only { get; init; }

    /// <summary>Tells how many files of how many are done.</summary>
    public event Action<int, int>? Progress;

    /// <summary>The folder that takes the place of the content host; null for the host itself.</summary>
    static string? LocalFolder => ResourceManager.instance.b_UsingLocalDownload
        ? Path.Combine(Path.GetDirectoryName(BuiltinResources.FindFolder())!, "server") + "/"
        : null;

    /// <summary>The whole run. <see cref="loadingStatus"/> tells how it ended.</summary>
    public IEnumerator<Wait> Init()
    {
        if (loadingStatus != LoadingStatus.notStart)
            yield break;
        yield return Wait.Run(DownloadFileList());
        if (loadingStatus != LoadingStatus.completeDownloadFileList)
            yield break;
        if (Only == null)
            DeleteNotExist();
        yield return Wait.Run(DownloadFiles());
        if (loadingStatus == LoadingStatus.readyForRead)
            loadingStatus = LoadingStatus.done;
    }

    /// <summary>Lets the next run download all databases and bundles again.</summary>
    public static void resetPrefs()
    {
        foreach (var name in MasterData.instance.dic_Sqlite?.Keys ?? Enumerable.Empty<string>())
            StoredFiles.Forget(name);
        foreach (var name in AssetBundleData.instance.dic_AssetBundle.Keys)
            StoredFiles.Forget(name);
    }

    IEnumerator<Wait> DownloadFileList()
    {
        loadingStatus = LoadingStatus.startDownloadFileList;
        var (address, local) = (ListAddress(), LocalFolder != null);
        Logger.Log("info.json address : " + address);
        var job = World.Current.Background.Run(cancel => ContentHost.Get(address, local, cancel));
        yield return Wait.Run(job.Within(timeout));
        if (job.TimedOut)
            Fail(LoadingStatus.timeOut, "file list download fail. timeout.", "empty");
        else if (job.Error != null)
            Fail(LoadingStatus.failDownloadFileList, "file list downlaod fail. webserver error", "www.error : " + job.Error.Message);
        else
            ReadList(Encoding.UTF8.GetString(Http.TextOf(job.Result.Body).Span));
    }

    static string ListAddress()
    {
        if (LocalFolder is { } folder)
            return folder + "info.json";
        // A stage that is entered first has asked no gateway where the list lies.
        var fromStage = World.Current.Scenes.Active is "Ingame" or "TestScene" or "Snake";
        return Http.Below(ZNBuildHelper.dataLoaderUrl, fromStage ? ListForStages : ZNBuildHelper.infoFilePath);
    }

    void ReadList(string text)
    {
        try
        {
            serverFileList = ServerFileList.Parse(text);
            loadingStatus = LoadingStatus.completeDownloadFileList;
        }
        catch (JsonException)
        {
            Fail(LoadingStatus.failDownloadFileList, "file list download fail. deserialize json.", "result text : " + text);
        }
    }

    /// <summary>Deletes the files at the top of the content folder that the list doesn't name. Folders stay.</summary>
    void DeleteNotExist()
    {
        if (!Directory.Exists(StoredFiles.Folder))
            return;
        var listed = serverFileList!.files.Select(static file => file.basename).ToHashSet();
        foreach (var path in Directory.GetFiles(StoredFiles.Folder).Where(path => !listed.Contains(Path.GetFileName(path))))
            StoredFiles.Delete(path);
    }

    IEnumerator<Wait> DownloadFiles()
    {
        var files = serverFileList!.files;
        var needed = files.FindAll(file => file.LocalName == Only);
        if (Only == null)
            yield return Wait.Run(FindNeeded(needed));
        var handled = files.Count - needed.Count;
        Progress?.Invoke(handled, files.Count);
        if (!TryPrepare(needed, out var downloads))
            yield break;

        var ended = new ConcurrentQueue<FileDownload>();
        var world = World.Current;
        var now = world.Services.UtcNow;
        var job = world.Background.Run(cancel => DownloadAll(downloads, ended, now, cancel));
        // The time-out is for each file.
        for (var waited = 0f; handled < files.Count && waited < timeout; waited += world.Time.RealStep)
        {
            while (ended.TryDequeue(out var download))
            {
                TakeUp(download);
                if (loadingStatus != LoadingStatus.completeDownload)
                    yield break;
                handled++;
                waited = 0;
                Progress?.Invoke(handled, files.Count);
            }
            if (job.Error != null)
                break;
            if (handled < files.Count)
                yield return Wait.NextFrame;
        }
        job.Cancel();
        if (handled == files.Count)
            loadingStatus = LoadingStatus.readyForRead;
        else if (job.Error == null)
            loadingStatus = LoadingStatus.timeOut;
        else
            Fail(LoadingStatus.failDownloadFile, "data download fail", job.Error.Message);
    }

    /// <summary>Gives each file its place. One that would lie outside the content folder counts as one that can't be written.</summary>
    bool TryPrepare(List<ServerFileList.ServerFile> files, out List<FileDownload> downloads)
    {
        var folder = LocalFolder;
        downloads = [];
        foreach (var file in files)
        {
            try
            {
                var address = folder != null ? folder + file.filePath : Http.Below(ZNBuildHelper.dataLoaderUrl, file.filePath);
                downloads.Add(new(file, address, StoredFiles.PathOf(file.LocalName)) { Local = folder != null });
            }
            catch (UnauthorizedAccessException error)
            {
                FailToWrite(file, error);
                return false;
            }
        }
        return true;
    }

    /// <summary>One after another, up to the first that fails.</summary>
    static async Task<bool> DownloadAll(List<FileDownload> downloads, ConcurrentQueue<FileDownload> ended, Func<DateTimeOffset> now, CancellationToken cancel)
    {
        foreach (var download in downloads)
        {
            await download.DownLoadFilePiece(now, cancel).ConfigureAwait(false);
            ended.Enqueue(download);
            if (download.Status != LoadingStatus.completeDownload)
                return false;
        }
        return true;
    }

    void TakeUp(FileDownload download)
    {
        foreach (var (subject, message) in download.Reports)
        {
            NetworkManager.instance.sendErrorLog(subject, message);
            // One report goes out each run; this one leaves room for that of the second try.
            if (subject == FileDownload.FirstMismatch)
                NetworkManager.instance.alreadySent = false;
        }
        if (download.WriteError != null)
            FailToWrite(download.File, download.WriteError);
        else
            loadingStatus = download.Status;
        if (loadingStatus == LoadingStatus.completeDownload)
            StoredFiles.SetHash(download.File.LocalName, download.File.gitsha);
    }

    /// <summary>Adds the files for this player that aren't there in their newest form, or were damaged since.</summary>
    IEnumerator<Wait> FindNeeded(List<ServerFileList.ServerFile> needed)
    {
        var files = serverFileList!.files.FindAll(IsForPlayer);
        var stored = files.FindAll(static file => StoredFiles.GetHash(file.LocalName) == file.gitsha && StoredFiles.Exists(file.LocalName));
        // Files beside the program are taken as they are.
        if (LocalFolder == null)
        {
            var folder = StoredFiles.Folder;
            var checking = World.Current.Background.Run(() => stored.FindAll(file => StoredFiles.IsSound(folder, file)));
            yield return checking.Finished;
            stored = checking.Result;
        }
        needed.AddRange(files.Except(stored));
    }

    static bool IsForPlayer(ServerFileList.ServerFile file) =>
        file.LocalName != "" && !(file.isAssetFile && ZNBuildHelper.b_UsingLocalAsset) && (ZNBuildHelper.b_HighFlag ? !file.isLowQAsset : !file.isHighQAsset && !file.isPlatformAsset);

    void FailToWrite(ServerFileList.ServerFile file, Exception error)
    {
        loadingStatus = LoadingStatus.failWriteFile;
        Logger.LogError("exception occur while downloading masterdb from server. FileName : " + file.LocalName);
        Logger.LogError(error.Message);
    }

    void Fail(LoadingStatus status, string subject, string message)
    {
        loadingStatus = status;
        NetworkManager.instance.sendErrorLog(subject, message);
    }
}
