namespace Zuno.Tables;

/// <summary>What the server must know of the stages. The content build takes it from the stage files.</summary>
public sealed class StageFacts
{
    const string Database = "StageData";

    [Table(Database, "sv_stage_data")] public List<StageFactData>? stages;

    /// <summary>Empty when the content has no stages.</summary>
    public static StageFacts FromFolder(string folder)
    {
        var facts = new StageFacts();
        if (File.Exists(Path.Combine(folder, TableAttribute.FileName(Database))))
            TableLoader.LoadFolder(facts, folder);
        return facts;
    }
}

/// <summary>Record <c>number</c> of the stage file <c>episode</c>.</summary>
public sealed class StageFactData
{
    public string episode;
    public int number;
    public int star3point;

    /// <summary>The special blocks in it, by the names that the bubble tutorials use, parted by blanks.</summary>
    public string blocks;
}
