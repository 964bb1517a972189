using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What an entry shows of its episode while that is open, chosen or locked.</summary>
public sealed class EpisodeLook : Component
{
    const int maxStar = 51, StagesInEpisode = 17;
    const string Atlas = "shortcut_new";

    public List<SpriteView> img_Thumb;
    public ZNLabel txt_Title, txt_CurrStar, txt_MaxStar, txt_Stage;

    public void Show(int index, EpisodeData data)
    {
        foreach (var picture in img_Thumb)
            GOHelper.ChangeSprite(picture, "shortcut", Atlas, piece: false, Atlas, $"ep_map_{index + 1:00}", makePixelPerfect: false);
        txt_Title.SetKey($"WORLDMAP_EPI_NM_{index + 1}");
        txt_CurrStar.SetLiteral($"{data.star}");
        txt_MaxStar.SetLiteral($"{maxStar}");
        txt_Stage.SetLiteral($"{data.episode * StagesInEpisode - StagesInEpisode + 1}~{data.episode * StagesInEpisode}");
    }
}
