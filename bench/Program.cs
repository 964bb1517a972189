using Zuno.Bench;

StageBench.Run();
return 0;
