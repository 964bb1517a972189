using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>The road of a season, played on a real server.</summary>
public sealed class SeasonTests : PlayedTests
{
    public SeasonTests() => game.Server.OpenEvent("EV_SEASON");

    [Fact]
    public void AClearedStageOpensTheNextOneWithoutATap()
    {
        game.EnterLobby(until: "PopupSeasonEventJoin");
        Host.Press("BTN_Ok");
        Host.Until(() => Host.Shows("OBJ_SeasonStage1") && PopupManager.instance is { loading: null, frontGuardCount: 0 });
        Host.Press(Host.Find("OBJ_SeasonStage2").FindBelow("Plate")!);
        Assert.False(Host.Shows("PopupSeasonEventStart"));
        Host.Press(Host.Find("OBJ_SeasonStage1").FindBelow("Plate")!);
        Assert.Equal(("SEASON STAGE 1", "x300"), (Host.Text("OBJ_Title"), Host.Find<PopupSeasonEventStart>().txt_RewardCount.Printed));

        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Season);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_OK");
        play.Press("BTN_Next");
        Host.Until(() => Host.Shows("PopupSeasonEventStart"));
        Assert.Equal(("SEASON STAGE 2", "[FCDB3D]3[-]/42"), (Host.Text("OBJ_Title"), Host.Text("TXT_StarCnt")));
        Host.Press(Host.Find("PopupSeasonEventStart").FindBelow("BTN_Close")!);

        Host.Advance(1);
        Host.Press("BTN_Close");
        Host.Until(static () => SceneManager.instance.GetRunningSceneName() == "Episode");
        Host.Step(5);
        Host.Until(static () => UIManager.instance.isEndLoungePacket);
        Assert.Equal(0, User.userMaxStage);
        Assert.False(SeasonEvent.Record.Now!.newParticipation);
    }

    /// <param name="endsEarly">The season ends in the story, not only when the gift shows.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheStoryAndTheGiftsComeByThemselvesAndNeverHoldThePlayer(bool endsEarly)
    {
        User.userMaxStage = 30;
        var left = 0L;
        NetworkManager.instance.onResponse += (reply, _) => left = reply is ToC_sescene scene ? scene.rmnTime : left;
        game.GoTo("Season");
        Clear(stage: 1);
        Clear(stage: 2);
        var coins = User.userCoin;
        Host.LetPass(TimeSpan.FromSeconds(left - 300));
        AfterPlay.Now.Clear(1, new() { IsFinale = true });
        game.GoTo("Season");
        Assert.Equal(2, User.userMaxStage);
        Host.Until(() => Host.Shows("BTN_StoryCut"));
        Host.LetPass(TimeSpan.FromSeconds(endsEarly ? 300 : 0));
        Host.Advance(3);
        var first = Host.Find<StoryCut>();
        Host.Press("BTN_StoryCut");
        Host.Until(() => !first.Alive());
        Host.Press("BTN_StoryCut");
        Host.Until(() => Host.Shows("PopupCommonReward"));
        Assert.Equal(coins + 500, User.userCoin);

        // At the latest the season ends while the gift still shows, which is seen first.
        Host.LetPass(TimeSpan.FromSeconds(300));
        Host.Advance(1);
        Assert.False(Message.IsOpen);
        game.Press("PopupCommonReward", "BTN_OK");
        game.Agree();
        Host.Until(static () => SceneManager.instance.GetRunningSceneName() == "Episode");
        Assert.NotEqual(2, User.userMaxStage);
        Host.Until(static () => PopupManager.instance is { loading: null, EscapeLock.Up: false });
    }

    [Fact]
    public void AFriendForTheWholeRoadStepsOutOfACapsule()
    {
        game.GoTo("Season");
        game.Server.Give(User.userID, "HEART_FREE_APPLY", "HEART_2H", 1);
        for (var stage = 1; stage <= 13; stage++)
            Clear(stage);
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Season);
        Start(stage: 14);
        play.Draw();
        play.Press("Btn_Next");
        Host.Until(() => Host.Shows("PopupGacha") && Host.Find<PopupGacha>().aniType == GachaAnimationType.END);
        Host.Press(Host.Find<PopupGacha>().obj_ResultBtn.obj_BtnGiftBox);
        play.Press("BTN_Next");
        play.ArrivesIn("Season");
    }

    [Fact]
    public void ABoosterWonInAStageIsThereWhenItIsTriedAgain()
    {
        game.GoTo("Season");
        Clear(stage: 1);
        var play = new ServedStage(game, ServedStage.Easy, PlayMode.Season);
        Start(stage: 2);
        play.Draw();
        play.Press("Btn_Next");
        play.Press("BTN_OK");
        play.Press("BTN_Retry");
        Host.Until(() => Host.Shows("PopupSeasonEventStart"));
        Assert.Equal(1, Host.Find("Booster1").Get<ItemSetting>()!.itemCount);
    }

    [Fact]
    public void ABoosterBoughtForOneStageIsThereForTheOthers()
    {
        game.GoTo("Season");
        Clear(stage: 1);
        game.GoTo("Season");
        Host.Advance(5);
        Host.Press(Host.Find("OBJ_SeasonStage1").FindBelow("Plate")!);
        game.Press("PopupSeasonEventStart", "Booster1");
        Host.Press(Host.Find<PopupBuyItem>().buyItems[0].Object);
        game.Press("SelectBuyItemUI", "BTN_Buy");
        game.Agree();
        game.Press("PopupSeasonEventStart", "BTN_Close");
        Host.Press(Host.Find("OBJ_SeasonStage2").FindBelow("Plate")!);
        Assert.Equal(1, Host.Find("Booster1").Get<ItemSetting>()!.itemCount);
    }

    /// <summary>Lets a play of that stage begin on the server.</summary>
    void Start(int stage)
    {
        var isOpen = false;
        NetworkManager.instance.sendPacket<ToC_sestart>(new ToS_sestart { stage = stage, charCode = User.userCharCode }, _ => isOpen = true);
        Host.Until(() => isOpen);
    }

    /// <summary>Clears a stage of the season without playing it.</summary>
    void Clear(int stage)
    {
        var cleared = false;
        Start(stage);
        NetworkManager.instance.sendPacket<ToC_seend>(new ToS_seend { stage = stage, missionFlag = 1, score = 100_000 }, _ => cleared = true);
        Host.Until(() => cleared);
        Host.Advance(10);
    }
}
