using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The screens of a ranked challenge, with what a server would tell.</summary>
public sealed class RankedChallengeTests : ScriptedGame
{
    [Fact]
    public void ItTellsScoresPlacesAndWhetherThePlayerClimbs()
    {
        RankedChallengeState.Now.challengeResponse = new()
        {
            rmnTime = 90_000,
            curCharCode = "C_QZ01_001",
            challenge = new()
            {
                stages = [new() { score = 12_500 }, new(), new()],
                ranking = [new() { rank = 1, score = 30_000, userName = "Mina", charCode = "C_QJ01_001" }, new() { rank = 5, score = 12_500, userName = "Zuno", charCode = "C_QZ01_001" }],
                myRank = new() { rank = 5, score = 12_500, userName = "Zuno", charCode = "C_QZ01_001" },
            },
        };
        var screen = World.Layouts.Load("challenge/ChallengeUI")!.Instantiate(null);
        Host.Step(2);
        Assert.Equal(["12,500"], screen.GetAllBelow<ChallengeStage>().Where(static stage => stage.active.ActiveInHierarchy).Select(static stage => stage.score.Printed));
        Assert.Equal(["Mina", "Zuno", "Zuno"], screen.GetAllBelow<ChallengeRankRow>().Where(static row => row.Object.ActiveInHierarchy).Select(static row => row.userName.Printed));
        Assert.Equal("01d 01h", screen.GetBelow<ChallengeUI>()!.remainTimeLabel.Printed);

        foreach (var (rank, picture) in (ReadOnlySpan<(int, string)>)[(3, "icon_arrow_up_s"), (9, "icon_arrow_down_s")])
        {
            var popup = PopupManager.instance.Open<ChallengeTryAgain>();
            popup.showPopup(new() { score = 20_000, myRank = new() { rank = rank } });
            Assert.Equal((picture, false, "20,000"), (popup.arrow.SpriteName, popup.sameRank.Active, popup.scoreLabel.Printed));
        }
        Server.Reply("challengescene", new ToC_challengescene());
        Host.Press("BTN_Close");
        Host.Until(static () => RankedChallengeState.Now.prevResponse != null);
    }
}
