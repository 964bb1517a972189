using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>A list of rows, 100 high and five of them seen, as a player scrolls it and a screen changes it.</summary>
public sealed class ListTests : IDisposable
{
    const float RowHeight = 100;

    readonly string folder = Directory.CreateTempSubdirectory("list").FullName;
    readonly HeadlessHost host;
    readonly List<string> data = [.. Enumerable.Range(0, 30).Select(number => $"row {number}")];

    public ListTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "layouts"));
        File.WriteAllText(Path.Combine(folder, "layouts", "Row.xml"), """<sprite size="400 100"/>""");
        host = new HeadlessHost(resources: new BuiltinResources(folder));
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void RowsAreMadeWhileThePlayerScrollsAndCloseUpWhenOneGoes()
    {
        var list = Create();
        data.RemoveRange(12, 18);
        list.SetCellCount(12);
        Assert.Equal(5, list.loadCount);
        Assert.Equal(["row 0", "row 1", "row 2", "row 3", "row 4"], Seen(list));

        while (list.loadCount < 12)
            host.Drag(new(0, -200), new(0, 200));
        host.Drag(new(0, -200), new(0, 200));
        host.Until(() => !list.m_scrollView.Moving);
        Assert.Equal(["row 7", "row 8", "row 9", "row 10", "row 11"], Seen(list));

        data.RemoveAt(10);
        list.UpdateCellItemToRemove(10);
        host.Advance(0.25f);
        Assert.InRange(list.GetCellList()[9].WorldPosition.Y, -99, -1);
        host.Advance(0.3f);
        Assert.Equal(["row 6", "row 7", "row 8", "row 9", "row 11"], Seen(list));
    }

    [Fact]
    public void RemovingFromEitherEndNeverEmptiesTheView()
    {
        var list = Create();
        list.SetCellCount(30);
        var noData = list.Object.Find("NoData")!;
        for (var left = 29; left >= 0; left--)
        {
            // The last rows have no cells yet.
            var removed = left % 2 == 0 ? 0 : left;
            data.RemoveAt(removed);
            list.UpdateCellItemToRemove(removed, 0.1f);
            host.Advance(0.15f);
            Assert.Equal(data.Take(5), Seen(list));
            Assert.Equal(left == 0, noData.Active);
        }
    }

    [Theory]
    [InlineData(1, false, 20, "row 18,row 19,row 20,row 21,row 22")]
    [InlineData(1, false, 29, "row 25,row 26,row 27,row 28,row 29")]
    [InlineData(1, true, 10, "row 12,row 11,row 10,row 9,row 8")]
    [InlineData(2, false, 13, "row 8,row 9,row 10,row 11,row 12,row 13,row 14,row 15,row 16,row 17")]
    public void AnEntryComesIntoTheMiddle(int columns, bool fromBottom, int index, string seen)
    {
        var list = Create(columns, fromBottom);
        list.SetCellCount(30);
        list.SetFocusCellItemIndex(index, animate: true);
        host.Until(() => Seen(list).SequenceEqual(seen.Split(',')), 10);
        list.SetFocusCellItemIndex(0);
        Assert.Contains("row 0", Seen(list));
    }

    [Theory]
    [InlineData(30, "row 20,row 21,row 22,row 23,row 24")]
    [InlineData(22, "row 17,row 18,row 19,row 20,row 21")]
    [InlineData(3, "row 0,row 1,row 2")]
    public void AListThatIsFilledAnewKeepsItsPlace(int count, string seen)
    {
        var list = Create();
        list.SetCellCount(30);
        list.SetFocusCellItemIndex(20, isHarfView: true);
        Assert.Equal("row 20,row 21,row 22,row 23,row 24", string.Join(",", Seen(list)));
        list.SetCellCount(count);
        Assert.Equal(seen, string.Join(",", Seen(list)));
        host.Advance(1);
        Assert.Equal(seen, string.Join(",", Seen(list)));
    }

    [Fact]
    public void TheScrollBarCanBeDragged()
    {
        var list = Create();
        list.SetCellCount(30);
        var bar = new SceneObject("Bar", list.Object) { Position = new(250, 0), Rotation = -90 };
        bar.Add<HitArea>().Size = new(400, 40);
        list.m_scrollView.Bar = bar.Add<Slider>();
        host.Drag(new(250, 200), new(250, -200));
        Assert.Equal(["row 25", "row 26", "row 27", "row 28", "row 29"], Seen(list));
        host.Drag(new(0, -100), new(0, 100));
        host.Until(() => !list.m_scrollView.Moving);
        host.Drag(new(250, -200), new(250, 0));
        Assert.Contains("row 14", Seen(list));
    }

    [Fact]
    public void TheGhostOfAClosedPopupHasOnlyTheRowsThatWereSeen()
    {
        var list = Create();
        var popup = new SceneObject("Popup", host.World.Create("Popups"));
        list.Object.SetParent(popup);
        list.SetCellCount(30);
        list.SetFocusCellItemIndex(20, isHarfView: true);
        PopupGhost.Leave(popup);
        var ghost = popup.Parent!.Find("Ghost/List/Content")!;
        Assert.Equal(Seen(list), ghost.Children.Select(row => row.Name));
    }

    UITableView Create(int columns = 1, bool fromBottom = false)
    {
        var root = host.World.Create("List");
        _ = new SceneObject("NoData", root);
        var list = root.Add(new UITableView { Size = new(400, 5 * RowHeight), Cells = "Row", cellItemHeight = RowHeight, columnCount = columns, FromBottom = fromBottom });
        list.onUpdateCellItemAtIndex += (index, cell) => cell.Name = data[index];
        return list;
    }

    /// <summary>What lies wholly in the view, from top to bottom and left to right.</summary>
    static List<string> Seen(UITableView list) =>
    [
        .. list.GetCellList().Where(cell => MathF.Abs(cell.WorldPosition.Y) < 2 * RowHeight + 1)
            .OrderByDescending(cell => MathF.Round(cell.WorldPosition.Y)).ThenBy(cell => cell.WorldPosition.X).Select(cell => cell.Name),
    ];
}
