using Zuno.ContentBuilder;

if (args is not [var root] || !Directory.Exists(Path.Combine(root, "content")))
{
    Console.Error.WriteLine("usage: dotnet run --project tools/ContentBuilder -- <repository root>");
    return 2;
}

var build = new ContentBuild(Path.GetFullPath(root));
DataContent.Build(build);
FileList.Write(build);
return build.Report();
