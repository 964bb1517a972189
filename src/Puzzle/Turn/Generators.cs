namespace Zuno.Puzzle;

/// <summary>The tiles that make blocks: triggers drop one into their own cell, generators shoot them into free cells.</summary>
public sealed class Generators(Stage stage)
{
    public readonly Dictionary<CellPos, GenInfo> mTriggerFalls = [], mTriggerFirms = [], mGeneration = [];

    /// <summary>Chooses what each generator makes next.</summary>
    public void SetGenerationBlockType()
    {
        foreach (var entry in mGeneration.Values)
        {
            entry.dol = EN_DOL.NONE;
            entry.dol = stage.generation.GetBlockCreationDolKind(entry);
        }
    }
}
