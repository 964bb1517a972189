using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Pages side by side, one of which fills the screen. A swipe or the slider leads to another.</summary>
public sealed class ComicStrip : Component
{
    const float m_designWidth = 640;
    const float TurningMove = 0.3f * m_designWidth;
    /// <summary>Pages farther away than this are asleep.</summary>
    const int Neighbours = 2;

    readonly List<SceneObject> m_episodeList = [];
    readonly HashSet<string> m_episodeNameList = [];
    int m_page;
    float start, moved;

    /// <summary>Shows the page, and leads to others.</summary>
    public Slider m_uiToolSlider { get; set; } = null!;

    int LastPage => m_episodeList.Count - 1;

    PositionTween m_episodeTween => this.Get<PositionTween>()!;

    public bool Has(string page) => m_episodeNameList.Contains(page);

    public void Add(string name, SceneObject page)
    {
        m_episodeNameList.Add(name);
        page.Position = new(m_designWidth * m_episodeList.Count, 0);
        m_episodeList.Add(page);
        m_uiToolSlider.Steps = LastPage;
        ShowNear();
    }

    public void SetCutPosition(int page)
    {
        m_page = Math.Clamp(page, 0, Math.Max(0, LastPage));
        if (LastPage > 0)
            m_uiToolSlider.Value = m_page / (float)LastPage;
        (m_episodeTween.From, m_episodeTween.To) = (Object.Position, new(-m_page * m_designWidth, 0));
        m_episodeTween.Restart();
        ShowNear();
    }

    /// <param name="episode">From 1. The first one begins with the page before it.</param>
    public void SetCutPositionFromEpisode(int episode) => SetCutPosition(episode == 1 ? 0 : episode);

    public void OnValueChangeSlider()
    {
        if (m_uiToolSlider.Held)
            SetCutPosition((int)MathF.Round(m_uiToolSlider.Value * LastPage));
    }

    public void DragStarted()
    {
        m_episodeTween.Enabled = false;
        (start, moved) = (Object.Position.X, 0);
    }

    public void Dragged(float movement)
    {
        moved += movement;
        Object.Position = new(start + moved, 0);
    }

    public void DragEnded() => SetCutPosition(MathF.Abs(moved) > TurningMove ? m_page - MathF.Sign(moved) : m_page);

    void ShowNear()
    {
        for (var i = 0; i < m_episodeList.Count; i++)
            m_episodeList[i].Active = Math.Abs(i - m_page) <= Neighbours;
    }
}
