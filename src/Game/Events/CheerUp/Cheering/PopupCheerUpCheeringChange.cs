using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Puts another character into a round. One that cheers in a later round changes places with it.</summary>
public sealed class PopupCheerUpCheeringChange : Popup
{
    public ZNLabel m_roundLabel;
    public CheerPowerView m_currentInfo, m_changeInfo;
    public SceneObject m_emptyInfo;
    public SpriteView m_sortIcon;
    public ZNButton m_changeBtn;
    public UITableView m_charTable;

    PanelCheerUpMain main = null!;
    Action? changed;
    List<CheerUpRoundChar> friends = [];
    CheerUpRoundChar? m_curRoundChar, m_changeRoundChar;
    int m_selectRound;
    bool weakestFirst;

    /// <param name="changed">Runs after each change.</param>
    public void Init(PanelCheerUpMain main, int selectRound, Action changed)
    {
        (this.main, m_selectRound, this.changed) = (main, selectRound, changed);
        m_roundLabel.SetKey("CU_COM_ROUND", selectRound);
        SetSort(false);
        ShowCurrent();
    }

    public void Clicked_Sort()
    {
        SetSort(!weakestFirst);
        UpdateCharList();
    }

    public void Clicked_Change()
    {
        if (m_changeRoundChar is not { } picked)
            return;
        var rounds = new List<CheerUpRound> { new() { roundNo = m_selectRound, charCode = picked.charCode } };
        if (picked.roundNo != 0 && m_curRoundChar != null)
            rounds.Add(new() { roundNo = picked.roundNo, charCode = m_curRoundChar.charCode });
        this.Ask<ToC_cheerupbuddy>(new ToS_cheerupbuddy { rounds = rounds }, reply =>
        {
            main.Team.Take(reply.rounds);
            ShowCurrent();
            changed?.Invoke();
        });
    }

    /// <summary>Fills a cell of the list.</summary>
    public void ShowChar(int index, SceneObject cell)
    {
        var (item, friend) = (cell.Get<CheerUpChangeCharItem>()!, friends[index]);
        item.Init(friend, Pick);
        if (main.Team.HasCheered(friend))
            item.SetUse();
        else
            item.SetCurRound(friend.roundNo == m_selectRound);
        item.SetSelect(friend.charCode == m_changeRoundChar?.charCode);
    }

    void ShowCurrent()
    {
        m_curRoundChar = main.Team.In(m_selectRound);
        m_currentInfo.Object.Active = m_curRoundChar != null;
        if (m_curRoundChar != null)
        {
            m_currentInfo.Show(m_curRoundChar);
            m_currentInfo.ShowGain(0);
        }
        m_changeRoundChar = null;
        ShowChoice();
        UpdateCharList();
        m_charTable.SetFocusCellItemIndex(0);
    }

    void Pick(CheerUpRoundChar friend)
    {
        m_changeRoundChar = friend;
        ShowChoice();
        m_charTable.SetCellCount(friends.Count);
        m_changeInfo.Show(friend);
        var gain = friend.totalPercent - (m_curRoundChar?.totalPercent ?? friend.totalPercent);
        m_changeInfo.ShowGain(gain);
        m_currentInfo.ShowGain(-gain);
    }

    void ShowChoice()
    {
        m_changeInfo.Object.Active = m_changeBtn.IsEnabled = m_changeRoundChar != null;
        m_emptyInfo.Active = m_changeRoundChar == null;
    }

    /// <summary>Those who have cheered come first, then the others by their power.</summary>
    void UpdateCharList()
    {
        var team = main.Team;
        var all = team.All().ToLookup(team.HasCheered);
        friends = [.. all[true], .. weakestFirst ? all[false].OrderBy(Power) : all[false].OrderByDescending(Power)];
        m_charTable.SetCellCount(friends.Count);

        static float Power(CheerUpRoundChar friend) => friend.totalPercent;
    }

    void SetSort(bool isWeakestFirst) => m_sortIcon.Mirrored = weakestFirst = isWeakestFirst;
}
