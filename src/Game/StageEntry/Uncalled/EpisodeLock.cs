using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The hole at the end of an episode. It leads to the next one, once that is open.</summary>
public sealed class EpisodeLock : Component
{
    const int StagesInEpisode = 17;
    const float OpeningSeconds = 0.4f;

    public SceneObject obj_WormHoleOn, obj_WormHoleOff, obj_WormHoleEnd, obj_Cloud;

    static UserData User => GlobalDataManager.UserData;

    /// <summary>The player has cleared the last stage so far, and its end is here.</summary>
    static bool OpensNext => User.focusEpisode == User.userMaxEpisode && User.userMaxStage == User.focusEpisode * StagesInEpisode + StagesInEpisode - 1
        && PlayState.Now.GetStageData(User.userMaxStage) is { star: >= 1 };

    public void Set_Position() => Object.Position = EpisodeLockPosition.GetLockPosition();

    /// <param name="animate">The closed hole gives way to the open one.</param>
    /// <param name="end">There is no episode behind it.</param>
    public void Set_WormHoleOpen(bool open, bool animate, bool end)
    {
        obj_Cloud.Active = obj_WormHoleEnd.Active = !open && end;
        obj_WormHoleOn.Active = open;
        obj_WormHoleOff.Active = open ? animate : !end;
        if (!open || !animate)
            return;
        SoundManager.instance.PlaySound("main_portal");
        StartRoutine(HideClosedHole());
    }

    public void Clicked_EpisodeLock()
    {
        if (User.focusEpisode + 1 == GlobalDataManager.maxEpisodeCount)
            return;
        if (OpensNext)
            NetworkManager.instance.sendPacket(new ToS_episodeopen());
        else
            EpisodeManager.Find<PanelEpisode>()?.Init(User.focusEpisode + 1, bridge: true);
    }

    IEnumerator<Wait> HideClosedHole()
    {
        yield return Wait.Seconds(OpeningSeconds);
        obj_WormHoleOff.Active = false;
    }
}
