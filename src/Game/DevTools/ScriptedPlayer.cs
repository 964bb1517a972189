using System.Globalization;
using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Plays the game by a script, in a window or without one: for pictures of screens and for a real run on the build machine.
/// One step a line; tools/scripts/README.md lists them.</summary>
public sealed class ScriptedPlayer : Component
{
    const float PatienceSeconds = 60;
    const float DragSeconds = 0.3f;
    const float LookSeconds = 1;

    IReadOnlyList<string> lines = [];

    /// <summary>Saves what shows now under this name. The next frame waits until it was taken.</summary>
    public Action<string>? TakePicture { get; set; }

    /// <summary>Set when the script has ended: null for success, else the line that failed and why.</summary>
    public string? Failure { get; private set; }

    public bool Done { get; private set; }

    public event Action? Ended;

    public static ScriptedPlayer Start(World world, IReadOnlyList<string> lines, Action<string> takePicture)
    {
        var sceneObject = world.Create("ScriptedPlayer");
        sceneObject.Lasting = true;
        var player = sceneObject.Add(new ScriptedPlayer { lines = lines, TakePicture = takePicture });
        player.StartRoutine(player.Play());
        return player;
    }

    IEnumerator<Wait> Play()
    {
        string? underWay = null;
        try
        {
            foreach (var line in lines)
            {
                underWay = line;
                if (Failure == null)
                    yield return Wait.Run(Play(line));
            }
            underWay = null;
        }
        finally
        {
            // An exception in a routine that the step waited for is in the log.
            if (underWay != null)
                Failure ??= $"{underWay}: the log tells why it failed";
            Done = true;
            Ended?.Invoke();
        }
    }

    IEnumerator<Wait> Play(string line)
    {
        var words = line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || words[0][0] == '#')
            yield break;
        IEnumerator<Wait>? step = null;
        while (Failure == null)
        {
            try
            {
                step ??= Step(words[0], words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "");
                if (!step.MoveNext())
                    break;
            }
            catch (Exception error)
            {
                Failure = error.Message;
                break;
            }
            yield return step.Current;
        }
        if (Failure != null)
            Failure = $"{line}: {Failure}";
    }

    IEnumerator<Wait> Step(string verb, string what, string more)
    {
        var all = $"{what} {more}".Trim();
        return verb switch
        {
            "wait" => Pause(LayoutValues.Number(what)),
            "until" => UntilShown(what),

            "press" => Press(all),
            "twice" => Press(all, clicks: 2),
            "hold" => Hold(all[..all.LastIndexOf(' ')], LayoutValues.Number(all[all.LastIndexOf(' ')..])),
            "click" => ScriptedPointer.Click(LayoutValues.Pair(all)),
            "drag" => Drag(all.Split(' ', StringSplitOptions.RemoveEmptyEntries)),
            "down" => ScriptedPointer.Press(LayoutValues.Pair(all)),
            "move" => ScriptedPointer.MoveTo(LayoutValues.Pair(all), DragSeconds),
            "up" => ScriptedPointer.Release(),
            "type" => Do(() => World.Input.Type(all)),
            "back" => Do(PressBackKey),

            "language" => Do(() => Localizer.instance.setLocale(Enum.Parse<Localizer.Locale>(what))),
            "guest" => GuestTrial.Enter(),
            "skip" => Skip(),
            "event" => Do(() => OnServer().OpenEvent!(what)),
            "fault" => Do(() => OnServer().Break!(what, more)),
            "later" => Do(() => OnServer().LetPass!(TimeSpan.Parse(what, CultureInfo.InvariantCulture))),
            "rich" => Do(() => OnServer().MakeRich!()),

            "lobby" => LobbyTrial.Enter(),
            "scene" => GoTo(what),
            "open" => Open(what),
            "show" => Do(() => Layouts.Show(what)),
            "look" => Look(what),
            "close" => Do(Layouts.Close),
            "message" => Do(() => MessageTrial.Open(what)),
            "welcome" => Do(() => Welcome(what)),
            "offer" => Do(() => ShopTrial.Open(what)),
            "rewards" => Do(() => RewardTrial.Open(all)),

            "stage" => EnterStage(what, more.Split(' ', StringSplitOptions.RemoveEmptyEntries)),
            "turns" => PlayTurns(int.Parse(what)),
            "trace" => PointerBot.Trace(GameManager.instance!.stage, Cells(all), release: false),
            "tour" => FollowTour(what),
            "snake" => SnakeTrial.Play(LayoutValues.Number(what)),

            "picture" => Photograph(what),
            "pictures" => Photograph(what, LayoutValues.Pair(more)),
            "film" => Do(() => StartRoutine(Film(what, more.Split(' ')))),
            _ => throw new ArgumentException($"'{verb}' is no step"),
        };
    }

    LayoutTrial Layouts => World.State<LayoutTrial>();

    static IEnumerator<Wait> Do(Action step)
    {
        step();
        yield return Wait.NextFrame;
    }

    static IEnumerator<Wait> Pause(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
    }

    /// <summary>Waits until the control stands where it stood when it was last looked at; popups move while they open.</summary>
    IEnumerator<Wait> Press(string control, int clicks = 1)
    {
        Vector2? place = null;
        yield return Wait.Run(Until(() => IsStill(ScriptedPointer.Find(control), ref place), control));
        for (var i = 0; i < clicks && place is { } at; i++)
            yield return Wait.Run(ScriptedPointer.Click(at));
    }

    IEnumerator<Wait> Hold(string control, float seconds)
    {
        yield return Wait.Run(Until(() => ScriptedPointer.Find(control) != null, control));
        if (ScriptedPointer.Find(control) is not { } held)
            yield break;
        yield return Wait.Run(ScriptedPointer.Press(held));
        yield return Wait.RealSeconds(seconds);
        yield return Wait.Run(ScriptedPointer.Release());
    }

    static IEnumerator<Wait> Drag(string[] ends)
    {
        yield return Wait.Run(ScriptedPointer.Press(LayoutValues.Pair($"{ends[0]} {ends[1]}")));
        yield return Wait.Run(ScriptedPointer.MoveTo(LayoutValues.Pair($"{ends[2]} {ends[3]}"), DragSeconds));
        yield return Wait.Run(ScriptedPointer.Release());
    }

    void PressBackKey()
    {
        World.Input.PressKey(Key.Escape);
        World.Input.ReleaseKey(Key.Escape);
    }

    IEnumerator<Wait> Skip()
    {
        yield return Wait.Run(UntilShown(nameof(PrologueUI)));
        yield return Wait.Run(GuestTrial.LeaveFirstStage());
    }

    IEnumerator<Wait> GoTo(string scene)
    {
        SceneManager.instance.ChangeScene(scene);
        return Until(() => World.Scenes.Active == scene && !SceneManager.instance.b_SceneLoading, scene);
    }

    IEnumerator<Wait> Open(string popup)
    {
        yield return Wait.Run(Layouts.Open(popup));
        yield return Wait.Run(UntilShown(popup));
    }

    IEnumerator<Wait> Look(string layout)
    {
        var name = layout[(layout.LastIndexOf('/') + 1)..];
        if (layout.StartsWith("popup/", StringComparison.Ordinal))
            yield return Wait.Run(Open(name));
        else
            Layouts.Show(layout);
        yield return Wait.RealSeconds(LookSeconds);
        yield return Wait.Run(Photograph(name));
        Layouts.Close();
    }

    static void Welcome(string character)
    {
        var row = MasterData.instance.GetCharInfoData(character) ?? throw new ArgumentException("there is no such character");
        PopupGacha.Welcome(new() { charCode = character, tierNo = row.tier, level = 1 });
    }

    /// <param name="options">Its number, then perhaps the mode, and what is taken along.</param>
    IEnumerator<Wait> EnterStage(string file, string[] options)
    {
        yield return Wait.Run(World.State<StageTrial>().Enter(file, int.Parse(options[0]), options.ElementAtOrDefault(1) ?? "Normal", options[Math.Min(2, options.Length)..]));
        yield return Wait.Run(Until(static () => IsPlaying || World.Current.FindActive<TutorType2>() != null, "a stage"));
    }

    IEnumerator<Wait> PlayTurns(int count)
    {
        yield return Wait.Run(Until(static () => IsPlaying, "a stage"));
        for (var i = 0; i < count; i++)
            yield return Wait.Run(PointerBot.PlayTurn());
    }

    /// <summary>Does what friends ask of a new player, with a picture of each step.</summary>
    IEnumerator<Wait> FollowTour(string folder)
    {
        for (var last = ""; NewPlayer.IsLed && Failure == null;)
        {
            if (NewPlayer.IsAsked && last != GlobalDataManager.tutorialPlayKey)
            {
                last = GlobalDataManager.tutorialPlayKey;
                yield return Wait.RealSeconds(LookSeconds);
                World.FindActive<TourSpeaker>()!.Finish();
                yield return Wait.Run(Photograph($"{folder}/{MasterData.instance.GetTutorialPlayData(last)?.tutoindex:00}_{last}"));
            }
            yield return Wait.Run(NewPlayer.Follow());
        }
    }

    ServerTrial OnServer() =>
        World.State<ServerTrial>() is { OpenEvent: not null } trial ? trial : throw new InvalidOperationException("only the local server does that");

    /// <param name="times">How many, and the seconds between them.</param>
    IEnumerator<Wait> Photograph(string name, Vector2 times)
    {
        for (var i = 1; i <= times.X; i++)
        {
            yield return Wait.Run(Photograph($"{name}_{i:00}"));
            yield return Wait.Seconds(times.Y);
        }
    }

    /// <summary>Goes on beside the next steps.</summary>
    /// <param name="length">Its seconds, then perhaps how many pictures a second has; each is named by its place in a film of thirty.</param>
    IEnumerator<Wait> Film(string name, string[] length)
    {
        const int Most = 30;
        var start = World.Time.RealNow;
        var pause = 1 / LayoutValues.Number(length.ElementAtOrDefault(1) ?? "30");
        for (var next = 0d; next < LayoutValues.Number(length[0]); next += pause)
        {
            yield return Wait.Until(() => World.Time.RealNow - start >= next);
            yield return Wait.Run(Photograph($"{name}/{(int)Math.Round((World.Time.RealNow - start) * Most):00000}"));
        }
    }

    IEnumerator<Wait> Photograph(string name)
    {
        yield return Wait.EndOfFrame;
        TakePicture?.Invoke(name);
        yield return Wait.NextFrame;
    }

    /// <summary>"2,0 3,0": columns and rows of the board, from its lowest row on.</summary>
    static List<CellPos> Cells(string text)
    {
        var lowest = GameManager.instance!.stage.board.validBtm;
        return [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static cell => LayoutValues.Pair(cell.Replace(',', ' ')))
            .Select(pair => new CellPos((int)pair.X, lowest + (int)pair.Y))];
    }

    IEnumerator<Wait> Until(Func<bool> condition, string what)
    {
        var end = World.Time.RealNow + PatienceSeconds;
        while (!condition())
        {
            if (World.Time.RealNow > end)
            {
                Failure = $"'{what}' didn't come in {PatienceSeconds} seconds";
                yield break;
            }
            yield return Wait.NextFrame;
        }
    }

    IEnumerator<Wait> UntilShown(string name) => Until(() => World.FindActive(name) != null, name);

    static bool IsPlaying => GameManager.instance?.stage is { gameState: GameState.GS_PLAY };

    static bool IsStill(Vector2? control, ref Vector2? place)
    {
        var last = place;
        place = control;
        return place != null && place == last;
    }
}
