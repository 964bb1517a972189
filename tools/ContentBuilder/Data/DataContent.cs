using Zuno.Tables;

namespace Zuno.ContentBuilder;

/// <summary>Builds the databases: one per folder under "tables", and that of the texts.</summary>
public static class DataContent
{
    /// <summary>The database that only the game server reads.</summary>
    const string ServerDatabase = "ServerData";

    public static void Build(ContentBuild build)
    {
        var databases = ReadTables(build);
        databases["StringData"] = [StringSources.Read(build)];
        TableCheck.Run(build, databases);
        ReferenceCheck.Run(build, databases.Values.SelectMany(static tables => tables));
        if (!build.Failed)
            GaugeCheck.Run(build, databases.Values.SelectMany(static tables => tables));
        if (Directory.Exists(build.Code))
            CodeKeyCheck.Run(build);
        if (build.Failed)
            return;
        foreach (var (name, tables) in databases)
        {
            var file = TableAttribute.FileName(name);
            if (name == ServerDatabase)
                ContentBuild.WriteIfChanged(Path.Combine(build.Private, file), DatabaseFile.Make(tables));
            else
                build.Serve(file, DatabaseFile.Make(tables));
        }
    }

    static SortedDictionary<string, List<TableFile>> ReadTables(ContentBuild build)
    {
        var databases = new SortedDictionary<string, List<TableFile>>(StringComparer.Ordinal);
        foreach (var folder in Directory.GetDirectories(Path.Combine(build.Sources, "tables")))
        {
            var tables = databases[Path.GetFileName(folder)] = [];
            foreach (var file in Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
            {
                if (TableFile.Read(file, build) is { } table)
                    tables.Add(table);
            }
        }
        return databases;
    }
}
