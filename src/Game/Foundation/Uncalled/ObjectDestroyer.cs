using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Destroys its object some time after it was made.</summary>
public sealed class ObjectDestroyer : Component
{
    Action? m_callFunc;

    /// <summary>Seconds.</summary>
    public float destroyTime { get; set; }

    /// <param name="action">Runs when the object is destroyed, whoever does it.</param>
    public void SetCallFunc(Action action) => m_callFunc = action;

    public void DestroyObject() => Object.Destroy();

    protected override void OnCreated() => Invoke(nameof(DestroyObject), destroyTime);

    protected override void OnDestroyed() => m_callFunc?.Invoke();
}
