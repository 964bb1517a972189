namespace Zuno.Game;

/// <summary>How far a run of the content download has come, or what ended it.</summary>
public enum LoadingStatus
{
    notStart,
    startDownloadFileList,
    completeDownloadFileList,
    failDownloadFileList,
    notEqualSha1Hash,
    completeDownload,
    noNeedDownload,
    startDownloadFile,
    failDownloadFile,
    failWriteFile,
    readyForRead,
    timeOut,
    done,
}
