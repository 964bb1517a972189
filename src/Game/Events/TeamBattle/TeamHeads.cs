using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The friends who lead the two teams.</summary>
static class TeamHeads
{
    const float SmallScale = 0.4f, PlaceBelowAnchor = 50;
    const int OrderInPopup = 10;

    public static string[] Of(string eventCode)
    {
        var rows = MasterData.instance.GetTeamBattleEvent(eventCode);
        return [rows["CHAR_TEAM1"].rewardcode, rows["CHAR_TEAM2"].rewardcode];
    }

    /// <summary>Puts them side by side into a popup, in the place of those who stood there.</summary>
    public static List<FigureView> Stand(string eventCode, List<SceneObject> places)
    {
        var heads = Of(eventCode);
        List<FigureView> figures = [];
        for (var i = 0; i < heads.Length; i++)
        {
            foreach (var before in places[i].Children.ToArray())
                before.Destroy();
            var order = places[i].GetAbove<Panel>()!.SortingOrder + OrderInPopup;
            var figure = GOHelper.InstantiateCharacterForTeamBattle(heads[i], places[i], new Vector2(0, -PlaceBelowAnchor), new(SmallScale), order)!;
            figure.Play("GOOD", loop: true);
            figures.Add(figure);
        }
        return figures;
    }
}
