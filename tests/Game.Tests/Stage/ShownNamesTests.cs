using System.Numerics;
using System.Reflection;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>Whatever the rules may tell has its pictures, clips and effects, with all their layers.</summary>
public class ShownNamesTests
{
    const string Empty = """
        stage Empty
        goal {0}
        turns 9
        stars 3000
        pieces I2
        map
        ........
        ........
        ........
        ......WK
        """;

    /// <summary>Ends of ranges, and what no stage makes.</summary>
    static readonly HashSet<EN_DOL> noBlocks =
    [
        EN_DOL.NONE, EN_DOL.NORMAL_MAX, EN_DOL.BOMB_MAX, EN_DOL.BOSSMAX, EN_DOL.BAC_MAX, EN_DOL.FAIL, EN_DOL.LINK, EN_DOL.BONUS, EN_DOL.CHARACTER_BOX,
        EN_DOL.ELECMON_W, EN_DOL.ELECMON_B, EN_DOL.ELECMON_Y, EN_DOL.ELECMON_R, EN_DOL.ELECMON_G, EN_DOL.ELECMON_C, EN_DOL.ELECMON_V,
    ];

    static IEnumerable<EN_DOL> Kinds => Enum.GetValues<EN_DOL>().Where(kind => !noBlocks.Contains(kind));

    /// <summary>The calls that ask something, or that another test plays.</summary>
    static readonly HashSet<string> leftOut = [nameof(IStageView.RouteChanged), nameof(IStageView.PiecesChanged), nameof(IStageView.FeverFilled),
        nameof(IStageView.Sound), nameof(IStageView.Effect)];

    [Theory]
    [InlineData("blocks 60", "Normal")]
    [InlineData("diamonds 5", "Normal")]
    [InlineData("chains 5", "Normal")]
    [InlineData("boxes 5", "Normal")]
    [InlineData("score 5", "Normal")]
    [InlineData("time 60", "CheerUp")]
    [InlineData("time 60", "TeamBattle")]
    public void EveryCallOfTheRulesShows(string goal, string mode)
    {
        using var play = new OpenStage(Empty.Replace("{0}", goal), mode: mode);
        var stage = play.Stage;
        var cell = stage.board.cells[1, stage.board.validBtm];
        foreach (var kind in Kinds)
        {
            for (var grade = 1; grade <= 3; grade++)
            {
                stage.generation.GenSimpleBlock(cell.x, cell.y, kind, grade, BlockCap.None, firm: true);
                Tell(stage, cell.block!, method => method.GetParameters().Any(static parameter => parameter.ParameterType == typeof(Block)));
                play.Host.Step();
                stage.bursts.BurstGem(cell.x, cell.y, EN_BSTSQ.NONE);
            }
        }
        var other = stage.board.getBlock(6, stage.board.validBtm)!;
        Tell(stage, other, method => method.GetParameters().All(static parameter => parameter.ParameterType != typeof(Block)));
        play.Host.Advance(5);
        Assert.Equal([], play.Problems.Distinct());
    }

    [Fact]
    public void BurstRowsAreAnnouncedInEveryLanguage()
    {
        using var play = new OpenStage(Empty.Replace("{0}", "blocks 60"));
        for (var language = Localizer.Locale.KR; language < Localizer.Locale.localMax; language++)
        {
            Localizer.instance.setLocale(language);
            play.Stage.View.LinesCleared(3);
            play.Host.Advance(0.2f);
            Assert.True(play.World.FindActive(StageWords.LineClearName) != null, language.ToString());
        }
        Assert.Equal([], play.Problems);
    }

    [Fact]
    public void EveryBlockAndCapHasItsClips()
    {
        using var game = new OpenGame();
        var clips = new BlockClips(game.World.Resources, null, "");
        var missing = new List<string>();
        foreach (var kind in Kinds.Where(static kind => kind != EN_DOL.CHURROS))
        {
            var strength = kind switch { EN_DOL.TITANIUM or EN_DOL.REGEN => 5, EN_DOL.JUNK or EN_DOL.GHOST or EN_DOL.EATER or EN_DOL.GIMO => 2, _ => 3 };
            for (var vital = 1; vital <= strength; vital++)
            {
                foreach (var state in (ReadOnlySpan<BlockAnimationState>)[BlockAnimationState.BORN, BlockAnimationState.MOVE, BlockAnimationState.FIRM, BlockAnimationState.POP])
                {
                    if (clips.Find(kind, vital, state) == null)
                        missing.Add(BlockClips.NameOf(kind, vital, state));
                }
            }
        }
        foreach (var cap in Enum.GetValues<BlockCap>().Where(static cap => cap != BlockCap.None))
        {
            var name = BlockClips.NameOf(cap, (int)cap > 30 ? 0 : (int)cap % 10, CapsuleAnimationState.FIRM);
            if (clips.Find(name) == null)
                missing.Add(name);
        }
        Assert.Equal([], missing);
    }

    /// <summary>Makes these calls with every value that each argument can have, one after the other.</summary>
    static void Tell(Puzzle.Stage stage, Block block, Func<MethodInfo, bool> wanted)
    {
        var calls = typeof(IStageView).GetInterfaces().Append(typeof(IStageView)).SelectMany(static view => view.GetMethods());
        foreach (var call in calls.Where(call => !leftOut.Contains(call.Name) && wanted(call)))
        {
            var values = call.GetParameters().Select(parameter => ValuesOf(parameter, stage, block)).ToArray();
            for (var i = 0; i < values.Max(static list => list.Length, 1); i++)
                call.Invoke(stage.View, [.. values.Select(list => list[i % list.Length])]);
        }
    }

    static object?[] ValuesOf(ParameterInfo parameter, Puzzle.Stage stage, Block block)
    {
        var type = parameter.ParameterType;
        var at = new CellPos(2, stage.board.validBtm);
        if (type.IsEnum)
            return [.. Enum.GetValues(type).Cast<object>().Where(static value => value is not BlockCap.None)];
        return type switch
        {
            _ when type == typeof(Block) => [block],
            _ when type == typeof(CellPos) => [at],
            _ when type == typeof(CellPos[]) => [new[] { at }],
            _ when type == typeof(List<CellPos>) => [new List<CellPos> { at }],
            _ when type == typeof(List<CellInfo>) => [new List<CellInfo>()],
            _ when type == typeof(List<int>) => [new List<int> { at.Y }],
            _ when type == typeof(CellList) => [Cells(at)],
            _ when type == typeof(Tile) => [stage.board.cells[at].tile],
            _ when type == typeof(Vector2) => [Vector2.Zero],
            _ when type == typeof(bool) => [true, false],
            _ when type == typeof(int) => [1, 2, 3],
            _ when type == typeof(float) => [0.5f],
            _ when type == typeof(Action) => [static () => { }],
            _ when type == typeof(string) => [parameter.Name == "atlas" ? "CHURROS" : "COM_OK"],
            _ when type == typeof(Lamp) => [new Lamp(OptionType.A2)],
            _ when type == typeof(UFOInfo) => [new UFOInfo()],
            _ => throw new NotSupportedException($"{parameter.Member.Name} takes a {type.Name}"),
        };
    }

    static CellList Cells(CellPos at)
    {
        var cells = new CellList();
        cells.Add(at);
        return cells;
    }
}

static class Most
{
    /// <summary>The largest of some numbers, or the given one when there are none.</summary>
    public static int Max<T>(this IEnumerable<T> items, Func<T, int> number, int none) => items.Select(number).DefaultIfEmpty(none).Max();
}
