using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The cells of a list: those in use, in the order of its data, and the spare ones. They are never destroyed.</summary>
sealed class CellPool(int growth) : ICopied
{
    List<SceneObject> used = [], unused = [];

    public string Layout { get; set; } = "";

    public IReadOnlyList<SceneObject> Used => used;

    /// <summary>Adds a cell at the end of those in use. It is hidden still.</summary>
    public SceneObject GetCellItem(SceneObject parent)
    {
        if (unused.Count == 0)
            AddCellItem(parent);
        var cell = unused[0];
        unused.RemoveAt(0);
        used.Add(cell);
        return cell;
    }

    /// <summary>Hides a cell and keeps it for later.</summary>
    public void SetCellItem(int index)
    {
        var cell = used[index];
        cell.Active = false;
        used.RemoveAt(index);
        unused.Add(cell);
    }

    public object Copy(Copier copier) => new CellPool(growth)
    {
        Layout = Layout,
        used = (List<SceneObject>)copier.Map(used)!,
        unused = (List<SceneObject>)copier.Map(unused)!,
    };

    void AddCellItem(SceneObject parent)
    {
        var template = World.Current.Layouts.Load(Layout) ?? throw new InvalidOperationException($"'{parent}' has no layout '{Layout}' for its cells");
        for (var i = 0; i < growth; i++)
        {
            var cell = Copier.Copy(template);
            cell.Active = false;
            cell.SetParent(parent);
            GOHelper.setLayerRecursive(cell, parent.Layer);
            PopupStack.Join(cell);
            unused.Add(cell);
        }
    }
}
