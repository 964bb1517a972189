using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets the rows fade where the lower edge of a list cuts them. At the end of the list the last row is clear.</summary>
public sealed class ListEdge : Component
{
    const float Height = 40;

    public SceneObject obj_Fade;

    ScrollView? view;

    /// <summary>The list beside it that ends here, or what else scrolls there.</summary>
    protected override void OnStarted() => view = Object.Parent?.GetAllBelow<UITableView>()
        .MinBy(table => MathF.Abs(table.Object.WorldPosition.Y - table.Size.Y / 2 - Object.WorldPosition.Y))?.m_scrollView
        ?? Object.Parent?.GetAllBelow<ScrollView>().FirstOrDefault();

    protected override void OnFrame()
    {
        if (view.Alive())
            obj_Fade.Alpha = Math.Clamp(view.HiddenBelow / Height, 0, 1);
    }
}
