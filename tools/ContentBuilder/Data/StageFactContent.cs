/*
 * Reads the served ".ep" files back and writes one row for each of their stages into a private
 * database. It therefore has to run after the stage files are served, and it does nothing if the
 * build has failed. Build numbers the stages from 1 within their file, and SpecialThings boils a
 * whole board down to a short list of names.
 */
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.ContentBuilder;

/// <summary>Takes from the stage files what the game server must know of each stage.</summary>
public static class StageFactContent
{
    public static void Build(ContentBuild build)
    {
        if (build.Failed)
            return;
        // This table is made in memory, so its cells skip the checks of TableFile.Read; the two
        // number columns are filled from numbers only.
        var facts = new TableFile(build.Served, "sv_stage_data", ["episode", "number", "star3point", "blocks"], [true, false, false, true]);
        foreach (var place in build.ServedFiles.Where(static place => place.EndsWith(".ep", StringComparison.Ordinal)))
        {
            var file = Path.Combine(build.Served, place);
            var name = Path.GetFileNameWithoutExtension(place);
            var stages = ThemeFile.loadFromFile(Path.Combine(build.Served, name)).levels;
            for (var i = 0; i < stages.Count; i++)
            {
                facts.Rows.Add(new(file, i + 1,
                    [name, $"{i + 1}", $"{stages[i].star3point}", string.Join(' ', SpecialThings(stages[i]))]));
            }
        }
        ContentBuild.WriteIfChanged(Path.Combine(build.Private, TableAttribute.FileName("StageData")), DatabaseFile.Make([facts]));
    }

    /// <summary>What bubble tutorials explain: blocks, caps without their level, belts, cells that fill again, rows from below, and the goal.</summary>
    static IEnumerable<string> SpecialThings(Level stage)
    {
        // The set keeps each name once and in ordinal order, so equal stages give equal text
        // wherever their things stand on the board.
        var things = new SortedSet<string>(StringComparer.Ordinal) { $"{EnumConverter.dataToMission(stage.mission)}" };
        if (EnumConverter.dataToSupplyType(stage.extensiontype) == EN_SUPPLY.FILL_BTM)
            things.Add("Rising");
        for (var y = 0; y < stage.height; y++)
        {
            for (var x = 0; x < stage.width; x++)
            {
                things.Add($"{EnumConverter.FileDataToBlock(stage.blockType(x, y), stage.blockGrade(x, y))}");
                // Digits at the end are cut off, so caps whose names differ only in these give one
                // entry.
                things.Add($"{(BlockCap)stage.blockCapsule(x, y)}".TrimEnd("0123456789".ToCharArray()));
                // The ranges go by the numeric order of TileType: a member placed between two
                // bounds falls under the same name.
                things.Add((TileType)stage.tileValue(x, y) switch
                {
                    >= TileType.ConveyUpTile and <= TileType.ConveyRightTile => "Convey",
                    TileType.TriggerFall or TileType.TriggerFirm => "Tap",
                    >= TileType.Generator1 and <= TileType.Generator3 => "Generator",
                    _ => "",
                });
            }
        }
        return things;
    }
}
