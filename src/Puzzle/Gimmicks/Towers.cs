using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Thunder towers, fire-cracker towers and generators, which bursts and blasts set off again and again.</summary>
public sealed class Towers(Stage stage)
{
    const float LoadSeconds = 0.8f;

    /// <summary>The fire-cracker towers that fired and wait for a new cracker.</summary>
    readonly CellList list_OnFireCrackerTowerPos = new();

    /// <summary>Sets off the tower of a cell in a complete row.</summary>
    public void CheckTowerTileBurst(int x, int y)
    {
        var cell = stage.board.cells[x, y];
        if (cell.tileKind == EN_TILE.FCRACKERTOWER)
        {
            stage.bombs.addBomb(cell.Pos, EN_DOL.FIRECRACKER);
            list_OnFireCrackerTowerPos.Add(cell.Pos);
        }
        else if (cell.tileKind == EN_TILE.THUNDERTOWER && !stage.fever.IsFeverTime
            && !stage.thunder.mThunderBlocks.Contains(cell.Pos))
        {
            stage.thunder.mThunderBlocks.Add(cell.Pos);
            stage.View.ThunderTowerCharged(cell.tile!);
            stage.View.Sound("game_block_thundertower");
        }
    }

    /// <summary>Sets off what a blast reached: a generator needs no more hits, a cracker goes off in the next blast.</summary>
    public void SetBackTowerTile(CellPos pos)
    {
        if (stage.board.cells[pos].tile is not { IsTowerTile: true } tile)
            return;
        if (tile.isGenerationTile)
        {
            tile.generatorStat = 1;
            stage.generators.CheckGenerationBurst(pos.X, pos.Y);
        }
        else if (tile.tileType == EN_TILE.THUNDERTOWER)
        {
            CheckTowerTileBurst(pos.X, pos.Y);
        }
        else if (stage.bombs.AddNextBomb(pos, EN_DOL.FIRECRACKER))
        {
            list_OnFireCrackerTowerPos.Add(pos);
        }
    }

    /// <summary>Loads the towers that fired.</summary>
    public IEnumerator<Wait> ResetFireCrackerTower()
    {
        if (list_OnFireCrackerTowerPos.Count == 0)
            yield break;
        for (var i = 0; i < list_OnFireCrackerTowerPos.Count; i++)
            stage.View.Effect("Tile_firecrackertower_create", list_OnFireCrackerTowerPos[i]);
        yield return Wait.Seconds(LoadSeconds);
        for (var i = 0; i < list_OnFireCrackerTowerPos.Count; i++)
            stage.View.TowerLoaded(stage.board.cells[list_OnFireCrackerTowerPos[i]].tile!, loaded: true);
        list_OnFireCrackerTowerPos.Clear();
    }
}
