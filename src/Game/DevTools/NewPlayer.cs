using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Does what friends ask of a new player, with the pointer: for pictures and tests of the first hour.</summary>
public static class NewPlayer
{
    const float LookSeconds = 0.3f, HoldSeconds = 2;

    /// <summary>What leads on where no friend points at anything.</summary>
    static readonly string[] way = ["BTN_Speech", "BTN_Bg", "BTN_Skip", "BTN_StoryCut", "Btn_Next", "BTN_No", "BTN_TryAgain", "BTN_Start", "BTN_OK", "BTN_Close"];

    /// <summary>A friend waits for a tap, or for what the hand points at.</summary>
    public static bool IsAsked => World.Current.FindActive<TourSpeaker>() != null;

    /// <summary>The first hour isn't over.</summary>
    public static bool IsLed => TutorialManager.IsPrologue || GuidedTour.IsOn;

    /// <summary>Does one thing.</summary>
    public static IEnumerator<Wait> Follow()
    {
        var input = World.Current.Input;
        if (World.Current.FindActive<TourHand>() is { Target: { } target })
        {
            var place = target.Middle;
            yield return Wait.Until(() => !target.Alive() || input.IsFor(target, place));
            input.Press(place);
            yield return Wait.Seconds(target is Button ? 0 : HoldSeconds);
            input.Release(place);
        }
        else if (IsAsked)
        {
            yield return Wait.Run(ScriptedPointer.Click(Vector2.Zero));
        }
        else if (GameManager.instance is { gameState: GameState.GS_PLAY } && PopupManager.instance.openPopups.Count == 0 && !IsTalkedTo)
        {
            yield return Wait.Run(PointerBot.PlayTurn());
        }
        else if (way.Select(ScriptedPointer.Find).FirstOrDefault(static place => place != null) is { } control)
        {
            yield return Wait.Run(ScriptedPointer.Click(control));
        }
        yield return Wait.Seconds(LookSeconds);
    }

    /// <summary>GIMO waits for a tap.</summary>
    static bool IsTalkedTo => World.Current.FindActive<PrologueUI>() is { bgBtn.IsEnabled: true };
}
