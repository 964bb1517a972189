using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A long list that scrolls up and down. It makes its cells page by page as the player gets near them, and keeps them to be filled again:
/// <code>&lt;table name="TB_Gifts" field="obj_GiftTable" size="538 584" cells="item/GiftBoxItem" cellItemHeight="118" fill="ShowMail"/&gt;</code>
/// The screen calls <see cref="SetCellCount"/>, and its fill method shows the data of an index in a cell. A child "NoData" shows while the list is empty.</summary>
public sealed class UITableView : Component
{
    const int NewCells = 10;
    const int RowsAhead = 2;
    const float BASIC_MOMENTUM_AMOUNT = 35;
    const float MAX_MOMENTUM_AMOUNT = 100;
    const float FocusSecondsPerUnit = 0.003f;

    readonly CellPool pool = new(NewCells);
    ScrollView? scrollView;
    float cellWidth;

    /// <summary>What is seen of the list.</summary>
    public Vector2 Size { get; set; }

    /// <summary>The layout of a cell.</summary>
    public string Cells { get => pool.Layout; set => pool.Layout = value; }

    public int columnCount { get; set; } = 1;

    /// <summary>Rows that are made at once; never fewer than are seen.</summary>
    public int pageCount { get; set; } = 5;

    /// <summary>Shares the width of the list when it isn't set.</summary>
    public float cellItemWidth { get => cellWidth > 0 ? cellWidth : Size.X / columnCount; set => cellWidth = value; }

    public float cellItemHeight { get; set; }

    /// <summary>The first row lies at the lower end, and the others grow upwards.</summary>
    public bool FromBottom { get; set; }

    /// <summary>Entries of the data.</summary>
    public int cellCount { get; private set; }

    /// <summary>Entries that have a cell: always the first ones.</summary>
    public int loadCount => pool.Used.Count;

    /// <summary>Shows the data of an index in a cell.</summary>
    [LayoutName("fill")]
    public event Action<int, SceneObject>? onUpdateCellItemAtIndex;

    /// <summary>Whether its screen fills the cells; in a layout that is shown alone nobody does.</summary>
    public bool IsFilled => onUpdateCellItemAtIndex != null;

    public ScrollView m_scrollView => scrollView ?? Build();

    int PageLength => columnCount * Math.Max(pageCount, (int)MathF.Ceiling(Size.Y / cellItemHeight));

    /// <summary>1 for a list that is scrolled upwards, -1 for one that grows from the bottom.</summary>
    int Direction => FromBottom ? -1 : 1;

    /// <summary>How far the list is scrolled from its beginning, and how far it can be.</summary>
    float Scrolled => m_scrollView.Offset.Y * Direction;

    float Farthest => MathF.Max(0, Height - Size.Y);

    /// <summary>Of all rows, also of those without cells yet.</summary>
    float Height => (cellCount + columnCount - 1) / columnCount * cellItemHeight;

    /// <summary>Entries from the first one to the end of what is seen.</summary>
    int SeenCount => columnCount * (int)MathF.Ceiling((Scrolled + Size.Y) / cellItemHeight);

    /// <summary>The cells in use, in the order of the data.</summary>
    public IReadOnlyList<SceneObject> GetCellList() => pool.Used;

    /// <summary>Shows this many entries, filled anew. The list stays where it is scrolled to, or at its end when that is nearer now.
    /// Afterwards only the first page and what is seen have cells.</summary>
    public void SetCellCount(int count)
    {
        cellCount = count;
        ContentChanged();
        if (Scrolled > Farthest)
            m_scrollView.Offset = new(0, Farthest * Direction);
        var kept = Math.Min(count, Math.Max(PageLength, SeenCount));
        UpdateCellItemAtRange(0, kept);
        while (loadCount > kept)
            pool.SetCellItem(loadCount - 1);
    }

    /// <summary>Fills the cells from start to before end, and makes those that aren't there yet. A range beyond the data does nothing.</summary>
    public void UpdateCellItemAtRange(int start, int end)
    {
        if (start < 0 || end > cellCount)
            return;
        SetMomentumAmount(isReset: start == 0);
        while (loadCount < end)
            InsertCellItemAtIndex(loadCount);
        for (var i = start; i < end; i++)
            UpdateCellItemAtIndex(i);
    }

    public void UpdateCellItemAtIndex(int index)
    {
        if (index >= 0 && index < loadCount)
            onUpdateCellItemAtIndex?.Invoke(index, pool.Used[index]);
    }

    /// <summary>Gives the next entry its cell.</summary>
    public void InsertCellItemAtIndex(int index)
    {
        var cell = pool.GetCellItem(m_scrollView.Object);
        cell.StopTweens();
        cell.Position = PlaceOf(index);
        cell.Active = true;
    }

    /// <summary>Takes a cell away; the later ones move up one place in the list, not on the screen.</summary>
    public void DeleteCellItemAtIndex(int index)
    {
        if (index >= 0 && index < loadCount)
            pool.SetCellItem(index);
    }

    /// <summary>Takes an entry away that the data lacks already. Those behind it close up. Only for lists with one column.</summary>
    public void UpdateCellItemToRemove(int index, float duration = 0.5f)
    {
        if (columnCount != 1 || index < 0 || index >= cellCount)
            return;
        var changed = Math.Min(index, loadCount);
        // Rows that come into view with the removal move up with the others. They are filled afterwards, since the data has moved up already.
        var wanted = Math.Min(cellCount, loadCount + (IsNearEnd() ? PageLength : 0));
        while (loadCount < wanted)
            InsertCellItemAtIndex(loadCount);
        for (var i = index + 1; i < loadCount; i++)
        {
            pool.Used[i].StopTweens();
            pool.Used[i].MoveTo(PlaceOf(i - 1), duration).With(Ease.Linear);
        }
        cellCount--;
        DeleteCellItemAtIndex(index);
        for (var i = changed; i < loadCount; i++)
            UpdateCellItemAtIndex(i);
        if (Scrolled > Farthest)
            Glide(Farthest * Direction, duration, Ease.Linear).OnEnd(ContentChanged);
        else
            ContentChanged();
    }

    /// <summary>Scrolls until an entry is seen in the middle, as far as there is something to scroll.</summary>
    /// <param name="isHarfView">Puts it at the beginning of the view instead.</param>
    /// <returns>How far the list is scrolled then.</returns>
    public float SetFocusCellItemIndex(int index, bool animate = false, bool isHarfView = false)
    {
        if (loadCount < index + 1)
            UpdateCellItemAtRange(loadCount, index + 1);
        var above = isHarfView ? 0 : (int)(Size.Y / cellItemHeight * 0.5f);
        return SetFocusCellItemIndex(new Vector2(0, (index / columnCount - above) * cellItemHeight * Direction), animate);
    }

    /// <summary>Scrolls the list by so much from its beginning, as far as there is something to scroll.</summary>
    public float SetFocusCellItemIndex(Vector2 position, bool animate)
    {
        m_scrollView.Stop();
        var (least, most) = m_scrollView.Range;
        var to = Math.Clamp(position.Y, least.Y, most.Y);
        if (animate)
            Glide(to, MathF.Abs(to - m_scrollView.Offset.Y) * FocusSecondsPerUnit, Ease.OutCubic);
        else
            m_scrollView.Offset = new(0, to);
        return to;
    }

    /// <summary>The more rows a list has, the farther a fling carries.</summary>
    public void SetMomentumAmount(bool isReset) => m_scrollView.MomentumAmount = isReset
        ? BASIC_MOMENTUM_AMOUNT
        : MathF.Min(MAX_MOMENTUM_AMOUNT, m_scrollView.MomentumAmount + loadCount / columnCount);

    protected override void OnCreated() => Object.Find("NoData")?.Active = false;

    /// <summary>Puts the moving part into this object: a clipped panel that scrolls, with an area that takes drags between the cells.
    /// Only the first use does so, when the popup around it has its place among the others.</summary>
    ScrollView Build()
    {
        var moving = new SceneObject("Content") { Layer = Object.Layer };
        var around = Object.GetAbove<Panel>();
        var panel = moving.Add<Panel>();
        panel.ClipSize = Size;
        if (around != null)
            GOHelper.setPanelDepth(moving, around.Depth + 1);
        panel.ClipMoved += OnScrolling;
        // The clip window cuts it to what is seen.
        moving.Add<HitArea>().Size = new(Size.X, 1_000_000);
        scrollView = moving.Add(new ScrollView { FromBottom = FromBottom });
        moving.SetParent(Object);
        ContentChanged();
        return scrollView;
    }

    void OnScrolling(Panel panel)
    {
        if (loadCount < cellCount && IsNearEnd())
            UpdateCellItemAtRange(loadCount, Math.Min(cellCount, Math.Max(SeenCount, loadCount + PageLength)));
    }

    /// <summary>Whether the view ends within two rows of the last cell.</summary>
    bool IsNearEnd() => Scrolled > cellItemHeight * (loadCount / columnCount - RowsAhead) - Size.Y;

    void ContentChanged()
    {
        if (scrollView == null)
            return;
        scrollView.Content = new(-Size.X / 2, FromBottom ? -Size.Y / 2 : Size.Y / 2 - Height, Size.X, Height);
        Object.Find("NoData")?.Active = cellCount == 0;
    }

    Vector2 PlaceOf(int index) => new(
        cellItemWidth * (index % columnCount + 0.5f * (1 - columnCount)),
        Direction * ((Size.Y - cellItemHeight) / 2 - cellItemHeight * (index / columnCount)));

    Tween Glide(float to, float seconds, Ease ease)
    {
        var scroll = m_scrollView;
        scroll.Object.StopTweens();
        Tween? gliding = null;
        gliding = scroll.Object.Count(scroll.Offset.Y, to, seconds, y =>
        {
            // The player's finger is stronger.
            if (scroll.Moving)
                gliding!.Stop();
            else
                scroll.Offset = new(0, y);
        }).With(ease);
        return gliding;
    }
}
