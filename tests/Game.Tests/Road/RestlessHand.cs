using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Clicks, holds and drags, never twice at the same pace.</summary>
/// <param name="step">Lets this many frames pass.</param>
sealed class RestlessHand(Journey journey, Random random, Action<int> step)
{
    const int HoldFrames = 120, LongDragFrames = 90;

    InputService Input => journey.Host.World.Input;

    /// <summary>What isn't a button may want to be held.</summary>
    public void Press(HitArea control, int times = 1)
    {
        var (place, isHeld) = (control.Middle, control is not (Button or ITyped) && random.Next(2) == 0);
        for (var i = 0; i < times; i++)
        {
            Input.Press(place);
            step(isHeld ? HoldFrames : random.Next(3));
            Input.Release(place);
            step(random.Next(1, 4));
        }
    }

    /// <summary>Taps at one place 0.1 to 0.5 s apart, as people do who can't wait.</summary>
    /// <returns>What the later taps bought or started.</returns>
    public IReadOnlyList<string> TapInARow(HitArea control) =>
        TapWatch.Tap(journey.Host.World, control.Middle, random.Next(3, 11), () => random.Next(6, 31), step);

    /// <summary>Somewhere, or through the list or page of a control, in which there is more.</summary>
    public void Drag(HitArea? control)
    {
        var (start, end) = (control?.Middle ?? Somewhere(), Somewhere());
        Input.Press(start);
        step(random.Next(3));
        Input.Move(end);
        // Sometimes the scene changes under a pointer that is held.
        step(random.Next(4) == 0 ? LongDragFrames : 2);
        Input.Release(end);
    }

    public void PressBack()
    {
        Input.PressKey(Key.Escape);
        Input.ReleaseKey(Key.Escape);
    }

    Vector2 Somewhere() => new(random.Next(-320, 320), random.Next(-568, 568));
}
