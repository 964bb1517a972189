using System.Text.Json.Nodes;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>The popup before a stage: who plays, what it costs, what is taken along.</summary>
public sealed class StartPopupTests : ScriptedGame
{
    static readonly string[] team = ["C_QJ02_004", "C_QZ03_006", "C_QW01_003"];

    public StartPopupTests()
    {
        (User.userMaxStage, User.userHeart, User.packetUpdTime) = (19, 1, Host.World.Time.UnixNow);
        (UIManager.instance.maxStageInEpisode, User.userHeartCoolTime) = (17, 600);
        for (var i = 0; i < team.Length; i++)
            TeamSlots.Set(i + 1, team[i]);
    }

    static UserData User => GlobalDataManager.UserData;

    [Theory]
    [InlineData(4, 9, 0, 0, INGAME_EVENT_TYPE.NONE, true)]
    [InlineData(4, 10, 0, 0, INGAME_EVENT_TYPE.NONE, false)]
    [InlineData(4, 9, 0, 0, INGAME_EVENT_TYPE.AZIT, false)]
    [InlineData(4, 10, 1, 0, INGAME_EVENT_TYPE.AZIT, true)]
    [InlineData(4, 10, 0, 1, INGAME_EVENT_TYPE.NONE, true)]
    public void BeginnersPlayWithoutHearts(int stage, int highest, int hearts, int freeSeconds, INGAME_EVENT_TYPE mode, bool canPay)
    {
        User.packetUpdTime = Host.World.Time.UnixNow;
        (User.userMaxStage, User.userCurStage, User.userHeart, User.userinfHeartTime) = (highest, stage, hearts, freeSeconds);
        PlayState.Now.ingameEventType = mode;
        Assert.Equal(canPay, EntryPrice.CanPay);
    }

    [Theory]
    [InlineData(0, 18, 1, "OBJ_ClearTicketBtns")]
    [InlineData(0, 17, 1, "OBJ_NormalBtns")]
    [InlineData(0, 18, 0, "OBJ_NormalBtns")]
    [InlineData(2, 18, 1, "OBJ_StageSelectBtns")]
    public void TheNewestStageCanBeClearedWithATicket(int star, int stage, int tickets, string buttons)
    {
        User.userMaxStage = stage - 1;
        Open(new() { stage = stage, star = star, clearTicketInGiftbox = tickets });
        Assert.Equal((true, buttons == "OBJ_ClearTicketBtns"), (Host.Shows(buttons), ClearTicket.IsOffered));
    }

    /// <summary>Without the lobby in between, the next try knows that another stage is the newest.</summary>
    [Fact]
    public void TheLastFreeStageCostsAHeartOnceItIsWon()
    {
        (User.userMaxStage, User.userHeart) = (9, 0);
        Open(new() { stage = 10 });
        Assert.True(EntryPrice.CanPay);
        ClearReplies.OfMap(new ToC_stageresult { nextStOpFlag = 1 });
        Assert.False(EntryPrice.CanPay);
    }

    [Fact]
    public void ThePodiumWindsThroughTheTeam()
    {
        var carousel = Open(new() { stage = 17, curCharCode = team[2] }).team;
        Assert.Equal(17, GlobalDataManager.mapIndex);
        Assert.Equal((2, true), (carousel.m_curCharIndex, PlaceOf(1) < PlaceOf(2) && PlaceOf(2) < PlaceOf(0)));
        Host.Press("BTN_Left");
        Host.Press("BTN_Left");
        Host.Advance(1);
        Assert.Equal((0, true), (carousel.m_curCharIndex, PlaceOf(2) < PlaceOf(0) && PlaceOf(0) < PlaceOf(1)));
        Assert.Equal([1, 0.7f, 0.7f], carousel.characterSlotPos.Select(static slot => slot.Scale.X));

        float PlaceOf(int slot) => carousel.characterSlotPos[slot].Position.X;
    }

    [Fact]
    public void BoostersGoAlongInTheirOrderAndALentOneIsFree()
    {
        const int doubleBlocks = 18;
        Open(new()
        {
            stage = 20,
            tutorial = [doubleBlocks],
            items = [Booster("BS_SWAP", 2), Booster("BS_ADDTURN", 1), Booster("IT_MINIHAM", 5), Booster("BS_DBLBLOCK", 0), Booster("BS_CTBOMB", 0)],
        });
        Host.Listen();
        Host.Press("Booster1");
        Host.Press("Booster2");
        Host.Press("Booster3");
        Host.Press("Booster4");
        Assert.Equal("Mega bomb", Host.Text("TXT_Name"));
        PopupManager.instance.Close<PopupBuyItem>();
        Host.Advance(1);
        Host.Press("Booster2");
        Assert.Equal("Change the order of your pieces 3 times.", Host.Text("TXT_Booster"));
        Host.Press("Booster2");

        // Bought, and chosen at once.
        ChosenBoosters.Set(ITEMCODE.BS_CTBOMB, true);
        Host.Find<PopupGameStart>().ShowStock();
        Assert.Equal("Blows up whole rows.", Host.Text("TXT_Booster"));
        Host.Press("Booster4");

        Server.Reply("stagestart", new ToC_stagestart { boosters = [new() { itemCode = "BS_SWAP", itemAmount = 1 }] });
        Host.Press("BTN_Start");
        Host.Until(() => Server.Requests.Any(static request => request.Operation == "stagestart"));
        var sent = JsonNode.Parse(Server.Requests.Last(static request => request.Operation == "stagestart").Text)!["data"]!["boosters"]!.AsArray();
        Assert.Equal(["BS_ADDTURN 1", "BS_DBLBLOCK 0", "BS_SWAP 1"], sent.Select(static booster => $"{booster!["itemCode"]} {booster["itemAmount"]}"));
        Host.Until(() => ItemStock.Of("BS_SWAP") == 1);
    }

    [Fact]
    public void OnlyWhoLeavesTheStageIsWhereTheyWereBefore()
    {
        User.userCurStage = 3;
        var closed = 0;
        Open(new() { stage = 9 }, () => closed++);
        Assert.Equal(8, User.userCurStage);
        PopupManager.instance.Close<PopupGameStart>();
        Assert.Equal((8, 1), (User.userCurStage, closed));
        Open(new() { stage = 12 }, () => closed++);
        Host.Press("BTN_Close");
        Assert.Equal((8, 2), (User.userCurStage, closed));
    }

    [Fact]
    public void AHeartOfTheMailboxPaysWhenThereIsNoOther()
    {
        User.userHeart = 0;
        Open(new() { stage = 20, heartInGiftbox = 1 });
        // A start that is refused doesn't use it up.
        for (var tries = 1; tries <= 2; tries++)
        {
            Host.Press("BTN_Start");
            Host.Press("BTN_OK");
            Host.Until(() => Server.Requests.Count == tries && Host.Shows("PopupSystem"));
            Assert.Contains("\"useGiftHeart\":1", Server.Last.Text);
            Host.Press("BTN_OK");
        }
    }

    [Fact]
    public void WhoAsksFriendsForHeartsDoesNotPlayNow()
    {
        (User.userHeart, User.userCurStage) = (0, 3);
        Open(new() { stage = 20 });
        Host.Press("BTN_Start");
        Host.Press("BTN_MoveFriend");
        Host.Until(() => !Host.Shows("PopupGameStart"));
        Assert.Equal(3, User.userCurStage);
    }

    [Fact]
    public void EachModeReadsTheReplyToItsOwnRequest()
    {
        HideoutState.Now.curAzitStage = new();
        JigsawState.Now.wave2StageInfo = new();
        BrandChallengeState.Now.znChallengeStageInfo = new();
        BubbleBlasterEvent.Record.Now = new();
        foreach (var mode in Enum.GetValues<INGAME_EVENT_TYPE>().Select(static type => StageModes.Of(STAGETYPE.NORMAL, type).Start).OfType<StartMode>())
        {
            var request = mode.Request(new("C_QZ01_001", 1, []));
            var reply = (ToC_UBase)Activator.CreateInstance(Packets.ReplyType(Packets.parsePacketName(request))!)!;
            Assert.Equal(0, mode.Read(reply).skillFailCount);
            Assert.Contains("\"charCode\":\"C_QZ01_001\"", System.Text.Encoding.UTF8.GetString(PacketJson.Write(request)));
        }
    }

    /// <summary>A single stage shows its goal, a run of stages what it is and costs.</summary>
    [Fact]
    public void StagesOfEventsTellWhatTheyAre()
    {
        var lobby = UIManager.instance;
        WavePartyEvent.Record.Now = new() { eventCode = "EV_WAVE_01" };
        JigsawEvent.Record.Now = new() { eventCode = "EV_WAVE2_01" };
        ChurrosEvent.Record.Now = new() { eventCode = "EV_CHURROS_01" };
        WaveState.Now.waveCharType = "QZ";
        lobby.list_EventStageClearData = [new() { stage = 9, noteFlag = 1, rewardType = "COIN", rewardCode = "COIN", rewardCount = 200 }, new() { stage = 10, noteFlag = 1, clearFlag = 1 }];
        WaveStage wave = new() { episode = "1", stage = 5, stage_count = 3 };
        var popup = PopupManager.instance.Open<PopupGameStart>();

        popup.InitWaveStart(wave);
        Assert.Equal(("QZ WAVE", "1", "Wave"), (Title(), Host.Text("TXT_HeartCount"), Host.Text("TXT_Badge")));
        Assert.Contains("Stages: 3", Host.Text("TXT_WaveDesc"));
        Assert.False(Host.Shows("ENT_MISSION"));
        popup.InitWave2Start(new() { waveOrder = 2, clearCount = 4, stageInfo = wave });
        Assert.Equal(("PUMO: ROUND 5", "3", "Jigsaw"), (Title(), Host.Text("TXT_HeartCount"), Host.Text("TXT_Badge")));
        Assert.True(Host.Shows("OBJ_Wave2Bubble"));
        popup.InitAzitStart(new() { azitStage = 2, realStage = 35 }, day: 3);
        Assert.Equal(("DAY 3, FLOOR 2", "Episode3", 1), (Title(), GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex));
        Assert.Equal((true, false, false), (Host.Shows("ENT_MISSION"), Host.Shows("OBJ_NeedHeart"), Host.Shows("OBJ_Badge")));

        Open(new() { stage = 9, inChurrosEvent = 1 });
        Assert.Equal(("Churros", "x200", true), (Host.Text("TXT_Badge"), popup.obj_EventStageClear!.txt_EventStageClearRewardCnt.text, Host.Shows("ENT_MISSION")));
        Open(new() { stage = 10 });
        Assert.Equal((false, false), (Host.Shows("OBJ_Badge"), Host.Shows("OBJ_EventStageClear")));

        string Title() => Host.Text("TXT_StageNum");
    }

    [Theory]
    [InlineData(0, -1, false)]
    [InlineData(3, -1, true)]
    [InlineData(0, 60, true)]
    public void ARunOfStagesCostsItsHearts(int hearts, int freeSeconds, bool starts)
    {
        JigsawEvent.Record.Now = new() { eventCode = "EV_WAVE2_01", rmnTime = 100, packetTime = Host.World.Time.UnixNow };
        User.slotCharDataListForStartPacket = [.. team.Select(static code => new CharacterData { charCode = code, tierNo = 1, level = 1 })];
        (User.userHeart, User.userinfHeartTime, User.packetUpdTime) = (hearts, freeSeconds, Host.World.Time.UnixNow);
        PopupManager.instance.Open<PopupGameStart>().InitWave2Start(new() { waveOrder = 1, clearCount = 2, stageInfo = new() { episode = "1", stage = 5, stage_count = 3 } });
        Host.Step(2);
        Host.Press("BTN_Start");
        Host.Advance(0.5f);
        Assert.Equal(starts, Server.Requests.Any(static request => request.Operation == "wave2start"));
    }

    static ItemInfoPopup Booster(string code, int amount) => new() { itemCode = code, itemAmount = amount, useFlag = 1 };

    PopupGameStart Open(ToC_stageinfo reply, Action? closed = null)
    {
        reply.episode = (reply.stage - 1) / 17 + 1;
        reply.slotCharacters = [.. team.Select(static code => new CharacterData { charCode = code, tierNo = 1, level = 1 })];
        if (reply.curCharCode == "")
            reply.curCharCode = team[0];
        ItemStock.Tell(reply.items ?? []);
        var popup = PopupManager.instance.Open<PopupGameStart>();
        popup.Init(reply, closeCallback: closed);
        Host.Step(2);
        return popup;
    }
}
