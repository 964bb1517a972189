using Zuno.ContentBuilder;
using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>A world on a device that has downloaded the databases of the game.</summary>
public sealed class StoredContent : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zuno").FullName;

    public StoredContent()
    {
        var build = new ContentBuild(RepositoryRoot(), Path.Combine(folder, "build"));
        DataContent.Build(build);
        FileList.Write(build);
        Assert.Equal(0, build.Report());

        World = new World(new WorldServices { DataFolder = folder, Resources = new BuiltinResources(folder) });
        List = ServerFileList.Parse(File.ReadAllText(Path.Combine(build.Served, "info.json")));
        Directory.CreateDirectory(StoredFiles.Folder);
        foreach (var file in List.files)
        {
            var content = File.ReadAllBytes(Path.Combine(build.Served, file.filePath));
            File.WriteAllBytes(StoredFiles.PathOf(file.basename), AES.AESEncrypt256(content, content.Length, MasterData.cryptoKey));
            StoredFiles.SetHash(file.basename, file.gitsha);
        }
    }

    public World World { get; }

    public ServerFileList List { get; }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static string RepositoryRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Zuno.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
