using Zuno.Bench;
using Zuno.Bench.Days;

const string sources = "content";
var content = Path.Combine("build", "content");
switch (args)
{
    case []:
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
        break;
    case ["cascade"]: CascadeBench.Run(content); break;
    case ["comebacks"]: ComebackBench.Run(content); break;
    case ["days"]: DaysBench.Run(content); break;
    case ["drawing"]: DrawingBench.Run(); break;
    case ["frames"]: LateFrames.RunAsPacked(); break;
    case ["friends"]: FriendPlays.Run(sources, content); break;
    case ["memory"]: MemoryBench.Run(); break;
    case ["network"]: NetworkBench.Run(content); break;
    case ["screens"]: ScreensBench.Run(content); break;
    case ["snake"]: SnakeBench.Run(content); break;
    case ["stages"]: StagePlays.Run(sources, "Episode"); break;
    case ["stages", var name]: StagePlays.Run(sources, name); break;
    case ["tune", var episode, var stage, var percent]: StageTuning.Run(sources, episode, int.Parse(stage), int.Parse(percent)); break;
    // What "frames" starts.
    case ["walk"]: LateFrames.Run(content); break;
    default:
        Console.Error.WriteLine("usage: ./bench [cascade | comebacks | days | drawing | frames | friends | memory | network | screens | snake | stages [FILE] | tune FILE STAGE PERCENT]");
        return 2;
}
return 0;
