using System.Text.RegularExpressions;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>The whole way of a new player: from the first start through won stages to the next one, and on after a pause.</summary>
public sealed partial class RoadTests : IDisposable
{
    readonly Journey journey = new();

    HeadlessHost Host => journey.Host;

    static UserData User => GlobalDataManager.UserData;

    public void Dispose() => journey.Dispose();

    [Theory]
    [InlineData("Korea", "스테이지 2")]
    [InlineData("USA", "STAGE 2")]
    [InlineData("Japan", "ステージ2")]
    [InlineData("Taiwan", "第2關")]
    [InlineData("Espanol", "NIVEL 2")]
    public void ANewPlayerWinsAStageAndGoesOnLater(string country, string nextStage)
    {
        EnterLobby(country);
        Press("BTN_StageStart");
        Press("BTN_Left");
        Press("BTN_Right");
        Play();
        var coins = User.userCoin;
        var result = Host.Find<ClearUI>();
        Assert.Equal((3, $"x{coins - PlayState.Now.beforeGameStartMyCoin}"), (result.list_Point.Count(static star => star.Object.Active), result.txt_RewardNum.Printed));
        Press("BTN_Next");
        Press("BTN_Close");
        Assert.Equal(nextStage, Host.Text("BTN_StageStart"));
        Host.Until(static () => SoundManager.instance.IsPlayingSound("main_nextstage_light"));

        var player = User.gameId;
        journey.Restart();
        Press("BTN_StageStart");
        Host.Until(() => Host.Shows("PopupGameStart"));
        Assert.Equal((player, coins, nextStage), (User.gameId, User.userCoin, Host.Text("OBJ_Title")));
        Assert.Equal([], journey.Warnings);
    }

    [Fact]
    public void TheFirstBoosterIsWonAndTakenToAStageOfTheList()
    {
        EnterLobby("USA");
        Press("BTN_StageStart");
        for (WaitForStart(); Boosters == 0; WaitForStart())
        {
            Play();
            Press("BTN_Next");
        }
        Play();
        Press("BTN_Retry");
        Press("BTN_StageSelect");
        Press("BTN_CheckAll");
        Press("Stage1");
        Press("BTN_OK");
        Press("Booster1");
        Press("BTN_Start");
        Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        var usual = GOHelper.GetLevelData("1", GlobalDataManager.mapIndex)!.turnCount;
        Assert.Equal((0, usual + 3), (Boosters, GameManager.instance!.stage.statistics.RemainTurnCount));
        Assert.Equal([], journey.Warnings);
    }

    /// <summary>Reward boxes and the gift of the day are opened in the lobby, the first package and the first event are looked at, before the next stage.</summary>
    void WaitForStart()
    {
        for (var seconds = 0f; !Host.Shows("PopupGameStart"); seconds += 0.5f)
        {
            Assert.True(seconds < 60, journey.Situation);
            Host.Advance(0.5f);
            if (Host.Shows(nameof(PopupSystem)) || Host.Shows("PopupCommonReward"))
                Press("BTN_OK");
            else if (PopupManager.instance.frontGuardCount == 0 && Greeting is { } greeting)
                Host.Press(Host.Find(greeting).FindBelow("BTN_Close")!);
            // A new season's pass takes the place of the next stage.
            else if (UIManager.instance.isEndLoungePacket && PopupManager.instance.openPopups.Count == 0 && Host.Shows("BTN_StageStart"))
                Press("BTN_StageStart");
        }
    }

    /// <summary>What greets the player and has to be closed.</summary>
    string? Greeting => PopupManager.instance.FindOpenPopup<Invitation>()?.Object.Name ?? Array.Find(["PopupZnPass", "PopupAttendance", "PopupMenuShop", "PopupNotice"], Host.Shows);

    /// <summary>How many of the first booster in the row the player has.</summary>
    static int Boosters => ItemStock.Of(PlayState.Now.list_Item[0].itemCode);

    void EnterLobby(string country)
    {
        Press(country);
        Press("BTN_OK");
        Press("BTN_Guest");
        Press("BTN_OK");
        Press("BTN_AgreeAll");
        Press("BTN_FIZZO");
        Press("BTN_OK");
        Host.SkipFirstHour();
        Press("BTN_StoryCut");
    }

    /// <summary>From the start popup to the result of the won stage, however many tries it takes.</summary>
    void Play()
    {
        Host.Listen();
        Press("BTN_Start");
        Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY } || Host.Shows(nameof(TutorType2)));
        Host.Listen();
        Host.Until(() => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        for (var turns = 0; !StageBot.IsOver(GameManager.instance!.stage); turns++)
        {
            Assert.True(turns < 100, journey.Situation);
            Host.Listen();
            var turn = GameManager.instance!.StartRoutine(PointerBot.PlayTurn())!;
            Host.Until(() => !turn.Running);
        }
        Press("Btn_Next");
        // The stage may have a prize.
        Host.Until(() => Host.Shows("BTN_Next") || Host.Shows("BTN_TryAgain") || Host.Shows(nameof(PopupSystem)));
        if (Host.Shows(nameof(PopupSystem)))
            Press("BTN_OK");
        Host.Until(() => Host.Shows("BTN_Next") || Host.Shows("BTN_TryAgain"));
        Host.Listen();
        if (Host.Shows("BTN_Next"))
        {
            Host.Advance(3);
            return;
        }
        Press("BTN_TryAgain");
        // An ad may let one go on before.
        Host.Until(() => Host.Shows("BTN_Start") || Host.Shows("BTN_Ad"));
        if (Host.Shows("BTN_Ad"))
            Press("BTN_TryAgain");
        Play();
    }

    /// <summary>As a player does: waits until it is there and rests. By then every text on the screen can be read.</summary>
    void Press(string name)
    {
        Host.Until(() => Host.Shows(name));
        Host.Advance(0.7f);
        Assert.Equal([], from root in Host.World.Roots from label in root.GetAllBelow<Label>() where label.Object.ActiveInHierarchy && Unfilled().IsMatch(label.Printed) select label.Printed);
        Host.Press(name);
    }

    /// <summary>A key of the string table, or a place where something was to be filled in.</summary>
    [GeneratedRegex(@"^[A-Z0-9]+(_[A-Z0-9]+)+$|\{\d")]
    private static partial Regex Unfilled();
}
