using System.Collections.Concurrent;

namespace Zuno.ContentBuilder;

/// <summary>Runs many independent steps at once, and only those whose files changed.</summary>
public sealed class BuildSteps(ContentBuild build, BuildState state)
{
    readonly List<(string Name, string Options, Action<BuildStep> Make)> steps = [];

    /// <summary>The folder that holds all sources.</summary>
    public string Sources => build.Sources;

    /// <param name="name">Unique among all steps.</param>
    /// <param name="options">All that decides about the result beside the files that the step reads.</param>
    public void Add(string name, string options, Action<BuildStep> make) => steps.Add((name, options, make));

    /// <summary>Tells a mistake that was found before any step runs.</summary>
    public void Mistake(string file, int line, string what) => build.Mistake(file, line, what);

    public void Run()
    {
        var done = new ConcurrentBag<BuildStep>();
        Parallel.ForEach(Partitioner.Create(steps, EnumerablePartitionerOptions.NoBuffering), step =>
        {
            if (state.Find(step.Name) is { } earlier && earlier.Options == step.Options && earlier.IsCurrent())
            {
                done.Add(earlier);
                return;
            }
            var current = new BuildStep(build, step.Name, step.Options);
            try
            {
                step.Make(current);
                done.Add(current);
            }
            catch (ContentMistake mistake)
            {
                Tell(mistake);
            }
            catch (AggregateException several) when (several.InnerExceptions.All(static error => error is ContentMistake))
            {
                foreach (var mistake in several.InnerExceptions.Cast<ContentMistake>())
                    Tell(mistake);
            }
        });
        state.Replace(done);
    }

    void Tell(ContentMistake mistake) => build.Mistake(Path.Combine(build.Sources, mistake.File), mistake.Line, mistake.Message);
}
