using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>All game tables of the run. They are loaded once after the download; questions to them stand in Queries.</summary>
public sealed class MasterData : MasterTables
{
    /// <summary>The largest database that is read.</summary>
    public const int maxFileSize = 5_242_880;

    const string RandomBoxCode = "G_RBOX_01";

    /// <summary>The plain copies of the open databases.</summary>
    readonly List<string> hashNames = [];

    public MasterData()
    {
        tipData = [];
        guestPopupList = [];
    }

    /// <summary>The key of the stored databases.</summary>
    public static string cryptoKey => BuildSettings.Current.dataFileKey;

    public static MasterData instance => World.Current.State<MasterData>();

    public bool isLoaded { get; set; }

    /// <summary>The version of the loaded tables, which every request tells.</summary>
    public string? gameDataVersion { get; set; }

    /// <summary>The open databases by file name; null when none are open.</summary>
    public Dictionary<string, Sqlite>? dic_Sqlite { get; private set; }

    /// <summary>No table fills it.</summary>
    public Dictionary<string, CharTierData>? charTierData { get; set; }

    /// <summary>What is surely in each box of the day; null where a box has no such prize.</summary>
    public List<ZnBoxData?> znBoxDatas => [.. DayBoxes.Select(static box => box?.Find(static gift => gift.constant == 100))];

    /// <summary>The kinds of prizes in the board's random box.</summary>
    internal List<GachaInfoData> characterBoxGachaInfo { get; set; } = [];

    internal List<CharInfoData> list_CharInfoData { get; } = [];

    internal List<SetEffectData> list_SetEffectData { get; } = [];

    /// <summary>The text in the current language; null when the key has none or the texts aren't loaded.</summary>
    public string? getString(string? key)
    {
        if (key == null || stringTable == null || !stringTable.TryGetValue(key, out var row))
            return null;
        return Localizer.instance.getCurrentLocale() switch
        {
            Localizer.Locale.KR => row.KR,
            Localizer.Locale.EN => row.EN,
            Localizer.Locale.JP => row.JP,
            Localizer.Locale.TW => row.TW,
            Localizer.Locale.ES => row.ES,
            _ => null,
        };
    }

    /// <summary>Opens plain copies of the stored databases. One that can't be read is forgotten, so that the next start downloads it again.</summary>
    public void ReadSqlite(ServerFileList serverFileList)
    {
        if (isLoaded)
            return;
        DestroySqlite();
        dic_Sqlite = [];
        foreach (var file in serverFileList.files.Where(static file => file.IsDatabase))
        {
            try
            {
                dic_Sqlite[file.basename] = Open(file.basename);
            }
            catch
            {
                StoredFiles.Forget(file.basename);
                DestroySqlite();
                throw;
            }
        }
    }

    /// <summary>Reads every table. When one can't be read, all databases are downloaded again at the next start.</summary>
    public void loadDataFromSqlite(IReadOnlyDictionary<string, Sqlite> databases)
    {
        if (isLoaded)
            return;
        try
        {
            TableLoader.Load(this, databases);
            manipulateDatas();
        }
        catch
        {
            // A stored file may be damaged in a way that only shows here.
            foreach (var name in databases.Keys)
                StoredFiles.Forget(name);
            DestroySqlite();
            throw;
        }
        isLoaded = true;
        list_CharInfoData.Clear();
        list_SetEffectData.Clear();
    }

    /// <summary>Closes the databases and deletes their plain copies. The loaded tables stay.</summary>
    public void DestroySqlite()
    {
        if (dic_Sqlite != null)
        {
            foreach (var database in dic_Sqlite.Values)
                database.CloseSqlite();
        }
        dic_Sqlite = null;
        foreach (var path in hashNames)
            StoredFiles.Delete(path);
        hashNames.Clear();
    }

    /// <summary>Prepares what follows from the tables.</summary>
    void manipulateDatas()
    {
        characterBoxGachaInfo = gachaInfoData.FindAll(static row => row.gachacode == RandomBoxCode);
        foreach (var (index, gift) in znBoxDatas.Index())
        {
            if (gift == null)
                Log.Warning($"znbox{index + 1:D2} constant 100 is not exist.");
        }
    }

    Sqlite Open(string name)
    {
        var source = StoredFiles.PathOf(name);
        var stored = File.ReadAllBytes(source);
        if (stored.Length > maxFileSize)
            throw new InvalidDataException($"{name} is larger than {maxFileSize} bytes");
        var plain = AES.AESDecrypt256(stored, stored.Length, cryptoKey);
        var path = Path.Combine(StoredFiles.Folder, PlainName(source));
        hashNames.Add(path);
        File.WriteAllBytes(path, plain);
        var database = new Sqlite { Log = Log.Info };
        database.OpenSqlite("URI=file:" + path);
        return database;
    }

    static string PlainName(string source)
    {
        var hash = 0;
        foreach (var letter in source)
            hash = unchecked(hash * 31 + letter);
        return hash.ToString();
    }
}
