using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Sees to it that the entered stage can be read: a damaged or missing file is fetched again.</summary>
static class StageFileRepair
{
    /// <param name="then">Runs at once when nothing is wrong.</param>
    /// <param name="failed">Runs instead when the stage can't be had now and the player has read that.</param>
    public static IEnumerator<Wait> Ensure(Action then, Action failed)
    {
        StageBriefing.FindStageOfRun();
        if (!StageBriefing.IsReadable)
        {
            var file = GlobalDataManager.episodeFilename + ".ep";
            StoredFiles.Forget(file);
            using var guard = PopupManager.instance.FrontGuard.Take();
            yield return Wait.Run(new DataLoader { Only = file }.Init());
        }
        if (StageBriefing.IsReadable)
            then();
        else
            Message.Tell(failed, "ALERT_STAGE_UNREADABLE");
    }
}
