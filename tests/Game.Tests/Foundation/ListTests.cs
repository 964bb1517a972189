using System.Numerics;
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
        File.WriteAllText(Path.Combine(folder, "layouts", "Row.xml"), """<touch size="400 100"/>""");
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
    public void RemovingFromTheTopNeverEmptiesTheView()
    {
        var list = Create();
        list.SetCellCount(30);
        var noData = list.Object.Find("NoData")!;
        for (var left = 29; left >= 0; left--)
        {
            data.RemoveAt(0);
            list.UpdateCellItemToRemove(0, 0.1f);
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
        // The rows behind it are made first, so that there is something to scroll.
        list.UpdateCellItemAtRange(list.loadCount, 30);
        list.SetFocusCellItemIndex(index, animate: true);
        host.Until(() => Seen(list).SequenceEqual(seen.Split(',')), 10);
        list.SetFocusCellItemIndex(0);
        Assert.Contains("row 0", Seen(list));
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
