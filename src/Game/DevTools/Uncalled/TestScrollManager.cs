using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets a background grow as the list before it is scrolled.</summary>
public sealed class TestScrollManager : Component
{
    const float GrowthX = 0.2f, GrowthY = 0.1125f;

    public ScrollView list;
    public TextureView background;

    public float textureSize { get; set; } = 2048;

    public float viewHeight { get; set; } = 1136;

    protected override void OnFrame() =>
        background.Object.Scale = Vector2.One + new Vector2(GrowthX, GrowthY) * list.Offset.Y / (textureSize - viewHeight);
}
