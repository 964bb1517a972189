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

    public SceneObject m_startObj, m_toolsObj, m_sagaObj, m_guideObj, m_sagaTr;
    public ComicStrip strip;
    public GridLayout m_sagaTableTr;
    public Slider m_uiToolSlider;
    public PositionTween m_topToolTween, m_bottomToolTween;

    readonly Dictionary<string, SceneObject> m_sagaCutDic = [];
    ComicsState m_comicsState;
    bool m_isEnableTools;

    public enum ComicsState { MAIN = 0, EPISODE, SAGALIST, SAGA }

    public static void Ask() => PopupManager.instance.Open<PopupComics>().Init();

    public void Init()
    {
        strip.m_uiToolSlider = m_uiToolSlider;
        strip.SetCutPosition(0);
        SetState(ComicsState.MAIN);
        StartRoutine(LoadEpisodes());
        if (m_sagaTableTr.Object.Children.Count == 0)
            ListSagas();
    }

    public void OnValueChangeSlider() => strip.OnValueChangeSlider();

    public void Clicked_Episode() => SetState(ComicsState.EPISODE);

    public void Clicked_Saga() => SetState(ComicsState.SAGALIST);

    public void Clicked_SagaClose() => SetState(ComicsState.MAIN);

    public void Clicked_ToolsClose() => SetState(m_comicsState == ComicsState.SAGA ? ComicsState.SAGALIST : ComicsState.MAIN);

    /// <summary>A tap on a page shows or hides the bars.</summary>
    public void Clicked_ToolsToggle() => SetTools(!m_isEnableTools);

    /// <summary>Opens the page of a season.</summary>
    public void LoadSaga(DBSeasonComicsData saga)
    {
        var name = saga.storycut + "_1";
        if (!m_sagaCutDic.TryGetValue(name, out var page))
        {
            if (World.Layouts.Load("storycut/" + name) is not { } template)
                return;
            m_sagaCutDic.Add(name, page = PutPage(template, m_sagaTr));
        }
        foreach (var other in m_sagaCutDic.Values)
            other.Active = other == page;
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

    void IDragTarget.DragStarted()
    {
        if (m_comicsState == ComicsState.EPISODE)
            strip.DragStarted();
    }

    void IDragTarget.Dragged(Vector2 movement)
    {
        if (m_comicsState == ComicsState.EPISODE)
            strip.Dragged(movement.X);
    }

    void IDragTarget.DragEnded()
    {
        if (m_comicsState == ComicsState.EPISODE)
            strip.DragEnded();
    }

    void SetState(ComicsState state)
    {
        m_comicsState = state;
        var isPage = state is ComicsState.EPISODE or ComicsState.SAGA;
        m_startObj.Active = state == ComicsState.MAIN;
        m_sagaObj.Active = state == ComicsState.SAGALIST;
        strip.Object.Active = m_guideObj.Active = state == ComicsState.EPISODE;
        m_sagaTr.Active = state == ComicsState.SAGA;
        m_toolsObj.Active = isPage;
        CancelInvoke(nameof(InvokeGuideOff));
        if (state == ComicsState.EPISODE)
            Invoke(nameof(InvokeGuideOff), GuideSeconds);
        if (isPage)
            SetTools(true);
    }

    /// <summary>The lower bar turns the pages of the strip; a season has one page.</summary>
    void SetTools(bool on)
    {
        m_isEnableTools = on;
        Slide(m_topToolTween, on, 1);
        Slide(m_bottomToolTween, on && m_comicsState == ComicsState.EPISODE, -1);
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
            for (var page = 1; TryAdd($"EP_{episode}-{page}"); page++)
            {
            }
            yield return Wait.NextFrame;
        }
        TryAdd(LastEpisodePage);
    }

    bool TryAdd(string page)
    {
        if (strip.Has(page))
            return true;
        if (World.Layouts.Load("storycut/" + page) is not { } template)
            return false;
        strip.Add(page, PutPage(template, strip.Object));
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
