using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Zuno.Engine;

namespace Zuno.Puzzle.Tests;

public class RoomTests
{
    /// <summary>What the rules may use of the engine: they know no screen.</summary>
    static readonly Type[] shared = [typeof(Wait), typeof(Routine), typeof(RoutineRunner), typeof(RandomSource)];

    [Fact]
    public void TheRulesUseStepsAndChanceOfTheEngineAndNothingElse()
    {
        using var file = new PEReader(File.OpenRead(typeof(Board).Assembly.Location));
        var data = file.GetMetadataReader();
        var used = data.TypeReferences.Select(data.GetTypeReference).Where(type => data.GetString(type.Namespace) == "Zuno.Engine").Select(type => data.GetString(type.Name));
        Assert.Subset(shared.Select(static type => type.Name).ToHashSet(), used.ToHashSet());
    }
}
