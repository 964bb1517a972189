using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Plays the game by a script, in a window or without one: for pictures of screens and for a real run on the build machine.
/// One step a line; see CONTRIBUTING.md.</summary>
public sealed class ScriptedPlayer : Component
{
    const float Patience = 60;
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
        var over = false;
        try
        {
            foreach (var line in lines)
            {
                if (Failure == null)
                    yield return Wait.Run(Play(line));
            }
            over = true;
        }
        finally
        {
            if (!over)
                Failure ??= "A step failed; the log tells why";
            Done = true;
            Ended?.Invoke();
        }
    }

    IEnumerator<Wait> Play(string line)
    {
        var words = line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || words[0][0] == '#')
            yield break;
        var step = Step(words[0], words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "");
        while (Failure == null)
        {
            try
            {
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
        switch (verb)
        {
            case "wait":
                yield return Wait.RealSeconds(LayoutValues.Number(what));
                break;
            case "until":
                yield return Wait.Run(Until(() => World.FindActive(what) != null, what));
                break;
            case "press":
                Vector2? place = null;
                var control = $"{what} {more}".Trim();
                yield return Wait.Run(Until(() => IsStill(ScriptedPointer.Find(control), ref place), control));
                if (place is { } at)
                    yield return Wait.Run(ScriptedPointer.Click(at));
                break;
            case "click":
                yield return Wait.Run(ScriptedPointer.Click(LayoutValues.Pair($"{what} {more}")));
                break;
            case "down":
                World.Input.Press(LayoutValues.Pair($"{what} {more}"));
                yield return Wait.NextFrame;
                break;
            case "move":
                yield return Wait.Run(ScriptedPointer.MoveTo(LayoutValues.Pair($"{what} {more}"), DragSeconds));
                break;
            case "hold":
                yield return Wait.Run(Until(() => ScriptedPointer.Find(what) != null, what));
                if (ScriptedPointer.Find(what) is { } held)
                    World.Input.Press(held);
                yield return Wait.RealSeconds(LayoutValues.Number(more));
                yield return Wait.Run(ScriptedPointer.Release());
                break;
            case "up":
                yield return Wait.Run(ScriptedPointer.Release());
                break;
            case "drag":
                var ends = $"{what} {more}".Split(' ', StringSplitOptions.RemoveEmptyEntries);
                World.Input.Press(LayoutValues.Pair($"{ends[0]} {ends[1]}"));
                yield return Wait.NextFrame;
                yield return Wait.Run(ScriptedPointer.MoveTo(LayoutValues.Pair($"{ends[2]} {ends[3]}"), DragSeconds));
                yield return Wait.Run(ScriptedPointer.Release());
                break;
            case "type":
                World.Input.Type($"{what} {more}".Trim());
                yield return Wait.NextFrame;
                break;
            case "back":
                World.Input.PressKey(Key.Escape);
                World.Input.ReleaseKey(Key.Escape);
                yield return Wait.NextFrame;
                break;
            case "language":
                Localizer.instance.setLocale(Enum.Parse<Localizer.Locale>(what));
                break;
            case "guest":
                yield return Wait.Run(GuestTrial.Enter());
                break;
            case "skip":
                yield return Wait.Run(GuestTrial.LeaveFirstStage());
                break;
            case "event":
                OnServer().OpenEvent!(what);
                break;
            case "rich":
                OnServer().MakeRich!();
                break;
            case "scene":
                SceneManager.instance.ChangeScene(what);
                yield return Wait.Run(Until(() => World.Scenes.Active == what && !SceneManager.instance.b_SceneLoading, what));
                break;
            case "lobby":
                yield return Wait.Run(LobbyTrial.Enter());
                break;
            case "open":
                yield return Wait.Run(World.State<LayoutTrial>().Open(what));
                yield return Wait.Run(Until(() => World.FindActive(what) != null, what));
                break;
            case "look":
                var screen = what[(what.LastIndexOf('/') + 1)..];
                yield return Wait.Run(Play(what.StartsWith("popup/", StringComparison.Ordinal) ? $"open {screen}" : $"show {what}"));
                yield return Wait.RealSeconds(LookSeconds);
                yield return Wait.Run(Photograph(screen));
                yield return Wait.Run(Play("close"));
                break;
            case "message":
                MessageTrial.Open(what);
                break;
            case "welcome":
                PopupGacha.Welcome(new() { charCode = what, tierNo = MasterData.instance.GetCharInfoData(what)?.tier ?? throw new ArgumentException("there is no such character"), level = 1 });
                break;
            case "rewards":
                RewardTrial.Open($"{what} {more}");
                break;
            case "offer":
                ShopTrial.Open(what);
                break;
            case "close":
                World.State<LayoutTrial>().Close();
                break;
            case "show":
                World.State<LayoutTrial>().Show(what);
                break;
            case "stage":
                var words = more.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                yield return Wait.Run(World.State<StageTrial>().Enter(what, int.Parse(words[0]), words.ElementAtOrDefault(1) ?? "Normal", words[Math.Min(2, words.Length)..]));
                yield return Wait.Run(Until(static () => IsPlaying || World.Current.FindActive<TutorType2>() != null, "a stage"));
                break;
            case "turns":
                yield return Wait.Run(UntilPlaying());
                for (var i = 0; i < int.Parse(what); i++)
                    yield return Wait.Run(PointerBot.PlayTurn());
                break;
            case "tour":
                for (var last = ""; NewPlayer.IsLed && Failure == null;)
                {
                    if (NewPlayer.IsAsked && last != GlobalDataManager.tutorialPlayKey)
                    {
                        last = GlobalDataManager.tutorialPlayKey;
                        yield return Wait.RealSeconds(LookSeconds);
                        yield return Wait.Run(Photograph($"{what}/{MasterData.instance.GetTutorialPlayData(last)?.tutoindex:00}_{last}"));
                    }
                    yield return Wait.Run(NewPlayer.Follow());
                }
                break;
            case "snake":
                yield return Wait.Run(SnakeTrial.Play(LayoutValues.Number(what)));
                break;
            case "trace":
                yield return Wait.Run(PointerBot.Trace(GameManager.instance!.stage, Cells($"{what} {more}"), release: false));
                break;
            case "picture":
                yield return Wait.Run(Photograph(what));
                break;
            case "pictures":
                var (count, pause) = LayoutValues.Pair(more) is var pair ? ((int)pair.X, pair.Y) : default;
                for (var i = 1; i <= count; i++)
                {
                    yield return Wait.Run(Photograph($"{what}_{i:00}"));
                    yield return Wait.Seconds(pause);
                }
                break;
            case "film":
                StartRoutine(Film(what, LayoutValues.Number(more)));
                break;
            default:
                throw new ArgumentException($"'{verb}' is no step");
        }
    }

    ServerTrial OnServer() =>
        World.State<ServerTrial>() is { OpenEvent: not null } trial ? trial : throw new InvalidOperationException("only the local server does that");

    /// <summary>Goes on beside the next steps: a picture for every second frame.</summary>
    IEnumerator<Wait> Film(string name, float seconds)
    {
        var end = World.Time.RealNow + seconds;
        for (var i = 0; World.Time.RealNow < end; i++)
        {
            yield return Wait.Run(Photograph($"{name}/{i:0000}"));
            yield return Wait.NextFrame;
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
        var end = World.Time.RealNow + Patience;
        while (!condition())
        {
            if (World.Time.RealNow > end)
            {
                Failure = $"'{what}' didn't come in {Patience} seconds";
                yield break;
            }
            yield return Wait.NextFrame;
        }
    }

    static bool IsPlaying => GameManager.instance?.stage is { gameState: GameState.GS_PLAY };

    IEnumerator<Wait> UntilPlaying() => Until(static () => IsPlaying, "a stage");

    /// <summary>Whether it stands where it stood when it was last looked at; popups move while they open.</summary>
    static bool IsStill(Vector2? control, ref Vector2? place)
    {
        var last = place;
        place = control;
        return place != null && place == last;
    }
}
