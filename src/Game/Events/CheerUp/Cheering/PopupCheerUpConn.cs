using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Suggests the strongest characters for the rounds that are left.</summary>
public sealed class PopupCheerUpConn : Popup
{
    public SceneObject m_slots, m_upMark;
    public ZNLabel m_curAverageLabel, m_newAverageLabel;

    List<CheerUpCharItem> slots = [];

    public void Init(PanelCheerUpMain main)
    {
        var (team, next) = (main.Team, main.CheerSceneData.roundNo);
        team.SetRecommendChar();
        for (var i = 0; i < slots.Count; i++)
        {
            var round = i + 1;
            if (round < next && team.In(round) is { } played)
            {
                slots[i].Init(played);
                slots[i].SetUse();
            }
            else if (round >= next && team.RecommendCharList.ElementAtOrDefault(round - next) is { } best)
            {
                best.roundNo = round;
                slots[i].Init(best);
                slots[i].SetSelect(round == next);
            }
            else
            {
                slots[i].InitNoneChar(round);
            }
        }
        var before = team.RoundCharList.Select(static friend => friend.totalPercent).DefaultIfEmpty().Average();
        var after = slots.Average(static slot => slot.RoundChar.totalPercent);
        m_curAverageLabel.SetLiteral(CheerPowerView.Percent(before));
        m_newAverageLabel.SetLiteral(CheerPowerView.Percent(after));
        m_upMark.Active = before < after;
    }

    public void Clicked_OK()
    {
        var rounds = slots.ConvertAll(static slot => new CheerUpRound { roundNo = slot.RoundChar.roundNo, charCode = slot.RoundChar.charCode });
        Send<ToC_cheerupbuddy>(new ToS_cheerupbuddy { rounds = rounds }, static _ => SceneManager.instance.ChangeScene("CheerUp"));
        Close();
    }

    protected override void OnCreated() => slots = m_slots.GetAllBelow<CheerUpCharItem>();
}
