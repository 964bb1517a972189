using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Whoever has seen enough of the bonuses taps, and the rest runs faster. It pays the same.</summary>
public sealed class BonusHurry : Component, IStagePart
{
    const float HurriedScale = 2.5f;

    Stage stage = null!;

    public void SetUp(Stage stage) => this.stage = stage;

    public void PlayEnded() => World.Time.Scale = 1;

    protected override void OnFrame()
    {
        if (World.Input.Pressed && stage is { finish.IsPaying: true })
            World.Time.Scale = HurriedScale;
    }
}
