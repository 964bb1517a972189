using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The events on the left of the lobby.</summary>
public sealed class PanelUIEventBtns : EventColumn
{
    /// <summary>A list that is longer than the column shows once that it goes on.</summary>
    const int SeenButtons = 6;
    const float PeekSeconds = 0.5f;

    public override void Opened()
    {
        if (obj_Btns.Children.Count(static button => button.Active) > SeenButtons)
            StartRoutine(Peek());
    }

    IEnumerator<Wait> Peek()
    {
        var list = this.Get<ScrollView>()!;
        list.ScrollTo(new Vector2(0, Distance));
        yield return Wait.Seconds(PeekSeconds);
        list.ScrollTo(Vector2.Zero);
    }
}
