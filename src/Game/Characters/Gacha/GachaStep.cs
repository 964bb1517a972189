using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A scene of the film that brings a capsule. It plays whenever it shows.</summary>
public sealed class GachaStep : Component
{
    /// <summary>Two scenes overlap for so long.</summary>
    const float OverlapSeconds = 0.2f;

    public SceneObject btn_Skip;
    /// <summary>The shadow inside the capsule.</summary>
    public FigureView? fig_Guest;

    /// <summary>Seconds until it can be skipped.</summary>
    public float SkipAfter { get; set; }

    public bool CanSkip => btn_Skip.ActiveInHierarchy;

    /// <param name="before">The scene that it takes the place of.</param>
    /// <param name="guest">Who will come out of the capsule.</param>
    public IEnumerator<Wait> Play(SceneObject before, FigureView guest)
    {
        if (fig_Guest != null)
            (fig_Guest.Character, fig_Guest.Costume) = (guest.Character, guest.Costume);
        btn_Skip.Active = false;
        Object.Active = true;
        var animator = this.Get<Animator>()!;
        yield return Wait.Seconds(OverlapSeconds);
        before.Active = false;
        yield return Wait.Seconds(SkipAfter - OverlapSeconds);
        btn_Skip.Active = true;
        yield return animator.End;
    }
}
