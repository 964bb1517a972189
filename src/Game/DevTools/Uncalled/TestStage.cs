using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>An item of a list that shrinks with its distance from the middle of what is seen.</summary>
public sealed class TestStage : Component
{
    const float Shrinking = 0.001f, maxSize = 1.5f;

    ScrollView? view;

    public void InitStage(int index, Vector2 position) => (Object.Name, Object.Position) = ($"{index}", position);

    protected override void OnCreated() => view = World.FindActive("Scroll View")?.Get<ScrollView>();

    protected override void OnFrame()
    {
        if (view is { Moving: true })
            Object.Scale = new(maxSize - MathF.Abs(Object.Position.Y + view.Offset.Y) * Shrinking);
    }
}
