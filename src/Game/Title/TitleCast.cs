using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The friends on the title: they drop in one after another.</summary>
public sealed class TitleCast : Component
{
    const float BetweenSeconds = 0.07f;

    protected override void OnShown() => StartRoutine(Arrive());

    IEnumerator<Wait> Arrive()
    {
        foreach (var friend in Object.Children)
            friend.Active = false;
        foreach (var friend in Object.Children)
        {
            friend.Get<FigureView>()!.Play("APPEAR");
            friend.Active = true;
            yield return Wait.Seconds(BetweenSeconds);
        }
    }
}
