using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Ways from a quest to the place where the player can work on it.</summary>
public static partial class GOHelper
{
    /// <summary>Goes from the lobby to the place that a quest names.</summary>
    /// <param name="stage">The number of a stage, counted from 1 over all episodes, for quests that name one.</param>
    /// <param name="isSpecial">The stage that the server chose is played for the special quest.</param>
    public static void QuestGo(string questKey, string? goType, int stage = 0, bool isSpecial = false)
    {
        if (goType == null || SceneManager.instance.GetRunningSceneName() != "Episode")
            return;
        switch (goType)
        {
            case "serverstage" when stage >= 1:
                PopupGameStart.sendStagePopup(stage - 1, isSpecialQuest: isSpecial);
                break;
            case "maxstage":
                PopupGameStart.sendStagePopup();
                break;
            case "targetstage":
                var episode = GlobalDataManager.UserData.userMaxEpisode + 1;
                var level = GetMissionMapIndex(questKey, ref episode);
                if (level >= 1)
                    PopupGameStart.sendStagePopup(level + UIManager.instance.maxStageInEpisode * (episode - 1) - 1);
                break;
            case not "serverstage":
                QuestTargets.Go(goType);
                break;
        }
    }

    /// <summary>The last stage that the player has reached with the mission of a quest: its number in its episode, 0 when there is none.</summary>
    /// <param name="episode">The episode to begin with, counted from 1; gives the one that was found.</param>
    public static int GetMissionMapIndex(string questKey, ref int episode)
    {
        if (!Enum.TryParse<EN_CND>(questKey.Replace("MISSION_", ""), out var mission))
            return 0;
        var stagesInEpisode = UIManager.instance.maxStageInEpisode;
        for (; episode > 0; episode--)
        {
            var stages = ReadEpisode(episode.ToString());
            var reached = GlobalDataManager.UserData.userMaxStage + 1 - stagesInEpisode * (episode - 1);
            for (var level = Math.Min(stagesInEpisode, reached); level >= 1; level--)
            {
                if (stages?.GetLevel(level) is { } found && EnumConverter.dataToMission(found.mission) == mission)
                    return level;
            }
        }
        return 0;
    }

    /// <summary>A stage of a downloaded episode file, counted from 1; null when there is none.</summary>
    /// <param name="episodeFileName">Without "Episode" and the ending.</param>
    public static Level? GetLevelData(string episodeFileName, int mapIndex) => ReadEpisode(episodeFileName)?.GetLevel(mapIndex);

    /// <summary>The board of a wave's stage. Without a file of its own it is numbered through all episodes.</summary>
    public static Level? GetLevelData(WaveStage stage)
    {
        var place = EpisodePlace.Of(stage.stage);
        return stage.episode == "" ? GetLevelData($"{place.Episode}", place.MapIndex) : GetLevelData(stage.episode, stage.stage);
    }

    internal static ThemeFile? ReadEpisode(string name) => ReadStageFile("Episode" + name);

    /// <param name="file">Without its ending.</param>
    internal static ThemeFile? ReadStageFile(string file)
    {
        try
        {
            return ThemeFile.loadFromFile(StoredFiles.PathOf(file));
        }
        catch (Exception error) when (error is StageFileException or UnauthorizedAccessException)
        {
            Log.Warning(error.Message);
            return null;
        }
    }
}
