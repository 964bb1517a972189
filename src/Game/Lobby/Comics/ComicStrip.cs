using System.Numerics;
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

    public int Count => m_episodeList.Count;

    int LastPage => Count - 1;

    PositionTween m_episodeTween => this.Get<PositionTween>()!;

    public bool Has(string page) => m_episodeNameList.Contains(page);

    public void Add(string name, SceneObject page)
    {
        m_episodeNameList.Add(name);
        page.Position = new(m_designWidth * Count, 0);
        m_episodeList.Add(page);
        ShowPage();
    }

    /// <summary>Makes room for another story.</summary>
    public void Clear()
    {
        GOHelper.destroyChildren(Object);
        m_episodeList.Clear();
        m_episodeNameList.Clear();
        m_episodeTween.Enabled = false;
        (m_page, Object.Position) = (0, Vector2.Zero);
    }

    public void SetCutPosition(int page)
    {
        m_page = Math.Clamp(page, 0, Math.Max(0, LastPage));
        (m_episodeTween.From, m_episodeTween.To) = (Object.Position, new(-m_page * m_designWidth, 0));
        m_episodeTween.Restart();
        ShowPage();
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

    protected override void OnShown() => ShowPage();

    void ShowPage()
    {
        // Several strips share the slider.
        if (Object.ActiveInHierarchy && LastPage > 0)
            (m_uiToolSlider.Steps, m_uiToolSlider.Value) = (LastPage, m_page / (float)LastPage);
        for (var i = 0; i < Count; i++)
            m_episodeList[i].Active = Math.Abs(i - m_page) <= Neighbours;
    }
}
