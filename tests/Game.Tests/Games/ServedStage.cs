using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>A drawn stage that a guest plays on a server of its own.</summary>
public sealed class ServedStage : IDisposable
{
    /// <summary>One drawing wins it.</summary>
    public const string Easy = """
        stage Easy
        goal blocks 6
        turns 5
        stars 500
        pieces I2
        map
        ........
        ........
        ........
        ..WK....
        WK..QWKP
        """;

    /// <summary>Lost after one drawing.</summary>
    public const string Short = """
        stage Short
        goal blocks 60
        turns 1
        stars 3000
        pieces I2
        map
        ........
        ........
        ........
        ......WK
        """;

    readonly PlayedGame game;
    readonly PlayMode mode;

    /// <summary>Other scenes than the lobby are empty.</summary>
    public ServedStage(string drawing, PlayMode mode = PlayMode.Normal, params string[] items) : this(new PlayedGame(), drawing, mode, items)
    {
        foreach (var scene in (ReadOnlySpan<string>)["Season", "Azit", "TeamBattle", "CheerUp", "Wave2", "Room"])
            World.Scenes.Add(scene, () => new SceneObject(scene));
    }

    /// <summary>In a game that goes on afterwards.</summary>
    public ServedStage(PlayedGame game, string drawing, PlayMode mode, params string[] items)
    {
        (this.game, this.mode) = (game, mode);
        NetworkManager.instance.onResponse += (reply, _) => Replies.Add(reply);
        var file = Path.Combine(World.Services.DataFolder, "drawn.txt");
        File.WriteAllText(file, drawing);
        var trial = new StageTrial { OpenPlay = (user, _, episode, record) => game.Server.OpenPlay(user, mode, episode, record) };
        var entering = World.Routines.Start(trial.Enter(file, 1, $"{mode}", items));
        Host.Until(() => !entering.Running && GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
    }

    public HeadlessHost Host => game.Host;

    public World World => Host.World;

    public Faults Faults => game.Server.Faults;

    public Puzzle.Stage Stage => GameManager.instance!.stage;

    /// <summary>Everything that the server has answered.</summary>
    public List<ToC_Base> Replies { get; } = [];

    public void Draw()
    {
        var drawing = GameManager.instance!.StartRoutine(PointerBot.PlayTurn())!;
        Host.Until(() => !drawing.Running);
    }

    /// <summary>Draws the last piece and clicks the banner away.</summary>
    public void Lose()
    {
        Draw();
        Host.Until(() => Host.Shows("Btn_Next"));
        Host.Press("Btn_Next");
    }

    /// <summary>Presses a button until its answer has had time.</summary>
    public void Press(string name)
    {
        Host.Until(() => Host.Shows(name));
        Host.Press(name);
        Host.Advance(0.5f);
    }

    /// <summary>Makes the stage the first of a run that has more.</summary>
    public void BeginsRun() =>
        game.Server.OpenPlay(GlobalDataManager.UserData.userID, mode, GlobalDataManager.episodeFilename, record: 1, endsRun: false);

    public void ArrivesIn(string scene) => Host.Until(() => World.Scenes.Active == scene);

    public void Dispose() => game.Dispose();
}
