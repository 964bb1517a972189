using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows at the end of a long column of events that it goes on, and leads there.</summary>
public sealed class MoreEvents : Component
{
    /// <summary>So near to its end, a column has nothing more to show.</summary>
    const float Near = 20;

    public SceneObject btn_More, obj_News;

    PanelUIEventBtns? column;

    public void Clicked_More() => column!.ScrollOn();

    protected override void OnStarted() => column = EpisodeManager.Find<PanelUIEventBtns>();

    protected override void OnFrame()
    {
        btn_More.Active = column is { HiddenBelow: > Near };
        obj_News.Active = btn_More.Active && column!.HasNewsBelow;
    }
}
