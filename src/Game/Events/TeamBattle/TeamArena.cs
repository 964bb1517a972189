using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Both heads in the arena, the player's own first. The team that leads dances, and its own people get lights and fireworks.</summary>
public sealed class TeamArena : Component
{
    const string WinSound = "cl_main_win";
    const float FigureScale = 0.6f;
    const int FigureOrder = 16;

    public List<SceneObject> m_charPos, m_winEffects, m_loseEffects, m_topLights;
    public SceneObject m_towerLight, m_towerLightWin, m_fireworks;
    public ZNLabel m_standingLabel, m_teamScoreLabel;

    readonly FigureView?[] figures = new FigureView?[2];

    /// <param name="isPlayed">Before the first battle nobody leads yet.</param>
    public void SetTeamInfo(string own, string other, bool isPlayed, long ownScore, long otherScore)
    {
        Stand(0, own);
        Stand(1, other);
        var lead = isPlayed ? ownScore.CompareTo(otherScore) : 0;
        if (!isPlayed)
            m_standingLabel.SetKey("TB_GOPLAY");
        else if (lead == 0)
            m_standingLabel.SetKey("TB_TIE");
        else
            m_standingLabel.SetKey(lead > 0 ? "TB_WINNING" : "TB_LOSING", MasterData.instance.getString(own));
        m_teamScoreLabel.SetLiteral(StringHelper.toMonetaryString(isPlayed ? ownScore : 0));
        Show(0, lead);
        Show(1, -lead);
        Celebrate(lead > 0);
    }

    protected override void OnHidden() => SoundManager.instance.StopSound(WinSound);

    void Stand(int place, string code) =>
        figures[place] ??= GOHelper.InstantiateCharacterForTeamBattle(code, m_charPos[place], Vector2.Zero, new(FigureScale), FigureOrder);

    void Show(int place, int lead)
    {
        m_winEffects[place].Active = lead > 0;
        m_loseEffects[place].Active = lead < 0;
        figures[place]?.Play(lead > 0 ? "WINNER" : lead < 0 ? "LOSE" : "GOOD", loop: true);
    }

    void Celebrate(bool isWinning)
    {
        m_towerLight.Active = !isWinning;
        m_towerLightWin.Active = m_fireworks.Active = isWinning;
        foreach (var light in m_topLights)
            light.Active = isWinning;
        if (isWinning)
            SoundManager.instance.PlaySound(WinSound, repeat: true);
        else
            SoundManager.instance.StopSound(WinSound);
    }
}
