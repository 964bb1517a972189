using Zuno.Bench;

var content = Path.Combine(args is [var root] ? root : ".", "build", "content");
StageBench.Run();
DrawingBench.Run();
TableLoading.Run(content);
NetworkBench.Run(content);
return 0;
