using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The team as the player puts it together in the character screen.</summary>
public sealed class TeamTests : PlayedTests
{
    const string First = "C_QY01_001", Second = "C_QZ01_001", Third = "C_QJ02_004", Fourth = "C_QX03_006";

    public TeamTests() : base(PlayedGame.InLobby())
    {
        foreach (var code in new[] { Second, Third, Fourth })
            game.Server.Give(User.userID, "CHAR", code, 1);
        Host.Press("BTN_Character");
        Host.Until(static () => CharacterSceneManager.characterList is { list_Buddy.Count: > 0 } && PopupManager.instance.loading == null);
        Host.Advance(1);
    }

    static PanelCharacterList List => CharacterSceneManager.characterList!;

    [Fact]
    public void OnlyWhoTakesThePlaceOfThePlayingOneAsksTheServer()
    {
        Assert.Equal([First, "", ""], TeamSlots.All());
        game.Server.Faults.Always(Fault.Refused, "buddyinuse");

        Choose(Second, slot: 2);
        Choose(Third, slot: 2);
        Assert.Equal([First, Third, ""], TeamSlots.All());

        OpenFor(Fourth);
        Host.Press("OBJ_CharacterSlot1");
        Host.Until(static () => PopupManager.instance.FindOpenPopup<PopupSystem>() != null);
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(4);
        Assert.Equal([First, Third, ""], TeamSlots.All());
        Assert.Equal((First, First), (User.userCharCode, TeamSlots.Playing));

        game.Server.Faults.Reset();
        Host.Press("OBJ_CharacterSlot1");
        Host.Until(static () => !IsChoosing());
        Assert.Equal([Fourth, Third, ""], TeamSlots.All());
        Assert.Equal((Fourth, Fourth, 0), (User.userCharCode, TeamSlots.Playing, List.list_Buddy[Fourth].newFlag));
        Assert.Equal([Fourth, Third, null], List.m_characterSlot.Select(static slot => slot.CharData?.charCode));

        Select(Fourth);
        Assert.Equal((true, false), (Host.Shows("IMG_InUse"), Host.Shows("BTN_Use")));
        Host.PressKey(Key.Escape);
        Host.Until(static () => World.Current.Scenes.Active == "Episode" && UIManager.instance.isEndLoungePacket);
        Assert.Equal(Fourth, User.userCharCode);
    }

    /// <summary>However often the list opens meanwhile.</summary>
    [Fact]
    public void ANewFriendIsMarkedUntilThePlayerHasLookedAtIt()
    {
        Reload();
        Assert.Equal((1, 1), (List.list_Buddy[Second].newFlag, List.list_Buddy[Fourth].newFlag));
        Select(Fourth);
        Reload();
        Assert.Equal((1, 0), (List.list_Buddy[Second].newFlag, List.list_Buddy[Fourth].newFlag));

        // From the page of another one, to which the player has turned.
        PopupManager.instance.Open<PopupCharacterSelect>().Init(List.list_Buddy[Second], List.Team);
        Host.Advance(1);
        Host.Press("OBJ_CharacterSlot1");
        Host.Until(static () => !IsChoosing());
        Reload();
        Assert.Equal((Second, 0), (User.userCharCode, List.list_Buddy[Second].newFlag));

        void Reload()
        {
            List.Reload();
            Host.Advance(1);
        }
    }

    [Fact]
    public void TheListKeepsItsOrderAndFilter()
    {
        Assert.Equal([Fourth, Third, Second, First], Shown(4));
        Host.Press("BTN_Grade");
        Assert.Equal([First, Second, Third, Fourth], Shown(4));
        Host.Press("BTN_Skill");
        Host.Press("BTN_QJ");
        Assert.All(List.list_TargetBuddy, static row => Assert.Equal("QJ", row.chartype));
        Assert.Equal($"1/{List.list_TargetBuddy.Count}", Host.Text("TXT_CharCount"));

        game.GoTo("Character");
        Assert.All(List.list_TargetBuddy, static row => Assert.Equal("QJ", row.chartype));
        Host.Press("BTN_ALL");
        Host.Press("BTN_Grade");
        Assert.Equal([First, Second, Third, Fourth], Shown(4));
    }

    [Fact]
    public void TheCardOfAFriendLetsItPlay()
    {
        var used = 0;
        PopupManager.instance.Open<PopupCharacterSummary>().Init(Third, breakCount: 0, PopupCharacterSummary.SummaryBtnType.USE, useCallBack: () => used++);
        Host.Advance(1);
        Host.Press("BTN_Use");
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Until(static () => User.userCharCode == Third);
        Host.Advance(1);
        Host.Press("BTN_OK");
        Host.Advance(1);
        Assert.Equal([Third, "", ""], TeamSlots.All());
        Assert.Equal((1, 0), (used, PopupManager.instance.openPopups.Count));
    }

    [Fact]
    public void ThePageOfAMissingFriendTellsWhereItIs()
    {
        Host.Press("BTN_QW");
        Select("C_QW01_003");
        Host.Press("BTN_Detail");
        Host.Advance(1);
        var page = Host.Find<PopupCharacterDetail>();
        Assert.Equal((false, true), (page.btn_Potion.Active, page.obj_Disable.Active));
        page.Clicked_Use();
        Host.Advance(1);
        Assert.Equal("This one is waiting at stage 17.", Host.Find<PopupSystem>().obj_System.txt_SystemDesc.Printed);
    }

    static bool IsChoosing() => PopupManager.instance.FindOpenPopup<PopupCharacterSelect>() != null;

    static IEnumerable<string> Shown(int count) => List.list_TargetBuddy.Take(count).Select(static row => row.charcode);

    void Choose(string code, int slot)
    {
        OpenFor(code);
        Host.Press($"OBJ_CharacterSlot{slot}");
        Host.Until(static () => !IsChoosing());
        Host.Advance(1);
    }

    void OpenFor(string code)
    {
        Select(code);
        Host.Press("BTN_Use");
        Host.Advance(1);
    }

    void Select(string code)
    {
        Host.Press(List.m_characters.tb_Buddy.GetCellList().First(cell => cell.Get<CharacterItem>()!.CharCode == code));
        Host.Advance(1);
    }
}
