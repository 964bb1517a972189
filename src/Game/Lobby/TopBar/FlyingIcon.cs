using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Icons of currencies on their way to the top bar; any number at a time. When the bar hides, they have arrived.</summary>
public sealed class FlyingIcon : Component
{
    public const float Seconds = 0.8f;

    const float PointSeconds = 1;
    const string StartEffect = "FlyingIcon_start", EndEffect = "FlyingIcon_end";

    readonly Dictionary<string, int> counts = [];
    readonly List<Action> landings = [];

    /// <summary>How many the next icon of a type tells that sets off. The one after it tells nothing.</summary>
    public void SetCount(string type, int count) => counts[type] = count;

    /// <param name="start">Both places are on the screen.</param>
    /// <param name="end">Without one, only the burst at the start shows.</param>
    public void ShowIcon(string type, Vector2 start, Vector2? end, Action? endCallBack, float delay) =>
        StartRoutine(CorShowFlyingIcon(type, start, end, () => endCallBack?.Invoke(), delay));

    protected override void OnHidden()
    {
        // Nobody waits for them any more when the scene has ended.
        if (!this.Alive())
            return;
        GOHelper.destroyChildren(Object);
        var arrived = landings.ToArray();
        landings.Clear();
        // What they set off may open or close something, which has to wait until the bar is wholly hidden.
        UIManager.instance.DelayOperation(0, () =>
        {
            if (this.Alive())
                Array.ForEach(arrived, static landed => landed());
        });
    }

    IEnumerator<Wait> CorShowFlyingIcon(string type, Vector2 start, Vector2? end, Action landed, float delay)
    {
        landings.Add(landed);
        if (type.StartsWith("HEART", StringComparison.Ordinal))
            type = "HEART";
        yield return Wait.Seconds(delay);
        Burst(StartEffect, start);
        SoundManager.instance.PlaySound(type.ToLowerInvariant() + "_buy");
        if (end is { } place)
        {
            var icon = CreateIcon(type);
            icon.WorldPosition = start;
            yield return icon.MoveAlong(Way(icon.Position, place - start), type == "ZNPOINT" ? PointSeconds : Seconds).With(Ease.InCubic);
            icon.Destroy();
            Burst(EndEffect, place);
        }
        landings.Remove(landed);
        landed();
    }

    /// <summary>Bows upwards and to the middle of the screen.</summary>
    static Vector2[] Way(Vector2 start, Vector2 way)
    {
        var length = way.Length();
        return [start, start + new Vector2(start.X > 0 ? -0.15f : 0.15f, 0.1f) * length, start + way];
    }

    SceneObject CreateIcon(string type)
    {
        var icon = World.Layouts.Load("item/FlyingIcon")!.Instantiate(Object);
        GOHelper.setLayerRecursive(icon, Object.Layer);
        GOHelper.SetIcon(icon.GetBelow<SpriteView>()!, type);
        var count = icon.GetBelow<ZNLabel>()!;
        count.Object.Active = counts.Remove(type, out var amount);
        count.SetLiteral($"x{amount}");
        return icon;
    }

    void Burst(string effect, Vector2 place) =>
        new SceneObject(effect, Object) { WorldPosition = place, Layer = Object.Layer }.Add(new EffectView { Effect = effect });
}
