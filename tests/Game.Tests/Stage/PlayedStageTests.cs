using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

public class PlayedStageTests
{
    const string Plenty = """
        i = any ice-2
        c = any chain-1
        b = any box-1
        o = bomb
        m = metal 2
        n = note 2
        p = pipe-down-ice-1
        x = crystal

        stage Plenty
        goal blocks 60
        turns 25
        stars 3000
        pieces I2 I3 V3 O4
        map
        ..####..
        ........
        ........
        x......x
        ..p..p..
        .i.c.b.n
        QWKDPFo.
        WKmPFNQ.

        rows top
        QQ.WW.KK
        .PP.FF.D
        """;

    [Fact]
    public void AStageIsPlayedWithThePointerToItsEndAndThePictureAgreesWithTheRules()
    {
        using var play = new OpenStage(Plenty);
        var turn = 0;
        for (; turn < 60 && !StageBot.IsOver(play.Stage); turn++)
            PlayTurn(play);
        play.Host.Until(() => play.Stage.finish.IsPaid || play.Stage.gameState == GameState.GS_END, seconds: 120);
        Assert.InRange(turn, 5, 59);
        Assert.Equal([], play.Problems);
    }

    /// <summary>Together they have every gimmick: none stops the play, and each shows where it is.</summary>
    [Theory]
    [InlineData("Episode1")]
    [InlineData("Episode2")]
    [InlineData("Episode3")]
    [InlineData("Episode4")]
    [InlineData("Episode5")]
    [InlineData("Episode6")]
    [InlineData("Episode7")]
    [InlineData("Episode8")]
    [InlineData("Episode9")]
    [InlineData("Episode10")]
    [InlineData("Episode11")]
    [InlineData("Episode12")]
    [InlineData("Episode13")]
    [InlineData("Episode14")]
    [InlineData("Episode15")]
    public void EveryStageOfTheMapCanBePlayed(string episode)
    {
        var drawing = File.ReadAllText(Path.Combine(BuiltinResources.FindFolder(), $"../../../content/episodes/{episode}.txt"));
        for (var record = 1; record <= StageText.Read(drawing).levels.Count; record++)
        {
            using var play = new OpenStage(drawing, record);
            for (var turn = 0; turn < 6 && !StageBot.IsOver(play.Stage); turn++)
                PlayTurn(play);
            Assert.Equal([], play.Problems.Select(problem => $"stage {record}: {problem}"));
        }
    }

    [Theory]
    [InlineData("no stage")]
    [InlineData(null)]
    public void AStageThatCantBeReadLeadsBackToTheLobby(string? file)
    {
        using var game = new OpenGame();
        game.Host.StopsAtErrors = false;
        game.World.Scenes.Add("Episode", static () => new SceneObject("Episode"));
        Directory.CreateDirectory(StoredFiles.Folder);
        if (file != null)
            File.WriteAllText(StoredFiles.PathOf("Episode99.ep"), file);
        StoredFiles.SetHash("Episode99.ep", "known");
        (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex) = ("Episode99", 1);
        SceneManager.instance.ChangeScene("Ingame");
        game.Host.Until(() => game.Host.Shows(nameof(PopupSystem)), 10);
        game.Host.Advance(1);
        game.Host.Press("BTN_OK");
        game.Host.Until(() => SceneManager.instance.GetRunningSceneName() == "Episode", 10);
        Assert.NotEqual("known", StoredFiles.GetHash("Episode99.ep"));
    }

    const string Long = """
        stage Long
        goal blocks 60
        turns 9
        stars 3000
        pieces I3
        map
        ........
        ........
        ......WK
        """;

    [Fact]
    public void ASecondFingerStopsTheStrokeAndTheNextOneIsWhole()
    {
        using var play = new OpenStage(Long);
        var (board, input) = (play.Stage.board, play.World.Input);
        for (var fingers = 2; fingers > 0; fingers--)
        {
            input.Press(board.idxToPosition(0, board.validBtm));
            play.Host.Step();
            input.SetTouches(fingers);
            input.Move(board.idxToPosition(2, board.validBtm));
            play.Host.Step();
            Assert.Equal(fingers == 2 ? 9 : 8, play.Stage.statistics.RemainTurnCount);
            input.Release(board.idxToPosition(2, board.validBtm));
            play.Host.Step(2);
            Assert.Empty(play.Stage.drawing.drawRoute);
        }
    }

    [Fact]
    public void FastTouchesAndThoseOfASecondFingerAllCount()
    {
        using var play = new OpenStage(Long.Replace("I3", "D1"));
        var (board, input) = (play.Stage.board, play.World.Input);
        for (var x = 0; x < 2; x++)
        {
            input.Press(board.idxToPosition(x, board.validBtm));
            input.Release(board.idxToPosition(x, board.validBtm));
        }
        play.Host.Step(4);
        input.Tap(board.idxToPosition(2, board.validBtm));
        play.Host.Step();
        Assert.Equal(6, play.Stage.statistics.RemainTurnCount);
    }

    [Fact]
    public void AFastPointerMissesNoCell()
    {
        using var play = new OpenStage(Long);
        var (board, input) = (play.Stage.board, play.World.Input);
        input.Press(board.idxToPosition(0, board.validBtm));
        play.Host.Step();
        // One frame takes the pointer over two cells.
        input.Move(board.idxToPosition(2, board.validBtm));
        play.Host.Step();
        Assert.Equal(8, play.Stage.statistics.RemainTurnCount);
    }

    static void PlayTurn(OpenStage play)
    {
        play.Run(PointerBot.PlayTurn());
        play.Host.Until(() => StageBot.IsOver(play.Stage) || IsAtRest());
        // Munchers eat after the drawing, and what has passed a chute falls on.
        play.Host.Advance(1.5f);
        if (IsAtRest())
            PictureAgrees(play);

        bool IsAtRest() => play.Stage is { gameState: GameState.GS_PLAY, board.anyBlockFalling: false };
    }

    /// <summary>Every block shows in its cell, and nothing else shows.</summary>
    static void PictureAgrees(OpenStage play)
    {
        var board = play.Stage.board;
        var blocks = 0;
        for (var i = 0; i < IngameDefines.xSize * IngameDefines.ySize; i++)
        {
            var (x, y) = (i % IngameDefines.xSize, i / IngameDefines.xSize);
            if (board.getBlock(x, y) is not { } block)
                continue;
            blocks++;
            var picture = Assert.IsType<BlockPicture>(block.Picture);
            Assert.True(Vector2.Distance(board.idxToPosition(x, y), picture.Position) < 1, $"{block.dolKind} at ({x},{y}) shows at {picture.Position}");
            Assert.False(picture.Raised && !block.isBlockDelayBursting, $"{block.dolKind} at ({x},{y}) looks as if it bursts");
        }
        Assert.Equal(blocks, play.World.FindActive<BlocksView>()!.ShownBlocks);
    }
}
