using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Something that was won flies from the middle of the lobby to the button of its event.</summary>
public sealed class PopupFlyingObject : Popup
{
    const float dimmedDelayDuration = 1.05f;

    /// <summary>For each unit of the way, where half the screen's height is one.</summary>
    const float FlightSeconds = 0.75f / 568;
    const float LandingScale = 0.2f;

    public SpriteView m_dim, m_flyingSprite;
    public ZNLabel m_countLabel, m_countShadowLabel;

    Action? landed;

    /// <param name="landed">Runs once it has arrived, or was put away before.</param>
    public void Init(EventFlight flight, Action landed)
    {
        this.landed = landed;
        HoldFrontGuard();
        HoldBackKey();
        m_dim.Object.Get<AlphaTween>()!.Enabled = false;
        m_dim.Object.Alpha = 0.7f;
        flight.Atlas.Dress(m_flyingSprite, flight.Sprite, makePixelPerfect: true);
        (m_flyingSprite.Object.Position, m_flyingSprite.Object.Scale) = (Vector2.Zero, Vector2.One);
        foreach (var label in (ReadOnlySpan<ZNLabel>)[m_countLabel, m_countShadowLabel])
        {
            label.SetLiteral($"+{flight.Count}");
            label.Object.Active = true;
        }
        StartRoutine(Fly(flight));
    }

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref landed)?.Invoke();

    IEnumerator<Wait> Fly(EventFlight flight)
    {
        SoundManager.instance.PlaySound("home_churros");
        yield return Wait.Seconds(dimmedDelayDuration);
        m_dim.Object.Get<AlphaTween>()!.Restart();
        m_countLabel.Object.Active = m_countShadowLabel.Object.Active = false;

        var (from, to) = (m_flyingSprite.Object.Position, flight.To);
        var distance = Vector2.Distance(from, to);
        var side = from.X > to.X ? -1 : 1;
        var seconds = distance * FlightSeconds;
        m_flyingSprite.Object.MoveAlong([from, from + new Vector2(side * distance * 0.5f, distance * 0.2f), to], seconds).With(Ease.InSine);
        m_flyingSprite.Object.ScaleTo(LandingScale, seconds);
        yield return Wait.Seconds(seconds);
        Close();
    }
}
