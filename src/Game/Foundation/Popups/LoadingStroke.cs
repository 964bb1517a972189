using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A line that draws itself over and over, with the head of a friend riding on its end.</summary>
public sealed class LoadingStroke : Component
{
    const float Seconds = 2.6f;
    const float RestSeconds = 0.5f;

    public List<StrokeView> strokes = [];
    public SpriteView head;

    float time;

    protected override void OnAnimate(float seconds)
    {
        time = (time + World.Time.RealStep) % (Seconds + RestSeconds);
        var share = Ease.InOutSine.At(Math.Min(1, time / Seconds));
        foreach (var stroke in strokes)
            stroke.Share = share;
        head.Object.Position = strokes[0].End;
    }
}
