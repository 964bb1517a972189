namespace Zuno.Puzzle;

/// <summary>All that a stage gets to know when it starts.</summary>
public sealed class StageStart
{
    static readonly Dictionary<string, int> NoValues = [];

    public required Level Level { get; init; }

    /// <summary>The same seed and the same moves give the same stage.</summary>
    public ulong Seed { get; init; }

    public STAGETYPE StageType { get; init; }
    public INGAME_EVENT_TYPE EventType { get; init; }

    /// <summary>The player's episode, 0 for the first.</summary>
    public int Episode { get; init; }

    /// <summary>The player has cleared the stage before: coin boxes are junk.</summary>
    public bool ClearedBefore { get; init; }

    /// <summary>The first steps of a new player: no skills and no clear test.</summary>
    public bool Tutorial { get; init; }

    /// <summary>The last stage of its wave: turns left are paid there.</summary>
    public bool IsLastOfWave { get; init; }

    /// <summary>Turns left from the wave's stage before; without any, the stage brings its own.</summary>
    public int CarriedTurns { get; init; }

    /// <summary>Turns that the chosen collection adds in the wave-decoration event.</summary>
    public int PlusTurns { get; init; }

    /// <summary>Percent of the turns that a special quest or the hideout takes away.</summary>
    public int TurnReduction { get; init; }

    /// <summary>The bought turn buff runs.</summary>
    public bool TurnBuff { get; init; }

    /// <summary>The boosters chosen before the stage.</summary>
    public IReadOnlySet<ITEMCODE> Boosters { get; init; } = new HashSet<ITEMCODE>();

    /// <summary>The turns in which the swap booster may be used. Later stages of a run have what is left of them.</summary>
    public int Swaps { get; init; } = 3;

    /// <summary>The double blocks of that booster that earlier stages of the run had.</summary>
    public int DoubleBlocks { get; init; }

    /// <summary>The playing character's skill; none without a character.</summary>
    public CharacterSkill? Skill { get; init; }

    /// <summary>Percent of the score that the character adds at the end of a won stage.</summary>
    public float CharacterBonusPercent { get; init; }

    /// <summary>The effect of the active collection set.</summary>
    public string SetEffectCode { get; init; } = "";
    public int SetEffectValue { get; init; }

    /// <summary>The player's hearts: with enough of them random boxes hold none.</summary>
    public int Hearts { get; init; }

    /// <summary>What a row adds to the gauge of the wave-decoration event.</summary>
    public int WaveDecoPoint { get; init; }

    /// <summary>The points that the stage before left in that gauge.</summary>
    public float WaveDecoTotalPoint { get; init; }

    /// <summary>The boxes of running events that may appear.</summary>
    public BoxDrops Drops { get; init; } = new();

    /// <summary>KAVU masks that the player owns, and the bonus percent of the round's character.</summary>
    public int MasksOwned { get; init; }
    public float CheerUpBonusPercent { get; init; }

    /// <summary>Values of the start table by name, such as "combo_point_max".</summary>
    public IReadOnlyDictionary<string, int> StartTable { get; init; } = NoValues;

    /// <summary>The configurations of the timed modes by name ("TB_…", "CU_…"); none when they aren't loaded.</summary>
    public IReadOnlyDictionary<string, int>? TeamBattle { get; init; }
    public IReadOnlyDictionary<string, int>? CheerUp { get; init; }

    /// <summary>The configuration of the wave or challenge event by name ("WE_…", "WE2_…", "ZNC_…").</summary>
    public IReadOnlyDictionary<string, int> EventTable { get; init; } = NoValues;

    public bool IsTeambattleStage => StageType == STAGETYPE.TEAMBATTLE;

    public bool IsCheerUpStage => StageType == STAGETYPE.CHEERUP;

    /// <summary>Runs against the clock instead of counting turns.</summary>
    public bool IsTimed => IsTeambattleStage || IsCheerUpStage;

    /// <summary>A value of the start table; 0 when it is missing.</summary>
    public int StartValue(string name) => StartTable.GetValueOrDefault(name);

    /// <summary>A value of the event's configuration; 0 when it is missing.</summary>
    public int EventValue(string name) => EventTable.GetValueOrDefault(name);

    /// <summary>A value that both timed modes have, by its name without the mode.</summary>
    public int TimedValue(string name) => ModeValue((IsCheerUpStage ? "CU_" : "TB_") + name);

    /// <summary>A value of the timed mode's configuration.</summary>
    public int ModeValue(string name, int missing = 0) =>
        (IsCheerUpStage ? CheerUp : TeamBattle)?.GetValueOrDefault(name, missing) ?? missing;
}
