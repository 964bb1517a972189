using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The events of the game, a row each.</summary>
public sealed class GameEvents
{
    readonly Dictionary<string, GameEvent> rows = ((GameEvent[])
    [
        WavePartyEvent.Row, JigsawEvent.Row, RoomMakeoverEvent.Row, BubbleBlasterEvent.Row, ChurrosEvent.Row, SnakeEvent.Row, SeasonEvent.Row, HideoutEvent.Row,
        CheerUpEvent.Row, TeamBattleEvent.Row, BrandChallengeEvent.Row, PassEvent.Row, AmethystGachaEvent.Row, StampsEvent.Row,
    ]).ToDictionary(static row => row.Key);

    public static GameEvents Current => World.Current.State<GameEvents>();

    public GameEvents() => StageModes = [.. rows.Values.Select(static row => row.Stages).OfType<StageMode>()];

    public IEnumerable<GameEvent> All => rows.Values;

    /// <summary>How the stages of all events are played.</summary>
    public StageMode[] StageModes { get; }

    /// <summary>The row of an event. Both runs of the bubble blaster have the same.</summary>
    public GameEvent? Find(string key) => rows.GetValueOrDefault(key == "EV_FIZZOGUN2" ? "EV_FIZZOGUN1" : key);

    /// <summary>The name of the event whose stages are played like this; empty for the map.</summary>
    public string KeyOf(StageMode mode) => rows.Values.FirstOrDefault(row => row.Stages == mode)?.Key ?? "";

    /// <summary>Does what the button of an event does, if it runs.</summary>
    public void Enter(string key)
    {
        if (Find(key) is { Enter: not null, IsRunning: true } row)
            EventGreeting.Enter(row, new());
    }

    /// <summary>The next time an event begins anew.</summary>
    /// <param name="ended">Only those that don't run.</param>
    public void Forget(bool ended)
    {
        foreach (var row in rows.Values)
            if (!ended || !row.IsRunning)
                row.Forget();
    }

    /// <summary>Puts another row in the place of the one with its key.</summary>
    internal void Replace(GameEvent row) => rows[row.Key] = row;
}
