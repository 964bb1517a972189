using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Zuno.ContentBuilder;

/// <summary>What the last build read and wrote, kept beside its results in one compressed text file.</summary>
public sealed class BuildState
{
    /// <summary>Stands for files of earlier builds that no step has made again.</summary>
    const string Leftovers = "leftovers";

    readonly ContentBuild build;
    readonly string file;
    readonly string fingerprint;
    readonly Dictionary<string, BuildStep> steps = [];
    readonly string recipes;
    bool sameRecipes;

    BuildState(ContentBuild build)
    {
        this.build = build;
        file = Path.Combine(build.Output, "state.tsv.gz");
        fingerprint = $"{SumOfFiles(build.Sources):x16} {typeof(BuildState).Module.ModuleVersionId}";
        recipes = HashOfSteps(Path.Combine(build.Sources, "../tools/ContentBuilder/Art"));
    }

    /// <summary>True when no source was touched since the last build without mistakes: then there is nothing to do.</summary>
    public bool NothingChanged { get; private set; }

    public static BuildState Load(ContentBuild build)
    {
        var state = new BuildState(build);
        if (!File.Exists(state.file))
            return state;
        using var reader = new StreamReader(new GZipStream(File.OpenRead(state.file), CompressionMode.Decompress));
        var first = (reader.ReadLine() ?? "").Split('\t');
        state.sameRecipes = first[0] == state.recipes;
        state.NothingChanged = first[^1] == state.fingerprint;
        if (!state.NothingChanged)
            state.ReadSteps(reader);
        return state;
    }

    /// <summary>The step of the last build, if it was made in the same way.</summary>
    public BuildStep? Find(string name) => sameRecipes ? steps.GetValueOrDefault(name) : null;

    /// <summary>Puts these steps in the place of the old ones and deletes the files that none of them makes any more.
    /// After mistakes it isn't known yet which those are: they are remembered for the next build.</summary>
    public void Replace(IReadOnlyCollection<BuildStep> done)
    {
        var made = done.SelectMany(step => step.Outputs).ToHashSet();
        var left = steps.Values.SelectMany(step => step.Outputs).Where(path => !made.Contains(path)).ToList();
        steps.Clear();
        foreach (var step in done)
            steps.Add(step.Name, step);
        if (build.Failed)
        {
            var leftovers = steps[Leftovers] = new BuildStep(build, Leftovers, "");
            left.ForEach(leftovers.Remember);
        }
        else
            left.ForEach(path => File.Delete(build.PlaceOf(path)));
    }

    public void Save()
    {
        var text = new StringBuilder($"{recipes}\t{(build.Failed ? "failed" : fingerprint)}\n");
        foreach (var step in steps.Values.OrderBy(step => step.Name, StringComparer.Ordinal))
        {
            text.Append($"step\t{step.Name}\t{step.Options}\n");
            foreach (var (path, hash) in step.Inputs)
                text.Append($"in\t{path}\t{hash}\n");
            foreach (var path in step.Outputs)
                text.Append($"out\t{path}\n");
        }
        using var packed = new MemoryStream();
        using (var writer = new StreamWriter(new GZipStream(packed, CompressionLevel.Optimal)))
            writer.Write(text);
        ContentBuild.WriteIfChanged(file, packed.ToArray());
    }

    void ReadSteps(StreamReader reader)
    {
        BuildStep? step = null;
        while (reader.ReadLine()?.Split('\t') is { } fields)
            if (fields[0] == "step")
                steps[fields[1]] = step = new BuildStep(build, fields[1], fields[2]);
            else if (fields[0] == "in")
                step!.Remember(fields[1], fields[2]);
            else
                step!.Remember(fields[1]);
    }

    /// <summary>Changes with the code of the steps, so that they run anew, but not with the rest of the builder.</summary>
    static string HashOfSteps(string folder)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        foreach (var file in Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            hash.AppendData(File.ReadAllBytes(file));
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>Changes with every file that is added, removed or written; the order of the files plays no part.</summary>
    static ulong SumOfFiles(string folder)
    {
        var sum = 0UL;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            var value = 14695981039346656037UL;
            foreach (var letter in file.FullName)
                Add(ref value, letter);
            Add(ref value, (ulong)file.Length);
            Add(ref value, (ulong)file.LastWriteTimeUtc.Ticks);
            sum += value ^ value >> 29;
        }
        return sum;
        static void Add(ref ulong value, ulong part) => value = (value ^ part) * 1099511628211UL;
    }
}
