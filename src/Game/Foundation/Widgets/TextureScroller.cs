using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows pages one after another, with a dot for each: a tap slides to the next, the last tap or the back key closes.
/// Pages are objects with the names "0", "1" and so on.</summary>
public sealed class TextureScroller : Component
{
    const float SlideSeconds = 0.5f;
    const float DotWidth = 23, DotGap = 10;

    static readonly Vector2 aside = new(920, 0);

    public SceneObject PageIndicator;

    readonly Dictionary<string, SceneObject> type3Object = [];
    readonly List<SceneObject> pages = [];
    SceneObject? current, next;
    InputGuard.Hold? backKey;
    int currentPage;
    bool tweenLock;

    public Action? closeAction { get; set; }

    /// <summary>Shows the pages of a folder of layouts above everything else.</summary>
    public static void Open(string folder, Action? closed = null)
    {
        var world = World.Current;
        var viewer = world.Layouts.Load("popup/TextureScroller")!.Instantiate(PopupManager.instance.Object).Get<TextureScroller>()!;
        viewer.closeAction = closed;
        var pages = new List<SceneObject>();
        while (world.Layouts.Load($"{folder}/{pages.Count}") is { } layout)
        {
            var page = layout.Instantiate(viewer.Object);
            page.Name = $"{pages.Count}";
            pages.Add(page);
        }
        viewer.initObjs(pages);
    }

    public void initObjs(IReadOnlyList<SceneObject> objects)
    {
        if (objects.Count == 0)
        {
            Log.Error("invalid texture parameter");
            return;
        }
        backKey = PopupManager.instance.EscapeLock.Take();
        var depth = this.Get<Panel>()?.Depth ?? 0;
        GOHelper.setPanelDepthRecursive(PageIndicator, depth + 2);
        foreach (var page in objects)
        {
            GOHelper.setLayerRecursive(page, RenderLayer.PopupLayer);
            page.Active = false;
            GOHelper.setPanelDepthRecursive(page, depth + 1);
            type3Object[page.Name] = page;
        }
        setupPageCount(objects.Count);
        setCurrentPage(0);
    }

    public void onClick()
    {
        if (tweenLock)
            return;
        if (current == null || next == null)
        {
            onCloseBtn();
            return;
        }
        tweenLock = true;
        next.MoveTo(Vector2.Zero, SlideSeconds);
        current.MoveTo(-aside, SlideSeconds).OnEnd(() =>
        {
            current.Active = false;
            tweenLock = false;
            setCurrentPage(currentPage + 1);
        });
    }

    public void onCloseBtn()
    {
        backKey?.Dispose();
        closeAction?.Invoke();
        Object.Destroy();
    }

    protected override void OnFrame()
    {
        if (World.Input.KeyReleased(Key.Escape))
            onCloseBtn();
    }

    protected override void OnDestroyed() => backKey?.Dispose();

    void setupPageCount(int count)
    {
        PageIndicator.Active = count > 1;
        if (count < 2)
            return;
        var first = PageIndicator.Find("Dot0")!;
        pages.Add(first);
        while (pages.Count < count)
            pages.Add(first.Instantiate(PageIndicator));
        var width = DotWidth * count + DotGap * (count - 1);
        for (var i = 0; i < count; i++)
            pages[i].Position = new((int)(DotWidth * i + DotGap * (i + 1) - width * 0.5f), 0);
    }

    void setCurrentPage(int page)
    {
        currentPage = page;
        for (var i = 0; i < pages.Count; i++)
            pages[i].Find("On")!.Active = i == page;
        current = Show(page, Vector2.Zero);
        next = Show(page + 1, aside);
        if (current == null)
            Log.Error("page not exist.");
    }

    SceneObject? Show(int page, Vector2 at)
    {
        if (!type3Object.TryGetValue(page.ToString(), out var shown))
            return null;
        shown.Position = at;
        shown.Active = true;
        return shown;
    }
}
