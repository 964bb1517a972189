using System.Numerics;
using System.Text.RegularExpressions;
using Zuno.Engine;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A new player does what friends ask for, from the first start to the last word of the guided tour.</summary>
public sealed partial class FirstHourTests : IDisposable
{
    const string NewFriend = "C_QZ02_004";

    readonly Journey journey = new();

    HeadlessHost Host => journey.Host;

    public void Dispose() => journey.Dispose();

    /// <param name="stepsUntilEnd">The program ends whenever the player has come to this many new steps, and goes on where it was.</param>
    /// <param name="lost">The share of the tour's reports, starts and decorations that go wrong, in each of three ways.</param>
    [Theory]
    [InlineData("USA", int.MaxValue)]
    [InlineData("Japan", 3)]
    [InlineData("Korea", int.MaxValue, 0.25)]
    public void ANewPlayerIsLedThroughTheGame(string country, int stepsUntilEnd, double lost = 0)
    {
        journey.Server.Faults.Hits = static operation => operation is "tutorialfirst" or "stagestart" or "roomdecochange";
        foreach (var fault in new[] { Fault.Lost, Fault.ReplyLost, Fault.Refused })
            journey.Server.Faults.Set(fault, lost);
        foreach (var button in new[] { country, "BTN_OK", "BTN_Guest", "BTN_OK", "BTN_AgreeAll", "BTN_FIZZO", "BTN_OK" })
            Press(button);
        Host.Until(() => Host.Shows(nameof(PrologueUI)));
        if (stepsUntilEnd < int.MaxValue)
        {
            journey.Restart();
            Host.Until(() => Host.Shows(nameof(PrologueUI)));
        }

        HashSet<string> steps = [], clumsy = [];
        for (var tries = 0; NewPlayer.IsLed; tries++)
        {
            Assert.True(tries < 1500, $"{GlobalDataManager.tutorialPlayKey}: {journey.Situation}");
            if (!TutorialManager.IsPrologue && steps.Add(GlobalDataManager.tutorialPlayKey) && steps.Count % stepsUntilEnd == 0)
            {
                journey.Restart();
                Host.Until(static () => GlobalDataManager.UserData.gameId != "");
            }
            if (NewPlayer.IsAsked)
                Assert.Equal([], from root in Host.World.Roots from label in root.GetAllBelow<Label>() where label.Object.ActiveInHierarchy && Unfilled().IsMatch(label.Printed) select label.Printed);
            // A clumsy hand can't move away what it should press.
            if (Host.World.FindActive<TourHand>() is { Target: Button pointedAt } && clumsy.Add(GlobalDataManager.tutorialPlayKey))
            {
                Host.Drag(pointedAt.Middle, pointedAt.Middle + new Vector2(0, 500));
                // When new quests come, the friend points at one of those, whatever is tapped meanwhile.
                if (pointedAt.Object.Name == "IMG_BtnGo")
                {
                    Host.LetPass(TimeSpan.FromDays(1));
                    Host.Until(() => !pointedAt.Alive());
                    Host.Advance(0.1f);
                    Host.Press("BTN_Step");
                    Host.Advance(1);
                    Assert.Equal("IMG_BtnGo", Host.Find<TourHand>().Target?.Object.Name);
                }
                // Nor can it leave the way by another one.
                foreach (var other in (string[])(pointedAt.Object.Name == "BTN_Left" ? ["BTN_Right", "BTN_Right", "BTN_Add"] : []))
                {
                    Host.Press(other);
                    Host.Advance(0.5f);
                    Assert.True(pointedAt.Alive(), other);
                }
            }
            var deed = Host.World.Routines.Start(NewPlayer.Follow());
            Host.Until(() => !deed.Running);
        }

        Host.Until(static () => PopupManager.instance.openPopups.Count == 0);
        Assert.True(Host.Find("BTN_Shop").Get<Button>()!.IsEnabled);
        Assert.True(GlobalDataManager.UserData.userMaxStage >= 6);
        Assert.Equal(NewFriend, TeamSlots.Get(2));
        Assert.Contains(GlobalDataManager.roomList![0].areaList!, static area => area.decoCode.Contains("_08_"));
        // The welcome calendar has waited for the end of the tour.
        journey.Restart();
        Host.Until(() => Host.Shows(nameof(PopupAttendance)));
        Assert.Equal([], journey.Warnings);
    }

    void Press(string name)
    {
        Host.Until(() => Host.Shows(name));
        Host.Advance(0.7f);
        Host.Press(name);
    }

    /// <summary>A key of the string table, or a place where something was to be filled in.</summary>
    [GeneratedRegex(@"^[A-Z0-9]+(_[A-Z0-9]+)+$|\{\d")]
    private static partial Regex Unfilled();
}
