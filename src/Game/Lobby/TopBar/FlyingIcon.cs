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
    /// <param name="goal">What the icon flies to, if that may close meanwhile. The icon goes with it.</param>
    public void ShowIcon(string type, Vector2 start, Vector2? end, Action? endCallBack, float delay, SceneObject? goal = null) =>
        StartRoutine(CorShowFlyingIcon(type, start, end, () => endCallBack?.Invoke(), delay, () => goal is null or { Destroyed: false, ActiveInHierarchy: true }));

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

    IEnumerator<Wait> CorShowFlyingIcon(string type, Vector2 start, Vector2? end, Action landed, float delay, Func<bool> isAwaited)
    {
        landings.Add(landed);
        if (type.StartsWith("HEART", StringComparison.Ordinal))
            type = "HEART";
        yield return Wait.Seconds(delay);
        if (isAwaited())
            yield return Wait.Run(Fly(type, start, end, isAwaited));
        landings.Remove(landed);
        landed();
    }

    IEnumerator<Wait> Fly(string type, Vector2 start, Vector2? end, Func<bool> isAwaited)
    {
        Burst(StartEffect, start);
        SoundManager.instance.PlaySound(type.ToLowerInvariant() + "_buy");
        if (end is not { } place)
            yield break;
        var icon = CreateIcon(type);
        icon.WorldPosition = start;
        var way = icon.MoveAlong(Way(icon.Position, place - start), type == "ZNPOINT" ? PointSeconds : Seconds).With(Ease.InCubic);
        yield return Wait.Until(() => !way.Running || !isAwaited());
        icon.Destroy();
        if (isAwaited())
            Burst(EndEffect, place);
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
