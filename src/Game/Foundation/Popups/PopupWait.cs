using Zuno.Engine;

namespace Zuno.Game;

/// <summary>There while a request is under way. Its sign is made only when that takes a while: most requests end sooner.</summary>
public sealed class PopupWait : Component
{
    const float UnnoticedSeconds = 0.35f;

    protected override void OnShown() => StartRoutine(ShowSign());

    IEnumerator<Wait> ShowSign()
    {
        yield return Wait.RealSeconds(UnnoticedSeconds);
        // A loading screen shows by itself that something is under way, and has a tip where the sign would lie.
        yield return Wait.Until(static () => PopupManager.instance.loading is not { Object.Active: true });
        GOHelper.setLayerRecursive(World.Layouts.Load("item/WaitSign")!.Instantiate(Object), Object.Layer);
    }
}
