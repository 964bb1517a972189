using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A row of stars: its children, as many as it is told.</summary>
public sealed class StarLevel : Component
{
    public void SetStarLevel(int count)
    {
        for (var i = 0; i < Object.Children.Count; i++)
            Object.Children[i].Active = i < count;
        this.Get<GridLayout>()!.Reposition();
    }
}
