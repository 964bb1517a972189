using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tries out the film of a draw: from the crank, from the capsule, or resting on its first picture.</summary>
public sealed class GachaTemporary : Component
{
    const string Film = "Gacha_simulation";
    const int Lift = 3_000;
    const float Crank = 0.333f, Capsule = 0.9f;

    Animator Animator => this.Get<Animator>()!;

    public void onGachaStart() => Play(Crank, speed: 1);

    public void onSkipBtn() => Play(Capsule, speed: 1);

    public void onRestart() => Play(from: 0, speed: 0);

    public void onClose() => Object.Active = false;

    protected override void OnCreated()
    {
        Animator.Speed = 0;
        GOHelper.addPanelDepthRecursive(Object, Lift);
    }

    void Play(float from, float speed)
    {
        Animator.Speed = speed;
        Animator.Play(Film, from);
    }
}
