using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The team as the player puts it together, against the real server.</summary>
public sealed class TeamTests : IDisposable
{
    const string First = "C_QY01_001", Second = "C_QZ01_001", Third = "C_QJ02_004", Fourth = "C_QX03_006";

    readonly PlayedGame game = new();

    public TeamTests()
    {
        foreach (var code in new[] { Second, Third, Fourth })
            game.Server.Give(User.userID, "CHAR", code, 1);
        foreach (var code in new[] { First, Second, Third, Fourth })
            Screens.Owned[code] = Ask<ToC_buddyinfo>(new ToS_buddyinfo { charCode = code }).myBuddy!;
        Screens.Shown = [.. Screens.Owned.Keys.Select(static code => MasterData.instance.GetCharInfoData(code)!)];
        User.userCharCode = First;
        TeamSlots.FollowServer(First);
    }

    static UserData User => GlobalDataManager.UserData;

    static CharacterScreens Screens => CharacterScreens.Current;

    HeadlessHost Host => game.Host;

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyWhoTakesThePlaceOfThePlayingOneAsksTheServer()
    {
        var refreshed = new List<int>();
        Screens.RefreshSlot = refreshed.Add;
        game.Server.Faults.Hits = static operation => operation == "buddyinuse";
        game.Server.Faults.Set(Fault.Refused, 1);

        Choose(Second, slot: 2);
        Assert.Equal([First, Second, ""], TeamSlots.All());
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
        Assert.Equal((Fourth, Fourth, 0), (User.userCharCode, TeamSlots.Playing, Screens.Owned[Fourth].newFlag));
        Assert.Equal(Fourth, Ask<ToC_stageinfo>(new ToS_stageinfo { episode = 1, stage = 1 }).curCharCode);
        Assert.Equal([2, 2, 1], refreshed);

        Overlay(Fourth);
        Assert.Equal((true, false), (Host.Shows("IMG_InUse"), Host.Shows("BTN_Use")));
    }

    static bool IsChoosing() => PopupManager.instance.FindOpenPopup<PopupCharacterSelect>() != null;

    void Choose(string code, int slot)
    {
        OpenFor(code);
        Host.Press($"OBJ_CharacterSlot{slot}");
        Host.Until(static () => !IsChoosing());
    }

    void OpenFor(string code)
    {
        Overlay(code);
        Host.Press("BTN_Use");
        Host.Find<CharacterSelectItem>().Object.Destroy();
        Host.Advance(1);
    }

    void Overlay(string code)
    {
        var overlay = Host.World.Layouts.Load("item/CharacterSelectItem")!.Instantiate(null);
        overlay.Get<CharacterSelectItem>()!.Set_Info(Screens.Shown.FindIndex(row => row.charcode == code));
        Host.Step(2);
    }

    TReply Ask<TReply>(ToS_Base request) where TReply : ToC_Base
    {
        TReply? answer = null;
        NetworkManager.instance.sendPacket<TReply>(request, reply => answer = reply);
        Host.Until(() => answer != null);
        return answer!;
    }
}
