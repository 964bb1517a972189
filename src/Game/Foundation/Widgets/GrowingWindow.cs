using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A window that grows with its text: what stands above the text moves up, what stands below it moves down.</summary>
public sealed class GrowingWindow : Component, ILaidOut
{
    /// <summary>Has the height of a text for which the window needn't grow.</summary>
    public ZNLabel growingText;

    float grown;

    public void Layout()
    {
        var wanted = MathF.Max(0, growingText.PrintedArea.Height - growingText.Size.Y);
        if (wanted == grown)
            return;
        var window = this.Get<SpriteView>()!;
        var half = (wanted - grown) / 2;
        grown = wanted;
        window.Size += new Vector2(0, 2 * half);
        var middle = growingText.Object.Position.Y;
        foreach (var child in Object.Children)
        {
            if (child != growingText.Object)
                child.Position += new Vector2(0, child.Position.Y > middle ? half : -half);
        }
    }

    protected override void OnShown() => World.Drawing.NeedsLayout(this);

    protected override void OnLateFrame() => Layout();
}
