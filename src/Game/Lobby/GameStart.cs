using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The way from the lobby to the popup before a stage.</summary>
static class GameStart
{
    /// <param name="stage">Its index over all episodes.</param>
    /// <param name="closed">Runs when the player has closed the popup without a start.</param>
    /// <returns>False when there is no such popup.</returns>
    public static bool Open(int stage, Action? opened = null, Action? closed = null, bool isDecoFlag = false)
    {
        if (World.Current.State<QuestTargets>().OpenStage is not { } open)
            return false;
        var stagesInEpisode = UIManager.instance.maxStageInEpisode;
        var episode = GlobalDataManager.UserData.focusEpisode = stagesInEpisode == 0 ? 0 : stage / stagesInEpisode;
        open(new(stage, episode, opened, closed, isDecoFlag));
        return true;
    }
}
