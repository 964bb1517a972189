using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The scores of both teams, the player's own on the left.</summary>
public sealed class PopupTeamBattleInfo : Popup
{
    public List<TeamBattleInfo> list_teamInfoUI;

    /// <param name="isPlayed">Before the first battle nobody leads yet.</param>
    public void Init(string ownTeam, List<TeamBattleScore> teams, bool isPlayed)
    {
        var shown = teams.OrderByDescending(team => team.teamCharcode == ownTeam).Take(list_teamInfoUI.Count).ToList();
        foreach (var (team, place) in shown.Zip(list_teamInfoUI))
        {
            var best = shown.Where(other => other != team).Max(static other => other.avgscore);
            place.Show(team, team.teamCharcode == ownTeam, lead: isPlayed ? team.avgscore.CompareTo(best) : 0, isPlayed);
        }
    }

    public void onCloseBtn() => Close();
}
