/*
 * Builds a stage in one constructor and ties its classes together: nearly all of them receive the
 * stage itself and reach each other through its fields. The order of construction therefore
 * matters. The start data, goal and statistics come first, then the classes of the rules, then the
 * filled board, and the pieces last. Afterwards the game moves on through routines on the shared
 * Clock, the numbers change in the shared statistics, and ChangeGameStatus records each change of
 * state and reports it to the View.
 */
using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>A running stage: it holds all that its rules are made of, one class a concern, and nothing outlives it.</summary>
public sealed class Stage
{
    public readonly StageStart start;
    public readonly Level levelData;
    /// <summary>
    /// Gets sounds, effects and changes reported by the rules.
    /// </summary>
    public readonly IStageView View;
    /// <summary>
    /// Made before the constructor's body runs, so a class built there could already start
    /// routines. They go on past their first wait only when Pass or Jump is called.
    /// </summary>
    public readonly StageClock Clock = new();
    /// <summary>
    /// Seeded from the start data. A game repeats only if the same draws come in the same order, so
    /// an added or moved draw changes what follows for a given seed.
    /// </summary>
    public readonly RandomSource Random;
    public readonly ColourSequence Colours;
    /// <summary>
    /// Shared by the rules and changed in place: LevelSetup gives the opening values, and skills
    /// later add turns, score and fever time.
    /// </summary>
    public readonly IngameStatistics statistics;

    // The board: its cells, and what moves, makes and finds blocks in them
    public readonly Board board;
    public readonly TileSetup tiles;
    public readonly BlockGeneration generation;
    public readonly BlockMotion motion;
    public readonly Falls falls;
    public readonly Belts belts;
    public readonly SupplyRows supplyRows;
    /// <summary>
    /// Finds target blocks for the skills; they take a missing result or a negative X as nothing
    /// found.
    /// </summary>
    public readonly BoardFinder finder;

    // The pieces
    public readonly ShapeManager shapeManager;
    public readonly ShapeFit fit;
    public readonly Drawing drawing;
    public readonly RecommendedPlaces recommended;

    // The turn: a piece is placed, rows burst in cycles, new blocks come
    public readonly TouchInput touch;
    public readonly Placing placing;
    public readonly BurstRows rows;
    /// <summary>
    /// Its lineBurstCnt is what the skills read as the rows under way.
    /// </summary>
    public readonly Cascade cascade;
    public readonly BlockBursts bursts;
    public readonly SlideDown slide;
    public readonly Thunder thunder;
    public readonly EmptyRows emptyRows;
    public readonly Triggers triggers;
    public readonly Generators generators;
    public readonly Hurdles hurdles;
    public readonly Supply supply;
    public readonly BlackHoles blackHoles;

    // What happens by itself, every 0.8 seconds
    public readonly BoardStep step;
    public readonly Settling settling;
    public readonly Walkers walkers;

    // The numbers
    public readonly Scoring scoring;
    public readonly Combo combo;
    public readonly MissionCount missionCount;
    public readonly GainFlights gains;

    // The course of the stage
    public readonly StageOpening opening;
    public readonly StageTimer timer;
    public readonly StagePause pausing;
    /// <summary>
    /// Code that holds up the end of the stage has to ask again when it is done, as IronBullet does
    /// with TestMission after its flight.
    /// </summary>
    public readonly EndChecks ends;
    public readonly NoRoomHelp noRoom;
    public readonly StageFinish finish;

    // Bombs, gimmicks, items and skills
    public readonly Bombs bombs;
    public readonly Towers towers;
    public readonly CapGifts capGifts;
    public readonly Drops drops;
    public readonly GimoBlocks gimoBlocks;
    public readonly Countdowns countdowns;
    public readonly BlastEnds blastEnds;
    public readonly BlastWaves blastWaves;
    public readonly Boosters boosters;
    public readonly GainBoosters gainBoosters;
    public readonly SuperBomb superBomb;
    public readonly Swaps swaps;
    public readonly Items items;
    public readonly ItemModes itemModes;
    public readonly HammerHits hammerHits;
    public readonly KingHammer kingHammer;
    public readonly SkillManager skills;
    public readonly SkillEffects skillEffects;
    public readonly Fever fever;

    // How a stage ends, and how a lost one goes on
    public readonly LastBonus lastBonus;
    public readonly CharacterBonus characterBonus;
    public readonly WaveFinish waveFinish;
    public readonly Sweep sweep;
    public readonly Rescue rescue;
    public readonly Continues continues;
    public readonly SuperBlock superBlock;
    public readonly WaveGauge waveGauge;

    // The missions with rules of their own
    public readonly LampMission lampMission;
    public readonly UfoMission ufoMission;
    public readonly TimeMission timeMission;

    /// <summary>The mission condition.</summary>
    public readonly EN_CND goal;

    /// <summary>A piece that fits nowhere gives way to a single block.</summary>
    public readonly bool b_NoRoomGiveSGBlockFlag;

    /// <summary>Rows burst together make bombs.</summary>
    public readonly bool flagGenDynam;

    /// <summary>Cascades from one arrival of the hurdle pieces to the next; 0 without any.</summary>
    public readonly int hurdle;

    /// <summary>The score of a fever block.</summary>
    public readonly int feverBlockPoint;

    /// <summary>
    /// Set only through ChangeGameStatus, so prevState, the timer and the view keep in step with
    /// it.
    /// </summary>
    public GameState gameState { get; private set; } = GameState.GS_BEGIN;
    /// <summary>
    /// Goes back one change only. Setting the same state twice makes both equal.
    /// </summary>
    public GameState prevState { get; private set; } = GameState.GS_BEGIN;

    /// <summary>
    /// Hands out the stage while it is still being built. A class made here may keep the reference,
    /// but in its own constructor it can use only the fields assigned above its line; the others
    /// are still null.
    /// </summary>
    public Stage(StageStart start, IStageView? view = null)
    {
        this.start = start;
        levelData = start.Level;
        // Without a view NoView takes its place, so the rules call View without testing for null.
        View = view ?? NoView.Instance;
        Random = new RandomSource(start.Seed);
        Colours = new ColourSequence(Random);
        statistics = new IngameStatistics(start);
        goal = EnumConverter.dataToMission(levelData.mission);
        // A time mission never gives the single block, whatever the table says. A missing entry
        // reads as 0 and so means no.
        b_NoRoomGiveSGBlockFlag = start.StartValue("noroom_givesgblock") == 1 && goal != EN_CND.TIME;
        flagGenDynam = !levelData.disableBomb();
        // The pattern fails for null as well as for an empty set, so both give 0 even if the level
        // has a line count.
        hurdle = levelData.hurdleShapeSet is { Length: > 0 } ? levelData.hurdleLineCount : 0;
        feverBlockPoint = start.IsCheerUpStage
            ? start.ModeValue("CU_FEVER_BLOCK_POINT") : start.StartValue("fever_block_point");
        // Needs start, levelData, statistics and goal from the lines above. The board doesn't
        // exist yet.
        LevelSetup.setupLevel(this);

        board = new Board(this);
        tiles = new TileSetup(this);
        generation = new BlockGeneration(this);
        motion = new BlockMotion(this);
        falls = new Falls(this);
        belts = new Belts(this);
        supplyRows = new SupplyRows(this);
        finder = new BoardFinder(this);

        // Takes the board itself instead of the stage, so the board must be made before it.
        fit = new ShapeFit(board);
        recommended = new RecommendedPlaces(this);
        drawing = new Drawing(this);
        timeMission = new TimeMission(start);

        // The classes of the turn, from rows to touch, are made after this group, so these
        // constructors can't use them yet.
        bombs = new Bombs(this);
        towers = new Towers(this);
        capGifts = new CapGifts(this);
        drops = new Drops(this);
        gimoBlocks = new GimoBlocks(this);
        countdowns = new Countdowns(this);
        blastEnds = new BlastEnds(this);
        blastWaves = new BlastWaves(this);
        boosters = new Boosters(this);
        gainBoosters = new GainBoosters(this);
        superBomb = new SuperBomb(this);
        swaps = new Swaps(this);
        items = new Items(this);
        itemModes = new ItemModes(this);
        hammerHits = new HammerHits(this);
        kingHammer = new KingHammer(this);
        skills = new SkillManager(this);
        skillEffects = new SkillEffects(this);
        fever = new Fever(this);
        lastBonus = new LastBonus(this);
        characterBonus = new CharacterBonus(this);
        waveFinish = new WaveFinish(this);
        sweep = new Sweep(this);
        rescue = new Rescue(this);
        continues = new Continues(this);
        superBlock = new SuperBlock(this);
        waveGauge = new WaveGauge(this);

        rows = new BurstRows(this);
        cascade = new Cascade(this);
        bursts = new BlockBursts(this);
        slide = new SlideDown(this);
        thunder = new Thunder(this);
        emptyRows = new EmptyRows(this);
        triggers = new Triggers(this);
        generators = new Generators(this);
        hurdles = new Hurdles(this);
        supply = new Supply(this);
        blackHoles = new BlackHoles(this);
        step = new BoardStep(this);
        settling = new Settling(this);
        walkers = new Walkers(this);
        scoring = new Scoring(this);
        combo = new Combo(this);
        missionCount = new MissionCount(this);
        gains = new GainFlights(this);
        placing = new Placing(this);
        touch = new TouchInput(this);

        opening = new StageOpening(this);
        timer = new StageTimer(this);
        pausing = new StagePause(this);
        ends = new EndChecks(this);
        noRoom = new NoRoomHelp(this);
        finish = new StageFinish(this);

        // Used once and not kept. The classes above are ready for it, but lampMission, ufoMission
        // and shapeManager are still null while it runs.
        new BoardBuilder(this).initializeBoard();
        // Read after the build, so flags set during it count. Neutron and black hole missions
        // count as moving even with no flag set.
        board.hasMovingObj = board.flagConvey || board.flagMoving || board.flagEating
            || goal is EN_CND.NEUTRON or EN_CND.BLACKHOLE;

        // Made after initializeBoard, so their constructors find the board already built.
        lampMission = new LampMission(this);
        ufoMission = new UfoMission(this);

        // Comes last, when the board and every other class are in place. SetNewCnst has to stay
        // before SetInitialShapes.
        shapeManager = new ShapeManager(this);
        shapeManager.SetNewCnst();
        shapeManager.SetInitialShapes();
    }

    /// <summary>
    /// Stores both states before it tells anyone, so the timer and the view can compare the new
    /// state with the one before. It needs the timer, so it can't be called before the constructor
    /// has made that.
    /// </summary>
    public void ChangeGameStatus(GameState state)
    {
        prevState = gameState;
        gameState = state;
        timer.CountPlayTime();
        View.StateChanged(state);
    }
}
