using Zuno.Engine;

namespace Zuno.Game.Tests;

static class Rows
{
    extension(HeadlessHost host)
    {
        /// <summary>Clicks a control in a row of a list, from 0.</summary>
        public void Press(string list, int row, string control) => host.Press(host.Row(list, row).FindBelow(control)!);

        public SceneObject Row(string list, int row) => host.Find(list).GetBelow<UITableView>()!.GetCellList()[row];
    }
}
