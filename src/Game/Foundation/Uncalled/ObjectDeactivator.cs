using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Hides its object some time after it was shown.</summary>
public sealed class ObjectDeactivator : Component
{
    /// <summary>Seconds.</summary>
    public float deactivateTime { get; set; }

    public void deactive() => Object.Active = false;

    protected override void OnShown() => Invoke(nameof(deactive), deactivateTime);

    protected override void OnHidden() => CancelInvoke();
}
