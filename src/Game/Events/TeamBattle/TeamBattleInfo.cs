using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One of the two teams with its score.</summary>
public sealed class TeamBattleInfo : Component
{
    const float FigureScale = 0.6f;
    const int OrderInPopup = 10;

    public SceneObject teamCharPos, winEffect, myTeam;
    public SpriteView ground;
    public ZNLabel score, scoreOutline, scoreShadow;

    FigureView? teamChar;

    /// <param name="lead">Above 0 for the team that leads, 0 while nobody does.</param>
    public void Show(TeamBattleScore team, bool isOwn, int lead, bool isPlayed)
    {
        teamChar?.Object.Destroy();
        var order = Object.GetAbove<Panel>()!.SortingOrder + OrderInPopup;
        teamChar = GOHelper.InstantiateCharacterForTeamBattle(team.teamCharcode, teamCharPos, Vector2.Zero, new(FigureScale), order);
        teamChar?.Play(lead > 0 ? "WINNER" : lead < 0 ? "LOSE" : "GOOD", loop: true);
        winEffect.Active = lead > 0;
        ground.SpriteName = lead > 0 ? "choice_on" : "choice_off";
        myTeam.Active = isOwn;
        foreach (var label in (ReadOnlySpan<ZNLabel>)[score, scoreOutline, scoreShadow])
            label.SetLiteral(StringHelper.toMonetaryString(isPlayed ? team.avgscore : 0));
    }
}
