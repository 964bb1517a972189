using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The buttons of the events in the lobby follow the clock.</summary>
public sealed class EventButtonTests : ScriptedGame
{
    const int Hour = 3_600;

    readonly List<string> entered = [];

    public EventButtonTests()
    {
        foreach (var row in GameEvents.Current.All.ToList())
            GameEvents.Current.Replace(row with { Enter = _ => entered.Add(row.Key) });
    }

    [Fact]
    public void AButtonRingsInTheLastHourAndTheColumnClosesUpWhenItGoes()
    {
        Enter(new()
        {
            waveEvent = new() { rmnTime = Hour + 100 },
            azitEvent = new() { rmnTime = Hour + 100 },
            cheerupEvent = new() { rmnTime = 0 },
            seasonEvent = new() { rmnTime = Hour, eventCode = "EV_SEASON_UNKNOWN" },
            findingChurrosEvent = new() { rmnTime = -100, rankRewardPeriod = 0 },
        });
        Assert.False(Host.Shows("SeasonEventBtn") || Host.Shows("ChurrosEventBtn"));
        Assert.Equal(("WAVE", "HIDEOUT", false), (Text("WaveEventBtn").ToUpperInvariant()[..4], Text("AzitEventBtn").ToUpperInvariant(), Rings("WaveEventBtn")));
        Assert.Equal([0, -125, -250], Places("WaveEventBtn", "AzitEventBtn", "CheerUpEventBtn"));
        Host.Press("AzitEventBtn");
        Assert.Equal(["EV_AZIT"], entered);

        Host.Pause(TimeSpan.FromSeconds(200));
        Host.Advance(200);
        Assert.True(Rings("WaveEventBtn"));
        Host.Advance(Hour);
        Assert.False(Host.Shows("WaveEventBtn"));
        Assert.Equal([0, -125], Places("AzitEventBtn", "CheerUpEventBtn"));
        Assert.False(Rings("AzitEventBtn"));
        Assert.Equal(MasterData.instance.getString("AZ_BTN_ICN_END"), Text("AzitEventBtn"));
    }

    [Fact]
    public void WhatAButtonCallsOutGoesWithThePress()
    {
        Enter(new() { waveEvent = new() { rmnTime = Hour, charCode = "QZ" }, agachaEvent = new() { rmnTime = Hour, specialFlag = true } });
        Assert.True(Calls("WaveEventBtn", "OBJ_SpeechBubble") && Calls("AmethystGachaEventBtn", "OBJ_EventBadge"));
        Host.Press("WaveEventBtn");
        Host.Press("AmethystGachaEventBtn");
        Assert.False(Calls("WaveEventBtn", "OBJ_SpeechBubble") || Calls("AmethystGachaEventBtn", "OBJ_EventBadge"));

        bool Calls(string button, string part) => Host.Find(button).Find(part)!.Active;
    }

    [Fact]
    public void TheTeamBattleStaysForSomeMinutesAfterItsEnd()
    {
        var battle = new EventTeamBattleData { eventCode = "EV_TEAMBATTLE_01", type = "open", rmnTime = Hour + 100, team = "C_QZ01_001", score = 900, rank = 58, invCount = 1000 };
        Enter(new() { teambattleInfo = battle });
        Assert.Equal(("Event_lock", "Battle"), TeamBattle());
        Host.Press("TeamBattleBtn");
        Host.Advance(1);
        Assert.Equal("Clear stage 20 to open this.", Host.Text("TXT_Desc"));
        Host.Press("BTN_OK");

        GlobalDataManager.UserData.userMaxStage = 20;
        Host.Find<TeamBattleButton>().Show(new() { teambattleInfo = TeamBattleEvent.Record.Now });
        Assert.Equal(("Event_start", "No. 58"), TeamBattle());
        Host.Press("TeamBattleBtn");
        Assert.Equal(["EV_TEAMBATTLE"], entered);
        Host.Advance(200);
        Assert.Equal("Event_end", TeamBattle().State);
        Host.Advance(Hour);
        Assert.Equal(("Event_start", "Finished"), TeamBattle());
        Host.Press("TeamBattleBtn");
        Host.Advance(1);
        Assert.StartsWith("We're still counting", Host.Text("TXT_Desc"));
        Host.Advance(300);
        Assert.False(Host.Shows("TeamBattleBtn"));

        (string State, string Text) TeamBattle()
        {
            var button = Host.Find("TeamBattleBtn");
            return (button.Children.Single(static child => child.Active && child.Name.StartsWith("Event_", StringComparison.Ordinal)).Name, button.Find("TXT/txt")!.Get<ZNLabel>()!.Printed);
        }
    }

    void Enter(ToC_lounge reply)
    {
        (reply.maxStage, reply.maxEpisode, reply.curStage, reply.curEpisode, reply.curCharCode) = (5, 1, 5, 1, "C_QZ01_001");
        Server.Reply("lounge", reply);
        SceneManager.instance.ChangeScene("Episode");
        Host.Until(() => UIManager.instance.isEndLoungePacket && PopupManager.instance.loading == null);
    }

    string Text(string button) => (Host.Find(button).Find("Title/txt") ?? Host.Find(button).Find("Time/txt"))!.Get<ZNLabel>()!.Printed;

    bool Rings(string button) => Host.Find(button).GetBelow<EndBell>()!.obj_Bell.Active;

    float[] Places(params string[] buttons) => [.. buttons.Select(button => Host.Find(button).Position.Y)];
}
