namespace Zuno.Puzzle;

/// <summary>A light stage: lamps go out when their row bursts, count, and are lit again on another row.</summary>
public sealed class LampMission
{
    const int FirstLampRow = 3;

    readonly Stage stage;
    readonly Lamp[] lamps = [];
    readonly List<int> availableLines = [];

    internal LampMission(Stage stage)
    {
        this.stage = stage;
        if (stage.goal != EN_CND.LIGHT || stage.levelData.optionset is not { Length: > 0 } types)
            return;
        lamps = Array.ConvertAll(types, type => new Lamp((OptionType)type));
        for (var i = 0; i < stage.board.mapHeight; i++)
            availableLines.Add(stage.board.mapYUnderIdx + i);
        if (stage.start is { Episode: 0, EventType: not INGAME_EVENT_TYPE.SEASON } && availableLines.Contains(FirstLampRow))
            Light(lamps[0], FirstLampRow, OptionType.A2);
        generateLightLine();
    }

    public bool isActive => lamps.Length > 0;

    public IReadOnlyList<Lamp> Lamps => lamps;

    public bool isLightLine(int row) => Array.Exists(lamps, lamp => lamp.Row == row);

    /// <summary>Lights every lamp that is out, on a free row. Without one it stays out until the next call.</summary>
    public void generateLightLine()
    {
        foreach (var lamp in lamps)
        {
            if (lamp.Hp <= 0 && GetArrangedLightPos() is >= 0 and var row)
                Light(lamp, row, lamp.Type);
        }
    }

    /// <summary>Takes a hit from each lamp on a burst row. Returns whether one went out.</summary>
    public bool processLampMission(List<int> burstLines)
    {
        var anyOut = false;
        foreach (var lamp in lamps)
        {
            if (lamp.Hp <= 0 || !burstLines.Contains(lamp.Row) || isElecmonGExist(lamp.Row))
                continue;
            lamp.Hp--;
            stage.View.LampChanged(lamp);
            if (lamp.Hp > 0)
                continue;
            anyOut = true;
            stage.statistics.CollectLight += lamp is { Left: true, Right: true } ? 2 : 1;
            stage.statistics.addCurrentMissionCount(lamp.MissionCount);
            availableLines.Add(lamp.Row);
            lamp.Row = -1;
        }
        return anyOut;
    }

    void Light(Lamp lamp, int row, OptionType type)
    {
        availableLines.Remove(row);
        lamp.Type = type;
        lamp.Row = row;
        lamp.Hp = lamp.IsSteel ? 2 : 1;
        var leftOnly = lamp.HasOneSide && stage.Random.Value() > 0.5f;
        lamp.Left = !lamp.HasOneSide || leftOnly;
        lamp.Right = !leftOnly;
        stage.View.LampChanged(lamp);
    }

    /// <summary>A free row, low ones more often than high ones. When only rows without a weight are free, any of them; -1 without a free row.</summary>
    int GetArrangedLightPos()
    {
        if (availableLines.Count == 0)
            return -1;
        var total = 0;
        foreach (var row in availableLines)
            total += Weight(row);
        if (total == 0)
            return availableLines[stage.Random.Next(availableLines.Count)];
        var drawn = stage.Random.Next(total);
        foreach (var row in availableLines)
        {
            drawn -= Weight(row);
            if (drawn < 0)
                return row;
        }
        return -1;
    }

    int Weight(int row)
    {
        var episode = stage.start.Episode;
        return row switch
        {
            <= 3 => episode == 0 ? 5 : 3,
            <= 6 => episode >= 1 ? 4 : 3,
            7 => episode >= 8 ? 3 : 2,
            8 => episode == 0 ? 0 : 2,
            _ => episode <= 1 ? 0 : 1,
        };
    }

    bool isElecmonGExist(int row)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            if (stage.board.cells[x, row].dolKind == EN_DOL.ELECMON_G)
                return true;
        }
        return false;
    }
}
