using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Two sets of stages, of which the player chooses one for the day.</summary>
public sealed class PopupZnChallengeSelect : Popup
{
    public List<ChallengeMachine> m_sets;

    ToC_zncscene m_zncSceneData = new();
    Routine? newDay;

    /// <param name="scene">The choice is written into it.</param>
    public void Init(ToC_zncscene scene)
    {
        m_zncSceneData = scene;
        TellLobby(ZnChallengeEvent.Choosing);
        this.Restart(ref newDay, Countdown.timeCheck(scene.packetTime, scene.stageRemainTime, targetLabel: null, () => BrandChallengeEvent.ComeAgain(this)));
        for (var i = 0; i < m_sets.Count; i++)
        {
            var set = scene.selectSet?.ElementAtOrDefault(i);
            m_sets[i].Object.Active = set != null;
            if (set != null)
                m_sets[i].InitSelectSet(set);
        }
    }

    /// <param name="set">0 for the left one.</param>
    public void Clicked_Set(int set) => this.Ask<ToC_zncselect>(new ToS_zncselect { selectNo = m_zncSceneData.selectSet![set].selectNo }, reply =>
    {
        (m_zncSceneData.charType, m_zncSceneData.stageList) = (reply.charType, reply.stageList);
        TellLobby(ZnChallengeEvent.Playing);
        Close();
        PopupManager.instance.Open<PopupZnChallenge>().Init(m_zncSceneData);
    });

    /// <summary>Its button invites, or counts down.</summary>
    static void TellLobby(int state)
    {
        BrandChallengeEvent.Record.Now?.stageState = state;
        EpisodeManager.Find<BrandChallengeButton>()?.Show();
    }
}
