using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Lifts parts of the stage above the dimming by the names that tutorials give them.</summary>
public static class Highlights
{
    /// <summary>The objects behind each name. What doesn't show is left alone.</summary>
    static readonly Dictionary<string, string[]> objects = new()
    {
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
        /// <param name="objName">A name of the tutorials, the code of an item or booster, or a cell as "column,row" from the lowest row on.</param>
        public void highlightObj(string objName, bool isHighlight)
        {
            if (objName.Split(',') is [var column, var row] && int.TryParse(column, out var x) && int.TryParse(row, out var y))
            {
                HighlightCell(manager, new(x, manager.stage.board.validBtm + y), isHighlight);
                return;
            }
            if (objName.StartsWith("ENT_", StringComparison.Ordinal) || objName.StartsWith("BS_", StringComparison.Ordinal))
            {
                PopupManager.instance.FindOpenPopup<PopupGameStart>()?.Highlight(objName, isHighlight);
                return;
            }
            var isItem = objName.StartsWith("IT_", StringComparison.Ordinal);
            if (isHighlight && (isItem || objName == "IGM_ITEMS"))
                manager.stage.drawing.inputStatus = IN_STAT.BLOCK;
            if (isItem)
                Lift(manager.World.FindActive<BottomUI>()?.getItemBtnObj(objName));
            foreach (var name in objects.GetValueOrDefault(objName) ?? [])
                Lift(manager.World.FindActive(name));

            void Lift(SceneObject? part)
            {
                if (part != null)
                    manager.dimmed.setPopupLayer(part, isHighlight);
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
