using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The choice of a team, once in an event. Its close button leads back to the lobby.</summary>
public sealed class PopupTeamSelectUI : Popup
{
    public SceneObject m_objTeamCheck0, m_objTeamCheck1, m_objTeamNameDesc;
    public ZNLabel m_teamDescLabel, m_teamSelectLabel;
    public StartButton m_okBtn;
    public List<SpriteView> m_teamSelectFrame;
    public List<SceneObject> m_teamParent, m_selectParticles;

    string[] m_teamCode = [], m_teamCharName = [];
    List<FigureView> figures = [];
    TeamSelect m_teamSelect = TeamSelect.NONE;
    Action<string>? m_teamSelectCallback;

    public enum TeamSelect { NONE = -1, TEAM_0 = 0, TEAM_1 = 1 }

    public static string? GetCharacterName(string charCode) => MasterData.instance.getString("COM_" + MasterData.instance.GetCharType(charCode));

    /// <param name="chosen">Gets the code of the head whose team the player has joined.</param>
    public void Init(string eventCode, Action<string> chosen)
    {
        HoldBackKey();
        m_teamSelectCallback = chosen;
        m_teamCode = TeamHeads.Of(eventCode);
        (TeamBattleEvent.Record.Now!.characterCodeTB_1, TeamBattleEvent.Record.Now.characterCodeTB_2) = (m_teamCode[0], m_teamCode[1]);
        m_teamCharName = [.. m_teamCode.Select(static code => GetCharacterName(code) ?? "")];
        figures = TeamHeads.Stand(eventCode, m_teamParent);
        m_teamDescLabel.SetKey("TB_POP_SELECTTEAM_DESC_01", m_teamCharName[0], m_teamCharName[1]);
        SetActiveTeamCheck(TeamSelect.NONE);
    }

    public void Clicked_Team0() => Choose(TeamSelect.TEAM_0);

    public void Clicked_Team1() => Choose(TeamSelect.TEAM_1);

    public void Clicked_Ok()
    {
        var team = (int)m_teamSelect;
        Message.Ask(() => this.Ask<ToC_teambattleselectteam>(new ToS_teambattleselectteam { teamCharCode = m_teamCode[team] },
            _ => Close(() => m_teamSelectCallback!(m_teamCode[team]))), "TB_POP_START_CONFIRM", m_teamCharName[team]);
    }

    public override void Clicked_Close() => EventExit.GoToLobby();

    void Choose(TeamSelect team)
    {
        SetActiveTeamCheck(team);
        for (var i = 0; i < figures.Count; i++)
            GOHelper.setCharacterAnimation(figures[i], i == (int)team ? "WINNER" : "LOSE", loop: true, applySound: i == (int)team);
        SoundManager.instance.PlaySound("cl_team_select");
    }

    void SetActiveTeamCheck(TeamSelect team)
    {
        m_teamSelect = team;
        var isChosen = team != TeamSelect.NONE;
        m_objTeamNameDesc.Active = !isChosen;
        m_teamSelectLabel.Object.Active = isChosen;
        if (isChosen)
            m_teamSelectLabel.SetKey("TB_POP_SELECTTEAM_DESC_02", m_teamCharName[(int)team]);
        m_okBtn.SetStartBtnEnable(isChosen);
        m_objTeamCheck0.Active = team == TeamSelect.TEAM_0;
        m_objTeamCheck1.Active = team == TeamSelect.TEAM_1;
        for (var i = 0; i < m_teamSelectFrame.Count; i++)
        {
            m_teamSelectFrame[i].SpriteName = i == (int)team ? "choice_on" : "choice_off";
            // Shown anew, an effect plays from its beginning.
            m_selectParticles[i].Active = false;
            m_selectParticles[i].Active = i == (int)team;
        }
    }
}
