/*
 * Builds the content of the repository whose root is the only argument, or stops early if nothing
 * changed. The order matters: StageFactContent reads what EpisodeContent served, and FileList
 * deletes served files that no step before it has named.
 */
using Zuno.ContentBuilder;
using Zuno.ContentBuilder.Art;

if (args is not [var root] || !Directory.Exists(Path.Combine(root, "content")))
{
    Console.Error.WriteLine("usage: dotnet run --project tools/ContentBuilder -- <repository root>");
    return 2;
}

var build = new ContentBuild(Path.GetFullPath(root));
var state = BuildState.Load(build);
if (state.NothingChanged)
    return 0;

var steps = new BuildSteps(build, state);
ArtContent.AddTo(steps);
steps.Run();
DataContent.Build(build);
EpisodeContent.Build(build);
StageFactContent.Build(build);
BundleContent.Build(build);
FileList.Write(build);
state.Save();
return build.Report();
