using Zuno.Bench;
using Zuno.Bench.Days;

if (args is ["cascade"])
{
    CascadeBench.Run(Path.Combine("build", "content"));
    return 0;
}
if (args is ["screens"])
{
    ScreensBench.Run(Path.Combine("build", "content"));
    return 0;
}
if (args is ["frames"])
{
    LateFrames.RunAsPacked();
    return 0;
}
if (args is ["walk"])
{
    LateFrames.Run(Path.Combine("build", "content"));
    return 0;
}
if (args is ["memory"])
{
    MemoryBench.Run();
    return 0;
}
if (args is ["stages", ..])
{
    StagePlays.Run("content", args.ElementAtOrDefault(1) ?? "Episode");
    return 0;
}
if (args is ["friends"])
{
    FriendPlays.Run("content", Path.Combine("build", "content"));
    return 0;
}
if (args is ["tune", var episode, var number, var percent])
{
    StageTuning.Run("content", episode, int.Parse(number), int.Parse(percent));
    return 0;
}
if (args is ["days"])
{
    DaysBench.Run(Path.Combine("build", "content"));
    return 0;
}
if (args is ["comebacks"])
{
    ComebackBench.Run(Path.Combine("build", "content"));
    return 0;
}
if (args is ["snake"])
{
    SnakeBench.Run(Path.Combine("build", "content"));
    return 0;
}
var content = Path.Combine(args is [var root] ? root : ".", "build", "content");
StageBench.Run();
SnakeBench.Run(content);
DrawingBench.Run();
CascadeBench.Run(content);
ScreensBench.Run(content);
LateFrames.RunAsPacked();
TableLoading.Run(content);
NetworkBench.Run(content);
StartBench.Run(content);
MemoryBench.Run();
return 0;
