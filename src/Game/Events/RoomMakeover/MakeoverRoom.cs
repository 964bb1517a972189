using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The room of a makeover. What it has already is in colour, the decoration of the present wave blinks, and the others are still grey.</summary>
public sealed class MakeoverRoom : Component
{
    /// <summary>The places are those of a whole room.</summary>
    const float Scale = 0.57f;

    /// <summary>That of area 1 comes first.</summary>
    public List<SpriteView> list_Area;

    /// <param name="wave">The present one; one above the last when all is done.</param>
    public void InitRoom(string eventCode, int wave, BundlePath skin)
    {
        foreach (var picture in list_Area)
            picture.Object.Active = false;
        var data = MasterData.instance;
        var areas = data.GetRoomAreaData(data.Settings.FindEventText(eventCode, "WED_AREA") ?? "");
        foreach (var decoration in data.GetWaveDecoClearRewardData(data.Settings.FindEventText(eventCode, "WED_CLEAR_REWARD") ?? "").Values)
        {
            if (!areas.TryGetValue($"{decoration.areaid}", out var area) || list_Area.ElementAtOrDefault(decoration.areaid - 1) is not { } picture)
            {
                Log.Warning($"The room of {eventCode} has no area {decoration.areaid}");
                continue;
            }
            picture.Object.Active = true;
            skin.Dress(picture, decoration.wed_order <= wave ? decoration.rewardcode : decoration.rewardcode + "_BW", makePixelPerfect: true);
            picture.Object.Position = new Vector2(area.area_x, area.area_y) * Scale;
            picture.Object.Get<ColorTween>()!.Enabled = decoration.wed_order == wave;
            if (decoration.wed_order != wave)
                picture.Color = Color.White;
        }
    }
}
