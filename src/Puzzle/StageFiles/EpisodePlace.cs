namespace Zuno.Puzzle;

/// <summary>Where a stage stands: its episode and its place in the episode's file, both from 1.</summary>
public readonly record struct EpisodePlace(int Episode, int MapIndex)
{
    public const int StagesOfEpisode = 17;

    /// <summary>The place of a stage that is numbered through all episodes.</summary>
    public static EpisodePlace Of(int realStage)
    {
        var index = Math.Max(realStage, 1) - 1;
        return new EpisodePlace(index / StagesOfEpisode + 1, index % StagesOfEpisode + 1);
    }
}
