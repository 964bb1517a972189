using System.Text;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Fetches one file, checks it against the list and stores it. It runs beside the game and touches nothing of it.</summary>
sealed class FileDownload(ServerFileList.ServerFile file, string address, string path)
{
    /// <summary>Subject of the report that a file didn't match its hash and is fetched once more.</summary>
    public const string FirstMismatch = "hash compare error.(legacy www)";

    const int LargestQuotedBody = 2048;

    public ServerFileList.ServerFile File => file;

    /// <summary>The address is a path on this machine. Such a file is taken as it is.</summary>
    public bool Local { get; init; }

    public LoadingStatus Status { get; private set; } = LoadingStatus.startDownloadFile;

    /// <summary>What the makers of the game should know about it.</summary>
    public List<(string Subject, string Message)> Reports { get; } = [];

    /// <summary>Why it couldn't be stored.</summary>
    public Exception? WriteError { get; private set; }

    public async Task DownLoadFilePiece(Func<DateTimeOffset> now, CancellationToken cancel)
    {
        try
        {
            var reply = await ContentHost.Get(address, Local, cancel).ConfigureAwait(false);
            if (Matches(reply, FirstMismatch))
            {
                WriteCompleteDownloadFile(reply.Body);
                return;
            }
            // A cache on the way may have kept an older file: another address gets past it.
            reply = await ContentHost.Get($"{address}?t={now().ToUnixTimeSeconds()}", Local, cancel).ConfigureAwait(false);
            if (Matches(reply, "hash compare error.(second try)"))
                WriteCompleteDownloadFile(reply.Body);
            else
                Status = LoadingStatus.notEqualSha1Hash;
        }
        catch (Exception error) when (error is HttpRequestException or IOException or UnauthorizedAccessException)
        {
            Status = LoadingStatus.failDownloadFile;
            Reports.Add(("data download fail", $"filename : {file.LocalName}, svFileSize : {file.size}, failReason : {error.Message}"));
        }
    }

    bool Matches(HttpReply reply, string subject)
    {
        if (Local || compareHash(reply.Body, out var hash))
            return true;
        Reports.Add((subject, Describe(reply, hash)));
        return false;
    }

    bool compareHash(byte[] content, out string hash) => (hash = BlobHash.Of(content)) == file.gitsha;

    string Describe(HttpReply reply, string hash)
    {
        var text = new StringBuilder("response header\n").Append(reply.Headers);
        text.Append($"server bytes : {file.size}\nbytes length : {reply.Body.Length}\n");
        text.Append($"server hash : {file.gitsha}\nclient hash : {hash}\n");
        text.Append($"server filename : {file.LocalName}\nserver origin : {file.origin}\nserver filepath : {file.filePath}\n");
        if (reply.Body.Length is > 0 and <= LargestQuotedBody)
            text.Append($"body text : {Encoding.UTF8.GetString(reply.Body)}\nbody bytes : {Convert.ToBase64String(reply.Body)}\n");
        return text.ToString();
    }

    void WriteCompleteDownloadFile(byte[] content)
    {
        try
        {
            SafeFile.Write(path, file.IsDatabase ? AES.AESEncrypt256(content, content.Length, MasterData.cryptoKey) : content);
            Status = LoadingStatus.completeDownload;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Status = LoadingStatus.failWriteFile;
            WriteError = error;
        }
    }
}
