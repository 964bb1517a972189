using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Who cheers in the ten rounds: the captain, the power of each, and ways to raise it.</summary>
public sealed class PopupCheerUpCheering : Popup
{
    public SpriteView m_leaderSprite;
    public ZNLabel m_leaderMultipleLabel, m_leaderDescLabel, m_leaderTimerLabel, m_roundTitleLabel;
    public SceneObject m_slots;
    public CheerPowerView m_power;

    PanelCheerUpMain main = null!;
    List<CheerUpCharItem> slots = [];
    int m_selectRound;

    CheerTeam Team => main.Team;

    CheerUpRoundChar? Selected => Team.In(m_selectRound);

    public void Init(PanelCheerUpMain main)
    {
        this.main = main;
        m_selectRound = main.CheerSceneData.roundNo;
        Team.Count();
        ShowLeader();
        InitChar();
        PopupCheerUpTuto.GoOn(after: "CU_MAIN", "CU_CHEERING", lastStep: () =>
        {
            Close();
            PopupCheerUpTuto.GoOn(after: "CU_CHEERING", "CU_ROUND", main.Clicked_Start);
        });
    }

    public void Clicked_Conn()
    {
        Close();
        PopupManager.instance.Open<PopupCheerUpConn>().Init(main);
    }

    public void Clicked_Tip() => PopupManager.instance.Open<PopupCheerUpCheeringTip>();

    public void Clicked_Info()
    {
        if (Selected is { } friend)
            PopupManager.instance.Open<PopupCharacterSummary>().Init(friend.charCode, friend.breakCount, PopupCharacterSummary.SummaryBtnType.OK);
    }

    public void Clicked_LevelUp()
    {
        if (Selected is { } friend)
            this.Ask<ToC_buddyinfo>(new ToS_buddyinfo { charCode = friend.charCode }, reply => LevelUp(reply.myBuddy!));
    }

    public void Clicked_Change() => PopupManager.instance.Open<PopupCheerUpCheeringChange>().Init(main, m_selectRound, InitChar);

    protected override void OnCreated() => slots = m_slots.GetAllBelow<CheerUpCharItem>();

    /// <summary>The captains take turns; the next one begins when the time of this one is over.</summary>
    void ShowLeader()
    {
        if (Team.Captain is not { } captain)
            return;
        GOHelper.SetCharacterIcon(m_leaderSprite, captain.charType == "ZX" ? "C_ZX05_001" : $"C_{captain.charType}01_001");
        m_leaderMultipleLabel.SetLiteral($"x{CheerTeam.CaptainMultiple}");
        var name = MasterData.instance.getString("COM_" + captain.charType);
        m_leaderDescLabel.SetKey("CU_POP_CHEERING_LD", name, name, name, CheerTeam.CaptainMultiple);
        m_leaderTimerLabel.CountDown(CheerTeam.SecondsLeft(captain), over: () =>
        {
            Team.Count();
            ShowLeader();
            InitChar();
        });
    }

    /// <summary>Shows the rounds as they are now; the chosen one stays chosen.</summary>
    void InitChar()
    {
        for (var i = 0; i < slots.Count; i++)
        {
            if (Team.In(i + 1) is not { } friend)
            {
                slots[i].InitNoneChar(i + 1);
                continue;
            }
            slots[i].Init(friend, Select);
            if (Team.HasCheered(friend))
                slots[i].SetUse();
        }
        Select(m_selectRound);
    }

    void Select(int round)
    {
        m_selectRound = round;
        for (var i = 0; i < slots.Count; i++)
            slots[i].SetSelect(i + 1 == round);
        m_roundTitleLabel.SetKey("CU_COM_ROUND", round);
        if (Selected is { } friend)
            m_power.Show(friend);
    }

    void LevelUp(CharacterData friend)
    {
        if (friend.IsFullyGrown)
        {
            Message.Tell("CHAR_LV_MAX_TIP");
            return;
        }
        PopupManager.instance.Open<PopupPotionUse>().Init(friend, grown =>
        {
            var cheering = main.CheerSceneData.buddys!.Find(known => known.charCode == grown.charCode)!;
            (cheering.level, cheering.breakCount) = (grown.level, grown.breakCount);
            // The whole family cheers louder.
            Team.Count();
            InitChar();
        });
    }
}
