using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Loads all tables straight from the files that the content build made, for pictures and tests of single screens.</summary>
public static class PlainTables
{
    /// <param name="folder">What the content host offers.</param>
    public static void Load(string folder)
    {
        var databases = Directory.GetFiles(folder, "*.db").ToDictionary(file => Path.GetFileName(file), static file =>
        {
            var database = new Sqlite();
            database.OpenSqlite("URI=file:" + file);
            return database;
        });
        MasterData.instance.loadDataFromSqlite(databases);
        foreach (var database in databases.Values)
            database.CloseSqlite();
    }
}
