using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Lifts parts of the stage above the dimming by the names that tutorials give them.</summary>
public static class Highlights
{
    /// <summary>The objects behind each name. What doesn't show is left alone.</summary>
    static readonly Dictionary<string, string[]> objects = new()
    {
        ["ENT_MISSION"] = ["Mission"],
        ["ENT_CHAR"] = ["CharacterSlot0"],
        ["IGM_MISSION"] = ["MissionUI"],
        ["IGM_SCORE"] = ["ScoreUI"],
        ["IGM_CHAR"] = ["Character"],
        ["IGM_CURR_SHAPE"] = ["OBJ_NextBlock"],
        ["IGM_NEXT_SHAPE"] = ["OBJ_NextNextBlock"],
        ["IGM_PAUSE"] = ["PauseBtn"],
        ["IGM_TURN"] = ["OBJ_Turn"],
        ["IGM_ITEMS"] = ["Item0Btn", "Item1Btn", "Item2Btn", "Item3Btn"],
        ["IGM_SWAP"] = ["OBJ_Swap"],
    };

    extension(GameManager manager)
    {
        /// <param name="objName">A name of the tutorials, an item's code, or a cell as "column,row" from the lowest row on.</param>
        public void highlightObj(string objName, bool isHighlight)
        {
            manager.dimmed.setDimmedMode(isHighlight, enableDimmedImg: false);
            if (objName.Split(',') is [var column, var row] && int.TryParse(column, out var x) && int.TryParse(row, out var y))
            {
                HighlightCell(manager, new(x, manager.stage.board.validBtm + y), isHighlight);
                return;
            }
            var names = objects.GetValueOrDefault(objName) ?? [objName];
            if (isHighlight && (objName == "IGM_ITEMS" || objName.StartsWith("IT_", StringComparison.Ordinal)))
                manager.stage.drawing.inputStatus = IN_STAT.BLOCK;
            foreach (var name in names)
            {
                if (name != "" && manager.World.FindActive(name) is { } shown)
                    manager.dimmed.setPopupLayer(shown, isHighlight);
            }
        }
    }

    static void HighlightCell(GameManager manager, CellPos cell, bool isHighlight)
    {
        if (!isHighlight)
        {
            SoundManager.instance.PlaySound("game_charskill");
            manager.stage.View.SkillLands(manager.stage.board.idxToPosition(cell));
        }
        manager.World.FindActive<LiftedBlocks>()!.Lift(cell, isHighlight);
    }
}
