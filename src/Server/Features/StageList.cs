using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The map of normal stages.</summary>
static class StageList
{
    public static ToC_stagelist stagelist(Player player, ToS_stagelist request)
    {
        var progress = player.Progress;
        return new ToC_stagelist
        {
            isClearMaxStage = progress.IsCleared(progress.Highest),
            stageList = [.. Enumerable.Range(1, progress.Highest).Select(stage => new StageListData
            {
                stage = stage,
                star = progress.Stars(stage),
                decoFlag = progress.HasDecoration(stage),
            })],
        };
    }

    /// <summary>Clearing the last stage of an episode has opened the next one already.</summary>
    public static ToC_episodeopen episodeopen(Player player, ToS_episodeopen request) => new()
    {
        maxEpisode = player.Episode(player.Progress.Highest),
        maxStage = player.Progress.Highest,
    };
}
