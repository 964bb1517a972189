using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>A drawn stage in its scene, ready to be played, with nobody at the server.</summary>
public sealed class OpenStage : IDisposable
{
    readonly OpenGame game = new();

    /// <param name="drawing">Stages as they are drawn in content/episodes.</param>
    /// <param name="record">The one to play, from 1.</param>
    public OpenStage(string drawing, int record = 1, string mode = "Normal", params string[] boosters)
    {
        Host.StopsAtErrors = false;
        Log.Received += Note;
        World.LooksRandom = new Random(1);
        var file = Path.Combine(World.Services.DataFolder, "drawn.txt");
        File.WriteAllText(file, drawing);
        World.Create("Entry").Add(new Starter()).StartRoutine(new StageTrial().Enter(file, record, mode, boosters));
        Host.Until(() => GameManager.instance?.stage is { gameState: >= GameState.GS_PLAY });
    }

    public HeadlessHost Host => game.Host;

    public World World => game.World;

    public Puzzle.Stage Stage => GameManager.instance!.stage;

    /// <summary>Warnings and worse since the stage began.</summary>
    public List<string> Problems { get; } = [];

    /// <summary>Runs a routine to its end.</summary>
    public void Run(IEnumerator<Wait> steps, float seconds = 600)
    {
        var routine = GameManager.instance!.StartRoutine(steps)!;
        Host.Until(() => !routine.Running, seconds);
    }

    public void Dispose()
    {
        Log.Received -= Note;
        game.Dispose();
    }

    void Note(LogLevel level, string text, string stack)
    {
        if (level != LogLevel.Info)
            Problems.Add(text);
    }

    sealed class Starter : Component;
}
