using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The picture that a closed popup leaves behind for a moment: it shrinks and clears, and takes no touches.</summary>
public sealed class PopupGhost : Component
{
    const float Seconds = 0.14f;
    const float LastScale = 0.85f;

    /// <summary>A new scene begins with a long frame, which must not end the picture at once.</summary>
    const float LongestStepSeconds = 0.03f;

    float passed;
    float lastScale;

    /// <param name="shrinks">False for what fills the screen.</param>
    public static void Leave(SceneObject popup, bool shrinks = true)
    {
        if (!popup.ActiveInHierarchy || World.Current.Drawing.IsComing(popup))
            return;
        var ghost = Copier.Copy(popup, static component => component is Drawable or Panel, IsSeen);
        ghost.Name = "Ghost";
        ghost.SetParent(popup.Parent);
        ghost.Add<PopupGhost>().lastScale = shrinks ? LastScale : 1;
    }

    /// <summary>A long list has many more rows than lie in its window, and some pictures aren't there yet.</summary>
    static bool IsSeen(SceneObject part) => part.Active && !World.Current.Drawing.IsComing(part)
        && !(part.Parent!.Get<Panel>() is { Clips: true } list && CoveredArea.Of(part) is { } area && !area.Overlaps(list.ClipWindow));

    protected override void OnAnimate(float seconds)
    {
        passed += Math.Min(World.Time.RealStep, LongestStepSeconds);
        var share = Math.Min(1, passed / Seconds);
        Object.Alpha = 1 - share;
        Object.Scale = new(1 + (lastScale - 1) * share);
        if (share >= 1)
            Object.Destroy();
    }
}
