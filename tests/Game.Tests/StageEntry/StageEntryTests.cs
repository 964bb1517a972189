using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>From the map into a stage, on a real server.</summary>
public sealed class StageEntryTests() : PlayedTests(PlayedGame.InLobby())
{
    [Fact]
    public void TheIconLeadsThroughTheTeamIntoTheStage()
    {
        var icon = Host.World.Layouts.Load("item/StageIcon")!.Instantiate(null).Get<StageIcon>()!;
        icon.Set_StageIcon(new StageData { stage = 2 });
        Host.Press(icon.Object.FindBelow("Plate")!);
        Assert.False(Host.Shows("PopupGameStart"));
        icon.Set_StageIcon(new StageData { stage = 1 });
        Host.Press(icon.Object.FindBelow("Plate")!);
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal(("STAGE 1", "x 24"), (Host.Text("OBJ_Title"), Host.Find<StageGoal>().missionCount.Printed));

        Host.Press("BTN_Right");
        Host.Press("BTN_Right");
        Host.Press("BTN_Start");
        Host.Advance(1);
        Assert.Null(Host.Find<CharacterCarousel>().Front);
        Host.Press("BTN_Left");
        Host.Advance(1);
        Host.Press("BTN_Start");
        Host.Until(() => GameManager.instance?.stage != null);
        Assert.Equal(("Episode1", 1, "C_QY01_001"), (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex, GlobalDataManager.UserData.playChaData.charCode));
    }

    [Fact]
    public void AnotherStageTakesThePlaceOfTheFirst()
    {
        Clear(1);
        Clear(2);
        game.EnterLobby();
        var closed = 0;
        PopupGameStart.sendStagePopup(1, closed: () => closed++);
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.True(Host.Shows("IMG_Deco"), "a stage without its third star still has a decoration to give");
        Host.Press("BTN_StageSelect");
        Host.Until(() => Host.Shows("PopupStageSelect"));
        Host.Press("BTN_CheckAll");
        Host.Press("Stage1");
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("PopupGameStart") && Host.Text("OBJ_Title") == "STAGE 1");
        Assert.Equal((0, true), (closed, PopupManager.instance.panelUITop!.GetPanelDepth() > Host.Find<PopupGameStart>().Get<Panel>()!.Depth));
        Host.Press("BTN_Close");
        Assert.Equal((1, 1, 5001), (closed, GlobalDataManager.UserData.userCurStage, PopupManager.instance.panelUITop!.GetPanelDepth()));
    }

    [Fact]
    public void ARefusedRequestLocksNothing()
    {
        game.Server.Faults.Hits = static operation => operation is "stageinfo" or "stagestart";
        game.Server.Faults.Set(Fault.Refused, 1);
        var closed = 0;
        PopupGameStart.sendStagePopup(0, closed: () => closed++);
        Answer();
        Assert.Equal(1, closed);

        game.Server.Faults.Reset();
        Host.Press("BTN_StageStart");
        Host.Until(() => Host.Shows("PopupGameStart"));
        game.Server.Faults.Set(Fault.Refused, 1);
        Host.Press("BTN_Start");
        Answer();

        game.Server.Faults.Reset();
        Host.Press("BTN_Start");
        Host.Until(() => GameManager.instance?.stage != null);
    }

    /// <summary>A damaged file is fetched again before the start is paid. Without a line nothing is paid, and the button stays free.</summary>
    [Fact]
    public void AStageIsOnlyPaidWhenItCanBePlayed()
    {
        var (address, hearts) = (ZNBuildHelper.dataLoaderUrl, GlobalDataManager.UserData.userHeart);
        var requests = new List<string>();
        NetworkManager.instance.onResponse += (reply, _) => requests.Add(reply.GetType().Name);
        Host.Press("BTN_StageStart");
        Host.Until(() => Host.Shows("PopupGameStart"));
        File.WriteAllText(StoredFiles.PathOf("Episode1.ep"), "damaged");
        ZNBuildHelper.dataLoaderUrl = "http://localhost:1/";
        Host.Press("BTN_Start");
        Answer();
        Assert.DoesNotContain(nameof(ToC_stagestart), requests);
        Assert.Equal(hearts, GlobalDataManager.UserData.userHeart);

        ZNBuildHelper.dataLoaderUrl = address;
        Host.Advance(1);
        Host.Press("BTN_Start");
        Host.Until(() => GameManager.instance?.stage != null);

        // The tables are fetched too, when a stage is the first scene.
        MasterData.instance.isLoaded = false;
        game.GoTo("Ingame");
        Host.Until(() => GameManager.instance?.stage != null);
        Assert.True(MasterData.instance.isLoaded);
    }

    void Clear(int stage)
    {
        var done = false;
        NetworkManager.instance.sendPacket<ToC_stagestart>(new ToS_stagestart { episode = 1, stage = stage, charCode = GlobalDataManager.UserData.userCharCode },
            _ => NetworkManager.instance.sendPacket<ToC_stageresult>(new ToS_stageresult { episode = 1, stage = stage, missionFlag = 1 }, _ => done = true));
        Host.Until(() => done);
        Host.Advance(4);
    }

    void Answer()
    {
        Host.Until(() => Host.Shows("PopupSystem"));
        Host.Press("BTN_OK");
    }
}
