using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Hands the pointer to the rules. Every cell that it came by counts, however few frames are drawn.</summary>
public sealed class GameInput : Component
{
    /// <summary>No cell lies between two points that are nearer than this.</summary>
    const float Step = IngameDefines.gap / 3;

    GameManager gameManager = null!;
    bool isDragging;
    Vector2 last;

    protected override void OnStarted() => gameManager = this.Get<GameManager>()!;

    protected override void OnFrame()
    {
        if (gameManager.stage is not { } stage)
            return;
        var input = World.Input;
        // Several fingers never drag, but the stroke still ends with the first one.
        var isAlone = input.Touches < 2;
        if (input.Pressed && isAlone && !IsCovered)
            Begin(stage.touch, input.Trail[0]);
        for (var i = 0; i < input.Taps.Count; i++)
            Tap(stage.touch, input.Taps[i]);
        if (!isDragging)
            return;
        for (var i = 0; isAlone && i < input.Trail.Count; i++)
            DragTo(stage.touch, input.Trail[i]);
        if (!input.Held)
            End(stage.touch);
    }

    /// <summary>A popup is open, or something keeps all touches away.</summary>
    static bool IsCovered => PopupManager.instance.Guard.Up || PopupManager.instance.FrontGuard.Up;

    void Begin(TouchInput touch, Vector2 at)
    {
        isDragging = true;
        last = at;
        touch.onTouchDown(at);
    }

    /// <summary>Two thumbs tap faster than one. What such a touch begins to draw ends with the first finger.</summary>
    void Tap(TouchInput touch, Vector2 at)
    {
        if (IsCovered)
            return;
        touch.onTouchDown(at);
        if (!isDragging)
            touch.onTouchEnd();
    }

    void DragTo(TouchInput touch, Vector2 to)
    {
        var steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(last, to) / Step));
        for (var i = 1; i <= steps; i++)
            touch.onDragging(Vector2.Lerp(last, to, (float)i / steps));
        last = to;
    }

    void End(TouchInput touch)
    {
        isDragging = false;
        touch.onTouchEnd();
    }
}
