using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets the rows fade where the lower edge of a list cuts them. At the end of the list the last row is clear.</summary>
public sealed class ListEdge : Component
{
    const float Height = 40;

    public SceneObject obj_Fade;

    UITableView? list;
    ScrollView? view;

    /// <summary>The list beside it that ends here, or what else scrolls there.</summary>
    protected override void OnStarted()
    {
        list = Object.Parent?.GetAllBelow<UITableView>()
            .MinBy(table => MathF.Abs(table.Object.WorldPosition.Y - table.Size.Y / 2 - Object.WorldPosition.Y));
        if (list == null)
            view = Object.Parent?.GetAllBelow<ScrollView>().FirstOrDefault();
    }

    protected override void OnFrame()
    {
        if (list.Alive() || view.Alive())
            obj_Fade.Alpha = Math.Clamp((list?.HiddenBelow ?? view!.HiddenBelow) / Height, 0, 1);
    }
}
