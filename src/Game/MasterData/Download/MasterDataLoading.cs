using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Turns downloaded content into the master data and the registered bundles.</summary>
public static class MasterDataLoading
{
    extension(MasterData data)
    {
        /// <summary>What follows a download, step by step, so that the title may show frames between them.</summary>
        public IEnumerable<Action> LoadSteps(ServerFileList list)
        {
            yield return () => AssetBundleData.instance.ReadAssetBundle(list);
            yield return SetQualitySelectType.SetQualityPreLoadObject;
            yield return () => data.ReadSqlite(list);
            yield return () => data.loadDataFromSqlite(data.dic_Sqlite!);
            yield return () =>
            {
                data.DestroySqlite();
                data.gameDataVersion = list.gamedata_version;
            };
            // Every scene needs them, and the first would stand still meanwhile.
            yield return static () => World.Current.State<EffectLibrary>();
            yield return static () => World.Current.Layouts.Load("popup/Panel_UITop");
            yield return World.Current.Services.CleanUp;
        }

        /// <summary>Downloads and loads everything when a scene is entered without it.</summary>
        /// <param name="callback">Called once everything is there. After a failure the player is asked to begin at the title again.</param>
        public IEnumerator<Wait> loadMasterdata(Action<bool>? callback)
        {
            if (!data.isLoaded)
            {
                var loader = new DataLoader();
                loader.Progress += ShowProgress;
                yield return Wait.Run(loader.Init());
                if (loader.loadingStatus != LoadingStatus.done || !TryLoad(data, loader.serverFileList!))
                {
                    Logger.LogError("loading status : " + loader.loadingStatus);
                    OfferRetry(data);
                    yield break;
                }
            }
            callback?.Invoke(true);
        }
    }

    static bool TryLoad(MasterData data, ServerFileList list)
    {
        try
        {
            foreach (var step in data.LoadSteps(list))
                step();
            return true;
        }
        catch (Exception error)
        {
            Logger.LogError("master data loading error : " + error.Message);
            return false;
        }
    }

    static void OfferRetry(MasterData data) => Message.TellText(BuiltinTexts.ContentFailed.Now, () =>
    {
        DataLoader.resetPrefs();
        data.DestroySqlite();
        SceneManager.instance.ChangeScene("Title");
    });

    static void ShowProgress(int handled, int total)
    {
        if (PopupManager.instance.loading?.Object.FindBelow("TXT_DownLoad")?.Get<ZNLabel>() is not { } label)
            return;
        label.Object.Active = handled < total;
        label.SetLiteral($"DownLoad Files ( {handled} / {total} )");
    }
}
