using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Brings the content up to date and loads the tables, with a bar that tells how far it is.</summary>
public sealed class ContentLoading : Component
{
    const int maxProgress = 5;

    public ProgressBar prg_LoadingBar;
    public ZNLabel txt_LoadingBar;
    public ZNLabel lowQuality;

    /// <summary>The whole way. When it fails, the player is told, and the answer begins the title anew or ends the game.</summary>
    public IEnumerator<Wait> Load(Action loaded)
    {
        Object.Active = true;
        lowQuality.Object.Active = !ZNBuildHelper.b_HighFlag;
        lowQuality.SetLiteral(BuiltinTexts.LowQuality.Now);
        var loader = new DataLoader();
        loader.Progress += SetDownloadProgress;
        yield return Wait.Run(loader.Init());
        if (loader.loadingStatus != LoadingStatus.done)
        {
            Fail(loader.loadingStatus);
            yield break;
        }
        var content = loader.serverFileList!;
        AssetBundleData.instance.isLoaded = false;
        MasterData.instance.isLoaded &= content.gamedata_version == MasterData.instance.gameDataVersion;

        var progress = 0;
        setLoadingProgress(progress);
        yield return Wait.NextFrame;
        List<Action> steps = [.. MasterData.instance.LoadSteps(content)];
        foreach (var step in steps)
        {
            if (ErrorOf(step) is { } error)
            {
                // The tables need room for a plain copy.
                Fail(error.GetType() == typeof(IOException) ? LoadingStatus.failWriteFile : LoadingStatus.readyForRead);
                yield break;
            }
            setLoadingProgress(++progress * maxProgress / steps.Count);
            yield return Wait.NextFrame;
        }
        World.State<Reading>().HasFailed = false;
        TitleBg.SaveTitleBgName();
        loaded();
    }

    public void Hide() => Object.Active = false;

    public void SetDownloadProgress(int current, int maximum)
    {
        var share = maximum == 0 ? 0 : (float)current / maximum;
        Show(share, $"Download Data... {(int)(share * 100)}%");
    }

    public void setLoadingProgress(int step) => Show((float)step / maxProgress, $"Read Data... ({step}/{maxProgress})");

    void Show(float share, string text)
    {
        prg_LoadingBar.Value = share;
        txt_LoadingBar.SetLiteral(text);
    }

    /// <summary>A stored file may be damaged; it was forgotten then, and the next title downloads it again.</summary>
    static Exception? ErrorOf(Action step)
    {
        try
        {
            step();
            return null;
        }
        catch (Exception error)
        {
            Logger.LogError("content can't be read : " + error);
            return error;
        }
    }

    static void Fail(LoadingStatus status)
    {
        switch (status)
        {
            case LoadingStatus.timeOut:
                Message.TellText(StringHelper.getNetworkFailString(), static () =>
                {
                    DataLoader.resetPrefs();
                    BeginAnew();
                });
                break;
            case LoadingStatus.failDownloadFileList or LoadingStatus.failDownloadFile:
                Message.TellText(StringHelper.getDownloadFailString(), BeginAnew);
                break;
            case LoadingStatus.notEqualSha1Hash:
                Message.TellText(StringHelper.getHashFailString(), World.Current.RequestQuit);
                break;
            case LoadingStatus.failWriteFile:
                Message.TellText(StringHelper.GetStringCantSave(), BeginAnew);
                break;
            default:
                DataLoader.resetPrefs();
                MasterData.instance.DestroySqlite();
                // What was downloaded anew and still can't be read won't get better by itself.
                if (World.Current.State<Reading>().HasFailed)
                {
                    Message.TellText(BuiltinTexts.Incomplete.Now, World.Current.RequestQuit);
                    break;
                }
                World.Current.State<Reading>().HasFailed = true;
                Message.TellText(StringHelper.getDownloadFailString(), BeginAnew);
                break;
        }
    }

    static void BeginAnew()
    {
        MasterData.instance.DestroySqlite();
        SceneManager.instance.ChangeScene("Title");
    }

    /// <summary>Remembers for the run that the content couldn't be read.</summary>
    sealed class Reading
    {
        public bool HasFailed { get; set; }
    }
}
