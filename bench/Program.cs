using Zuno.Bench;

StageBench.Run();
DrawingBench.Run();
return 0;
