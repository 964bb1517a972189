using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The events on the left of the lobby.</summary>
public sealed class PanelUIEventBtns : EventColumn
{
    /// <summary>A list that is longer than the column shows once that it goes on.</summary>
    const int SeenButtons = 6;
    const float PeekSeconds = 0.5f;

    BadgeEvent[] badges = [];

    /// <summary>How much of the column is still to come, in its own units.</summary>
    public float HiddenBelow => (Count - SeenButtons) * Distance - List.Offset.Y / obj_Btns.Scale.Y;

    /// <summary>A button that is still to come has news.</summary>
    public bool HasNewsBelow
    {
        get
        {
            foreach (var badge in badges)
            {
                var depth = -badge.Object.Parent!.Position.Y - List.Offset.Y / obj_Btns.Scale.Y;
                if (badge.Object.ActiveInHierarchy && depth > (SeenButtons - 0.5f) * Distance)
                    return true;
            }
            return false;
        }
    }

    ScrollView List => this.Get<ScrollView>()!;

    public override void Opened()
    {
        if (Count > SeenButtons)
            StartRoutine(Peek());
    }

    /// <summary>At its end the list shows whole buttons again.</summary>
    public override void SortRightBtn()
    {
        base.SortRightBtn();
        badges = [.. obj_Btns.GetAllBelow<BadgeEvent>()];
        var shown = Rect.Around(List.Panel.ClipCenter, List.Panel.ClipSize);
        var hidden = Math.Max(0, Count - SeenButtons) * Distance * obj_Btns.Scale.Y;
        List.Content = shown with { Y = shown.Y - hidden, Height = shown.Height + hidden };
    }

    /// <summary>Shows the next buttons; the last one that was seen becomes the first.</summary>
    public void ScrollOn() => List.ScrollTo(List.Offset + new Vector2(0, (SeenButtons - 1) * Distance * obj_Btns.Scale.Y));

    /// <summary>Scrolls until a button can be seen.</summary>
    public void Reveal(string button)
    {
        if (obj_Btns.Find(button) is { Active: true } found)
            List.ScrollTo(new Vector2(0, (-found.Position.Y - (SeenButtons - 1) * Distance) * obj_Btns.Scale.Y));
    }

    IEnumerator<Wait> Peek()
    {
        List.ScrollTo(new Vector2(0, Distance));
        yield return Wait.Seconds(PeekSeconds);
        List.ScrollTo(Vector2.Zero);
    }
}
