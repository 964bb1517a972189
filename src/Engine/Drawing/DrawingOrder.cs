using System.Numerics;

namespace Zuno.Engine;

/// <summary>Puts everything that shows or takes touches into one order: render layer, sorting order, panel depth, widget depth, tree order.</summary>
public sealed class DrawingOrder(World world)
{
    readonly List<Entry> shown = [];
    readonly List<Entry> touchable = [];
    readonly List<(Panel Panel, int Above)> panels = [];
    readonly List<ILaidOut> unsettled = [];
    readonly Stack<int> clips = [];
    readonly Preparation preparation = new();
    readonly Arrivals arrivals = new(world);
    int clipped = -1; // the panel whose clips are in force
    int cover; // the entry that hid all below it in the last frame
    bool dirty = true;

    /// <summary>Everything drawn, back to front.</summary>
    public IEnumerable<Drawable> Shown
    {
        get
        {
            Refresh();
            return shown.Select(entry => (Drawable)entry.Component);
        }
    }

    /// <summary>Somebody looks on in real time, and would see a frame that comes late.</summary>
    public bool IsWatched => arrivals.CanWait;

    /// <summary>Asks for the order to be found again before the next frame is drawn.</summary>
    public void Reorder() => dirty = true;

    /// <summary>Asks for this component's layout to be computed before the next frame is drawn.</summary>
    public void NeedsLayout(ILaidOut component)
    {
        if (!unsettled.Contains(component))
            unsettled.Add(component);
    }

    /// <summary>Makes ready what lies on and below this object, hidden parts too, before it shows.</summary>
    public void Prepare(SceneObject soonShown) => preparation.Add(soonShown);

    /// <summary>Lets an object that has just opened appear as soon as its pictures are read.</summary>
    public void ShowWhenRead(SceneObject opened) => arrivals.Add(opened);

    /// <summary>Whether it is still kept out of sight.</summary>
    public bool IsComing(SceneObject opened) => arrivals.Has(opened);

    internal void Layout()
    {
        // A layout may ask for that of another one.
        for (var i = 0; i < unsettled.Count; i++)
        {
            if (unsettled[i] is Component component && component.Alive())
                world.Guarded(component, static component => ((ILaidOut)component).Layout());
        }
        unsettled.Clear();
    }

    internal void Draw(Canvas canvas)
    {
        Refresh();
        arrivals.Continue(canvas);
        for (var i = FirstSeen(canvas); i < shown.Count; i++)
        {
            var covers = canvas.Covers;
            Draw(canvas, shown[i]);
            if (canvas.Covers > covers)
                cover = i;
        }
        ChangeClips(canvas, -1);
        preparation.Continue(canvas);
    }

    /// <summary>The topmost hit area under this point, leaving out what a clip window hides.</summary>
    public HitArea? Hit(Vector2 point)
    {
        Refresh();
        for (var i = touchable.Count - 1; i >= 0; i--)
        {
            var area = (HitArea)touchable[i].Component;
            if (area.Runs && area.Covers(point) && !Hidden(touchable[i].Panel, point))
                return area;
        }
        return null;
    }

    bool Hidden(int panel, Vector2 point)
    {
        for (; panel >= 0; panel = panels[panel].Above)
        {
            if (panels[panel].Panel is { Clips: true } clipping && !clipping.ClipArea.Contains(point))
                return true;
        }
        return false;
    }

    /// <summary>What filled the screen in the last frame most likely still does: then nothing below it is drawn at all.</summary>
    int FirstSeen(Canvas canvas)
    {
        if (cover == 0)
            return 0;
        Draw(canvas, shown[cover]);
        if (canvas.Covers > 0)
            return cover + 1;
        canvas.Forget();
        return cover = 0;
    }

    void Draw(Canvas canvas, in Entry entry)
    {
        var drawable = (Drawable)entry.Component;
        if (!drawable.Runs || arrivals.Hide(drawable.Object))
            return;
        ChangeClips(canvas, entry.Panel);
        var alpha = AlphaOf(drawable.Object);
        if (alpha <= 0)
            return;
        try
        {
            canvas.Draw(drawable, drawable.Object.ToWorld, alpha);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    void ChangeClips(Canvas canvas, int panel)
    {
        if (panel == clipped)
            return;
        clipped = panel;
        while (clips.Count > 0)
        {
            clips.Pop();
            canvas.PopClip();
        }
        for (; panel >= 0; panel = panels[panel].Above)
        {
            if (!panels[panel].Panel.Clips)
                continue;
            clips.Push(panel);
            canvas.PushClip(panels[panel].Panel.ClipArea);
        }
    }

    static float AlphaOf(SceneObject sceneObject)
    {
        var alpha = 1f;
        for (var at = sceneObject; at != null && alpha > 0; at = at.Parent)
            alpha *= at.Alpha;
        return alpha;
    }

    void Refresh()
    {
        if (!dirty)
            return;
        dirty = false;
        cover = 0;
        shown.Clear();
        touchable.Clear();
        panels.Clear();
        var index = 0;
        foreach (var root in world.Roots)
            Collect(root, -1, ref index);
        shown.Sort(static (a, b) => a.CompareTo(b));
        touchable.Sort(static (a, b) => a.CompareTo(b));
    }

    void Collect(SceneObject at, int panel, ref int index)
    {
        if (!at.ActiveInHierarchy)
            return;
        var components = at.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Panel found)
                continue;
            panels.Add((found, panel));
            panel = panels.Count - 1;
            break;
        }
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Ordered ordered)
                continue;
            var own = panel < 0 ? null : panels[panel].Panel;
            var entry = new Entry(ordered, panel, at.Layer, ordered.SortingOrder ?? own?.SortingOrder ?? 0,
                ordered.SortingOrder ?? own?.Depth ?? 0, ordered.Depth, index++);
            if (ordered is Drawable)
                shown.Add(entry);
            else
                touchable.Add(entry);
        }
        var children = at.Children;
        for (var i = 0; i < children.Count; i++)
            Collect(children[i], panel, ref index);
    }

    readonly record struct Entry(Ordered Component, int Panel, int Layer, int SortingOrder, int PanelDepth, int Depth, int Index)
    {
        public int CompareTo(in Entry other)
        {
            var order = Layer.CompareTo(other.Layer);
            if (order == 0)
                order = SortingOrder.CompareTo(other.SortingOrder);
            if (order == 0)
                order = PanelDepth.CompareTo(other.PanelDepth);
            if (order == 0)
                order = Depth.CompareTo(other.Depth);
            return order != 0 ? order : Index.CompareTo(other.Index);
        }
    }
}

/// <summary>Places its children or itself once a frame, when it asked for it.</summary>
public interface ILaidOut
{
    void Layout();
}
