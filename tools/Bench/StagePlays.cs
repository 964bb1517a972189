using System.Collections.Concurrent;
using Zuno.Puzzle;

namespace Zuno.Bench;

/// <summary>Lets a bot of moderate skill play every stage of the game, and prints how hard each one is.</summary>
static class StagePlays
{
    const int Plays = 200;

    /// <summary>What a player needs for a piece. Ghosts, healing metal and others act meanwhile.</summary>
    const float ThinkSeconds = 1.7f;
    const float TimedSpeed = 1.3f;
    const int MostTurns = 400;
    const int TurnsOfContinue = 5;

    /// <summary>Plays the stages of all files, or of those whose names begin like this.</summary>
    public static void Run(string content, string name)
    {
        Console.WriteLine($"{"stage",-44}{"won",6}{"turns left",12}{"score",10}{"no room",9}{"near losses",13}  missed of the goal when lost");
        foreach (var path in Directory.GetFiles(Path.Combine(content, "episodes"), $"{name}*.txt").Order(StringComparer.Ordinal))
        {
            var text = File.ReadAllText(path);
            var episode = Path.GetFileNameWithoutExtension(path);
            var titles = text.Split('\n').Where(static line => line.StartsWith("stage ")).ToArray();
            var levels = StageText.Read(text).levels;
            var modes = new ModeTables(content, episode);
            for (var i = 0; i < levels.Count; i++)
                Measure($"{episode} {i + 1} {titles[i].Split("//")[0][6..].Trim()}", levels[i], modes);
        }
    }

    static void Measure(string title, Level level, ModeTables modes)
    {
        var plays = PlayAll(level, modes);
        var won = plays.Where(static stage => stage.finish.IsWon).ToList();
        var lost = plays.Where(static stage => !stage.finish.IsWon).ToList();
        var score = plays.Where(static stage => stage.finish.IsPaid).Select(static stage => stage.statistics.lastScore).DefaultIfEmpty().Average();
        if (modes.IsTimed)
        {
            Console.WriteLine($"{title,-44}{"",6}{"",12}{score,10:N0}");
            return;
        }
        var left = won.Select(TurnsLeft).DefaultIfEmpty().Average();
        var missed = lost.Select(static stage => stage.statistics.MissionGoalCount - stage.statistics.MissionCurCount).DefaultIfEmpty().Average();
        var goal = EnumConverter.dataToMission(level.mission);
        Console.WriteLine($"{title,-44}{(double)won.Count / plays.Count,6:P0}{left,12:0.0}{score,10:N0}{plays.Average(static stage => stage.noRoom.spaceFailCount),9:0.0}"
            + (lost.Count == 0 ? "" : $"{(double)lost.Count(IsNear) / lost.Count,13:P0}  {missed:0.0} of {lost[0].statistics.MissionGoalCount} {goal}"));
    }

    /// <summary>A near loss has something, and lacks one thing or a quarter of the goal.</summary>
    static bool IsNear(Stage stage)
    {
        var (reached, goal) = (stage.statistics.MissionCurCount, stage.statistics.MissionGoalCount);
        return reached > 0 && goal - reached <= Math.Max(goal / 4, 1);
    }

    /// <summary>Two hundred plays of a stage.</summary>
    public static List<Stage> PlayAll(Level level, ModeTables modes)
    {
        var plays = new ConcurrentBag<Stage>();
        Parallel.For(0, Plays, seed => plays.Add(Play(modes.Start(level, (ulong)seed))));
        return [.. plays];
    }

    /// <summary>Stages that want points against the clock count seconds instead.</summary>
    static int TurnsLeft(Stage stage) => stage.goal == EN_CND.SUPERSCORE ? stage.statistics.RemainTimeTB
        : Math.Max(stage.statistics.SendRemainTurnCount, stage.waveFinish.TurnsLeft);

    /// <summary>One play with its bonuses.</summary>
    /// <param name="goesOn">Whether a lost play is continued with more turns; never when left out.</param>
    public static Stage Play(StageStart start, IStageView? view = null, Func<Stage, bool>? goesOn = null)
    {
        var stage = new Stage(start, view);
        stage.opening.Start();
        var pace = start.IsTimed ? ThinkSeconds * TimedSpeed : ThinkSeconds;
        var bot = new StageBot(stage, start.Seed + 1000) { ThinkSeconds = pace };
        bot.Play(MostTurns);
        while (stage.ends.endReason == EndReason.TurnEnd && !start.IsTimed && goesOn?.Invoke(stage) == true)
        {
            stage.continues.AddTurns(TurnsOfContinue);
            stage.Clock.JumpUntil(() => stage.gameState == GameState.GS_PLAY, 60);
            bot.Play(MostTurns);
        }
        if (stage.finish.IsWon || start.IsTimed)
            stage.Clock.JumpUntil(() => stage.finish.IsPaid, 300);
        return stage;
    }
}
