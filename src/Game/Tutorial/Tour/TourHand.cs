using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A hand that taps on what is to be pressed. That stands out above the dark, in a light.</summary>
public sealed class TourHand : Component
{
    /// <summary>From the middle of a control to the finger, in shares of its size.</summary>
    const float Aside = 0.28f;

    /// <summary>Near these edges the hand comes from the other side.</summary>
    const float RightEdge = 180, LowerEdge = -430;

    /// <summary>The light of a control of this size has its own size. Larger ones have no light.</summary>
    static readonly Vector2 lightBase = new(200, 130);
    const float LeastLight = 0.7f, MostLight = 2.2f;

    public SceneObject m_lightObj, m_handObj;

    readonly List<SceneObject> lit = [];

    /// <summary>The lists and pages around the control. They rest meanwhile: the player couldn't move them back out of the dark.</summary>
    readonly List<Component> resting = [];

    HitArea? target;

    /// <summary>What it points at.</summary>
    public HitArea? Target => target.Alive() ? target : null;

    /// <param name="beside">The path of something that stands out too.</param>
    public void Point(SceneObject? control, string? beside)
    {
        target = control?.GetBelow<HitArea>();
        Object.Active = target != null;
        if (control == null || target == null)
            return;
        lit.Add(control);
        if (beside != null && TourStep.Find(beside, hidden: true) is { } other)
            lit.Add(other);
        foreach (var part in lit)
            part.Lift(RenderLayer.Front);
        for (var around = control; around != null; around = around.Parent)
        {
            if (around.Get<IDragTarget>() is Component { Enabled: true } list)
                resting.Add(list);
        }
        resting.ForEach(static list => list.Enabled = false);
        OnLateFrame();
    }

    public void Rest()
    {
        // One may lie in another: the last comes down first.
        lit.Reverse();
        foreach (var part in lit)
        {
            if (part.Alive())
                part.Lower();
        }
        lit.Clear();
        resting.ForEach(static list => list.Enabled = true);
        resting.Clear();
        target = null;
        Object.Active = false;
    }

    /// <summary>Popups still grow while they open, and lists move.</summary>
    protected override void OnLateFrame()
    {
        if (!target.Alive())
            return;
        var place = target.Middle;
        var size = target.Area.Size;
        var side = new Vector2(place.X > RightEdge ? -1 : 1, place.Y < LowerEdge ? -1 : 1);
        m_handObj.Scale = side;
        m_handObj.WorldPosition = place + side * new Vector2(Aside, -Aside) * Vector2.Min(size, lightBase);
        var light = size / lightBase;
        m_lightObj.Active = light.X < MostLight && light.Y < MostLight;
        m_lightObj.WorldPosition = place;
        m_lightObj.Scale = Vector2.Max(light, new(LeastLight));
    }
}
