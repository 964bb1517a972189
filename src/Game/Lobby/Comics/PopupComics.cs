using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The story so far: a strip with a page for each episode, and the stories of the seasons.</summary>
public sealed class PopupComics : Popup, IBackKey, IDragTarget
{
    const int LastEpisode = 60;
    const string LastEpisodePage = "EP_LAST";
    const float GuideSeconds = 2.8f;
    const float BarShown = 532, BarHidden = 632;

    public SceneObject m_startObj, m_toolsObj, m_sagaObj, m_guideObj;
    public ComicStrip strip, m_sagaTr;
    public GridLayout m_sagaTableTr;
    public Slider m_uiToolSlider;
    public PositionTween m_topToolTween, m_bottomToolTween;

    ComicsState m_comicsState;
    bool m_isEnableTools;

    /// <summary>The strip that the player reads.</summary>
    ComicStrip Current => m_comicsState == ComicsState.SAGA ? m_sagaTr : strip;

    public enum ComicsState { MAIN = 0, EPISODE, SAGALIST, SAGA }

    public static void Ask() => PopupManager.instance.Open<PopupComics>().Init();

    public void Init()
    {
        strip.m_uiToolSlider = m_sagaTr.m_uiToolSlider = m_uiToolSlider;
        strip.SetCutPosition(0);
        SetState(ComicsState.MAIN);
        StartRoutine(LoadEpisodes());
        if (m_sagaTableTr.Object.Children.Count == 0)
            ListSagas();
    }

    public void OnValueChangeSlider() => Current.OnValueChangeSlider();

    public void Clicked_Episode() => SetState(ComicsState.EPISODE);

    public void Clicked_Saga() => SetState(ComicsState.SAGALIST);

    public void Clicked_SagaClose() => SetState(ComicsState.MAIN);

    public void Clicked_ToolsClose() => SetState(m_comicsState == ComicsState.SAGA ? ComicsState.SAGALIST : ComicsState.MAIN);

    /// <summary>A tap on a page shows or hides the bars.</summary>
    public void Clicked_ToolsToggle() => SetTools(!m_isEnableTools);

    /// <summary>Opens the story of a season.</summary>
    public void LoadSaga(DBSeasonComicsData saga)
    {
        m_sagaTr.Clear();
        AddPages(m_sagaTr, saga.storycut + "_");
        if (m_sagaTr.Count > 0)
            SetState(ComicsState.SAGA);
    }

    public void InvokeGuideOff() => m_guideObj.Active = false;

    bool IBackKey.ClosesByBackKey()
    {
        if (m_comicsState == ComicsState.MAIN)
            return true;
        Clicked_ToolsClose();
        return false;
    }

    bool IDragTarget.TakesDrag(Vector2 movement) => m_comicsState is ComicsState.EPISODE or ComicsState.SAGA;

    void IDragTarget.DragStarted() => Current.DragStarted();

    void IDragTarget.Dragged(Vector2 movement) => Current.Dragged(movement.X);

    void IDragTarget.DragEnded() => Current.DragEnded();

    void SetState(ComicsState state)
    {
        m_comicsState = state;
        var isPage = state is ComicsState.EPISODE or ComicsState.SAGA;
        m_startObj.Active = state == ComicsState.MAIN;
        m_sagaObj.Active = state == ComicsState.SAGALIST;
        strip.Object.Active = m_guideObj.Active = state == ComicsState.EPISODE;
        m_sagaTr.Object.Active = state == ComicsState.SAGA;
        m_toolsObj.Active = isPage;
        CancelInvoke(nameof(InvokeGuideOff));
        if (state == ComicsState.EPISODE)
            Invoke(nameof(InvokeGuideOff), GuideSeconds);
        if (isPage)
            SetTools(true);
    }

    /// <summary>The lower bar turns the pages, if there are several.</summary>
    void SetTools(bool on)
    {
        m_isEnableTools = on;
        Slide(m_topToolTween, on, 1);
        Slide(m_bottomToolTween, on && Current.Count > 1, -1);
    }

    static void Slide(PositionTween bar, bool on, int side)
    {
        (bar.From, bar.To) = (bar.Object.Position, new(0, side * (on ? BarShown : BarHidden)));
        bar.Restart();
    }

    /// <summary>One episode a frame, so that the popup opens at once. Those that are there already stay.</summary>
    IEnumerator<Wait> LoadEpisodes()
    {
        for (var episode = 0; episode <= LastEpisode; episode++)
        {
            AddPages(strip, $"EP_{episode}-");
            yield return Wait.NextFrame;
        }
        TryAdd(strip, LastEpisodePage);
    }

    /// <summary>Pages are numbered from 1 on.</summary>
    void AddPages(ComicStrip to, string name)
    {
        for (var page = 1; TryAdd(to, name + page); page++)
        {
        }
    }

    bool TryAdd(ComicStrip to, string page)
    {
        if (to.Has(page))
            return true;
        if (World.Layouts.Load("storycut/" + page) is not { } template)
            return false;
        to.Add(page, PutPage(template, to.Object));
        return true;
    }

    void ListSagas()
    {
        foreach (var saga in MasterData.instance.GetSeasonComicsData().DistinctBy(static saga => saga.atlas_introcut))
            Put(World.Layouts.Load("item/ComicsSagaItem")!, m_sagaTableTr.Object).Get<ComicsSagaItem>()!.Init(saga, LoadSaga);
        m_sagaTableTr.Reposition();
    }

    /// <summary>Some pages also show alone, above everything else, and go with a tap. Here they are pages like the others.</summary>
    SceneObject PutPage(SceneObject template, SceneObject parent)
    {
        var page = Put(template, parent);
        GOHelper.setLayerRecursive(page, Object.Layer);
        if (page.Get<StoryCut>() != null)
        {
            GOHelper.setPanelDepth(page, this.Get<Panel>()!.Depth + 1);
            page.Find("BTN_StoryCut")?.Active = false;
        }
        return page;
    }
}
