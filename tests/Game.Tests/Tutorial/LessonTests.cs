using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>What friends teach in single stages.</summary>
public class LessonTests
{
    /// <summary>Tables of others may point at these, too.</summary>
    static readonly string[] furtherNames = ["ENT_MISSION", "ENT_CHAR", "IGM_MISSION"];

    [Theory]
    [InlineData("ENT_", "BS_")]
    [InlineData("IGM_", "IT_SGLBLOCK", "IT_MINIHAM", "IT_CTPWR", "IT_CHANGER")]
    [InlineData("IT_CLBOMB")]
    public void EverythingThatALessonPointsAtStandsOutMeanwhile(params string[] names)
    {
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, ["BS_SWAP", .. names]);
        if (names[0] == "ENT_")
        {
            PopupGameStart.sendStagePopup(0);
            play.Host.Until(() => play.Host.Shows("PopupGameStart"));
        }
        var pointedAt = MasterData.instance.tutorialTable.Values.Select(static lesson => lesson.hilightobject).Concat(furtherNames)
            .Where(name => names.Any(start => name.StartsWith(start, StringComparison.Ordinal))).Distinct().ToList();
        Assert.NotEmpty(pointedAt);
        foreach (var name in pointedAt)
        {
            GameManager.instance!.highlightObj(name, true);
            Assert.True(Lifted().Exists(static part => part.Object.ActiveInHierarchy), name);
            GameManager.instance!.highlightObj(name, false);
            Assert.Empty(Lifted());
        }

        List<Lifted> Lifted() => [.. play.World.Roots.SelectMany(static root => root.GetAllBelow<Lifted>())];
    }

    [Fact]
    public void AFriendGivesAHammerAndWatchesTheFirstStrike()
    {
        const int hammer = 10, struck = 11;
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, "IT_MINIHAM", $"{hammer}", $"{struck}");
        var (host, board) = (play.Host, play.Stage.board);
        host.Until(() => host.Shows(nameof(TutorType2)));
        host.PressKey(Key.Escape);
        host.Press("BTN_Speech");
        Assert.Equal("One block in our way? Let's knock it out!", host.Find("OBJ_Right").Find("TextBG/text")!.Get<ZNLabel>()!.Printed);
        host.Press("BTN_Speech");
        host.Until(() => !host.Shows(nameof(TutorType2)));

        // The board waits for the hammer.
        host.Press(board.idxToPosition(0, board.validBtm + 2));
        Assert.Equal(("4", true), (host.Text("Item0Btn"), GameManager.instance!.dimmed.isDimmedMode));
        host.Press("Item0Btn");
        host.Press(board.idxToPosition(0, board.validBtm));
        host.Until(() => host.Shows(nameof(TutorType2)));
        host.Listen();
        Assert.Equal(("3", false), (host.Text("Item0Btn"), GameManager.instance!.dimmed.isDimmedMode));
        Assert.Equal([hammer, struck], TutorialManager.showCompleteTutorials);
        play.Draw();
        Assert.Equal(4, play.Stage.statistics.RemainTurnCount);
    }

    [Fact]
    public void AnItemThatIsNotThereHoldsNobody()
    {
        const int rainbow = 23;
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, $"{rainbow}");
        play.Host.Until(() => play.Host.Shows(nameof(TutorType2)));
        play.Host.Listen();
        play.Draw();
        Assert.Equal(1, play.Stage.statistics.UsedTurnCount);
    }

    [Fact]
    public void ALessonWithoutATextHoldsNobody()
    {
        const int struck = 11;
        using var play = new ServedStage(ServedStage.Easy, PlayMode.Normal, "IT_MINIHAM", $"{struck}");
        MasterData.instance.stringTable!.Remove("TUTORIAL_TYPE2_USE_IT_MINIHAM");
        play.Host.Press("Item0Btn");
        play.Host.Press(play.Stage.board.idxToPosition(0, play.Stage.board.validBtm));
        play.Host.Advance(1);
        play.Draw();
        Assert.Equal(1, play.Stage.statistics.UsedTurnCount);
    }

    /// <summary>Whoever closes a start popup and plays something else finds the lent booster again.</summary>
    [Fact]
    public void ALessonIsOverWithItsOwnStage()
    {
        const int own = 2, lending = 9;
        using var play = new ServedStage(ServedStage.Easy);
        TutorialManager.type2Tutorials = [own];
        TutorialManager.showCompleteTutorials.AddRange([lending, own]);
        play.Draw();
        play.Press("Btn_Next");
        play.Host.Until(() => StageReport.Now.IsDone);
        Assert.Equal([lending], TutorialManager.showCompleteTutorials);
    }

    [Fact]
    public void BubblesGoOnWithTheFriendOfTheOneBefore()
    {
        var bubbles = ShowingData.Read("(A,2,3)One\tTwo\t(B,x,1)Three\t(G,104,1)Four");
        Assert.Equal(
            [
                new("A", 2, Type2Position.top, "One"), new("A", 2, Type2Position.top, "Two"),
                new("A", 2, Type2Position.top, "(B,x,1)Three"), new("G", 104, Type2Position.bottom, "Four"),
            ],
            bubbles);
    }
}
