using Zuno.Engine;
using Zuno.Puzzle;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Presses whatever can be pressed, at good and at bad moments, on a line where a tenth of all requests goes wrong.
/// From time to time the line gets better, and the player wants to play a stage: that must be possible from everywhere.</summary>
sealed class RestlessPlayer
{
    const float RestSeconds = 150, WaySeconds = 400;
    const int AnswerFrames = 24;

    /// <summary>What leads on, most wanted first.</summary>
    static readonly string[] way =
    [
        "BTN_Speech", "BTN_Bg", "BTN_StoryCut", "BTN_AgreeAll", "BTN_OK", "BTN_Ok", "Btn_Next", "BTN_Start", "BTN_StageStart", "BTN_CommingSoon", "BTN_Next", "BTN_Guest",
        "BTN_No", "BTN_Take", "BTN_FIZZO", "BTN_BreakOk", "BTN_ExpOk", "BTN_OkSpecial", "BTN_GiftBox", "BTN_GoIdle", "BTN_Continue", "BTN_Left", "BTN_Cancel", "BTN_Close", "BTN_Back", "touch", "Tap",
    ];

    /// <summary>Events that have no screen of their own, beside those of the game's list. The pass and the brand challenge always run.</summary>
    static readonly string[] smallEvents = ["EV_STAGE_CLEAR", "EV_SPECIALGACHA", "EV_LUCKYGACHA", "EV_SALE_COIN", "EV_SALE_RUBY"], alwaysOn = ["EV_ZNPASS", "EV_ZNCHALLENGE"];

    /// <summary>Names and coupons.</summary>
    static readonly string[] texts = ["Ann", "Bob", "HELLOZUNO", "SEABREEZE"];

    static readonly (string Type, string Code)[] mails =
        [("TICKET", "TICKET_NC"), ("TICKET", "TICKET_SC"), ("TICKET", "TICKET_DECO"), ("TICKET", "TICKET_RG"), ("CHAR", "C_QJ02_004"), ("HEART", "HEART"), ("ITEM", "IT_MINIHAM")];

    readonly Journey journey;
    readonly int seed;
    readonly WalkLog log;
    readonly Random random;
    readonly Curiosity curiosity;
    readonly RestlessHand hand;
    readonly Queue<string> done = [];
    double seconds;

    public RestlessPlayer(Journey journey, int seed, WalkLog log)
    {
        (this.journey, this.seed, this.log) = (journey, seed, log);
        (random, curiosity, hand) = (new(seed), new(new(seed)), new(journey, new(seed), Step));
    }

    HeadlessHost Host => journey.Host;

    World World => Host.World;

    /// <summary>The last things that happened, for a test that fails.</summary>
    public string Story => string.Join("\n", done);

    /// <summary>Every third player begins with nothing, the others have all that the game offers.</summary>
    bool IsRich => seed % 3 != 0;

    public void Play(float minutes)
    {
        Begin();
        while (seconds < minutes * 60)
        {
            if (random.Next(3) == 0)
                ComeBack();
            BreakLine();
            for (var i = random.Next(50, 250); i > 0; i--)
                DoSomething();
            MendLine();
            Tell("The line is good");
            ComeToRest();
            GoOn();
            if (random.Next(3) == 0)
                EndStage();
            if (journey.Mistakes.TryPeek(out var mistake))
                throw mistake;
            Assert.True(journey.Warnings.Count == 0, string.Join("\n", journey.Warnings));
        }
    }

    void BreakLine()
    {
        journey.Server.Faults.Reset(random.Next());
        foreach (var fault in (ReadOnlySpan<Fault>)[Fault.Lost, Fault.ReplyLost, Fault.Unreadable, Fault.Refused, Fault.Trouble, Fault.Late])
            journey.Server.Faults.Set(fault, 0.02);
    }

    /// <summary>What the server had confirmed is still there after a new start.</summary>
    void ComeBack()
    {
        var (before, wasInTitle) = (GlobalDataManager.UserData, SceneManager.instance.GetRunningSceneName() == "Title");
        StartAgain("is back after the machine was switched off");
        if (wasInTitle)
            return;
        for (var end = seconds + RestSeconds; PopupManager.instance.loading != null || SceneManager.instance.GetRunningSceneName() == "Title" || journey.OwesGoods; Step(10))
        {
            if (seconds > end)
                throw new TimeoutException(journey.OwesGoods ? "What was paid for doesn't arrive" : "The game doesn't come back");
            Read();
        }
        var now = GlobalDataManager.UserData;
        Assert.Equal(before.userID, now.userID);
        // Elsewhere than in the lobby not everything has been told yet.
        if (SceneManager.instance.GetRunningSceneName() == "Episode")
            Assert.True(Belongings(before).Zip(Belongings(now)).All(static one => one.First <= one.Second), $"[{string.Join(", ", Belongings(before))}] became [{string.Join(", ", Belongings(now))}]");
        if (!IsRich)
            return;
        var skipping = World.Routines.Start(GuestTrial.SkipFirstHour());
        while (skipping.Running)
            Step(1);
        SceneManager.instance.ChangeScene("Episode");
        Step(2);
    }

    static int[] Belongings(UserData user) =>
        [user.userCoin, user.userRuby, user.userAmethyst, user.userGachaTicket, user.userCoinGachaTicket, user.userStarPoint, user.userDeco, user.userMaxStage];

    /// <summary>Other events at each start, all at once at times.</summary>
    void Begin()
    {
        log.Follow(World);
        journey.Server.EveryoneIsRich = IsRich;
        var share = random.Next(1, 4);
        foreach (var name in GameEvents.Current.All.Select(static row => row.Key).Except(alwaysOn).Concat(smallEvents))
        {
            if (random.Next(3) < share)
                journey.Server.OpenEvent(name);
        }
    }

    void MendLine()
    {
        journey.Server.Faults.Reset();
        World.Background.Delay = 0;
    }

    void DoSomething()
    {
        // Some answers come late, a few of them after everybody has given up.
        World.Background.Delay = random.Next(40) switch { 0 => 100, < 4 => random.NextSingle() * 8, _ => 0 };
        switch (random.Next(20))
        {
            case < 4 when GameManager.instance is { stage.gameState: GameState.GS_PLAY } stage:
                Tell("draws a piece");
                stage.StartRoutine(PointerBot.PlayTurn());
                break;
            case < 7 when IsFreeInLobby:
                Visit();
                break;
            case < 14 when curiosity.Choose(Host.Pressable()) is { } control:
                TryOut(control);
                break;
            case 14:
                PressBack();
                break;
            case 15:
                Tell("drags");
                hand.Drag(random.Next(2) == 0 ? curiosity.Choose(Host.Pressable()) : null);
                break;
            case 16 when World.Input.Focus != null:
                Tell("types");
                World.Input.Type(texts[random.Next(texts.Length)]);
                break;
            case 16 when random.Next(10) == 0:
                Tell("is away");
                Host.Pause(random.Next(3) == 0 ? TimeSpan.FromDays(random.Next(1, 9)) : TimeSpan.FromMinutes(random.Next(90)));
                break;
            case 16 when random.Next(5) == 0 && GlobalDataManager.UserData.userID > 0:
                Tell("gets mail");
                var (type, code) = mails[random.Next(mails.Length)];
                journey.Server.Mail(GlobalDataManager.UserData.userID, type, code, 1);
                break;
            case 17 when random.Next(20) == 0:
                StartAgain("has lost power and starts again");
                break;
            default:
                Step(random.Next(240));
                break;
        }
        Step(random.Next(10));
    }

    /// <summary>Goes where the buttons of the lobby lead.</summary>
    void Visit()
    {
        // Invitations come by themselves, while their event runs.
        var popups = IsRich ? LayoutTrial.Asking.Where(static name => !name.EndsWith("Start")) : [];
        string[] places = [.. GameEvents.Current.All.Where(static row => row.IsRunning && row.Enter != null).Select(static row => row.Key), "Room", "Character", .. popups];
        // Each player has a favourite, where time is enough to see everything.
        var place = places[(random.Next(2) == 0 ? seed : random.Next(places.Length)) % places.Length];
        Tell($"visits {place}");
        if (GameEvents.Current.Find(place) != null)
            GameEvents.Current.Enter(place);
        else if (World.Scenes.Knows(place))
            SceneManager.instance.ChangeScene(place);
        else
            World.Routines.Start(World.State<LayoutTrial>().Open(place));
    }

    /// <summary>What is under way ends within a time, once the player has read the messages about it. Then nothing keeps the player away any more.</summary>
    void ComeToRest()
    {
        for (var end = seconds + RestSeconds; !AtRest(); Step(10))
        {
            if (seconds > end)
                throw new TimeoutException("The game doesn't come to rest");
            Read();
        }
    }

    void Read()
    {
        if (Host.Pressable().FirstOrDefault(static area => area.Object.Name is "BTN_OK" or "BTN_StoryCut" or "BTN_Speech" or "Tap") is { } read)
            hand.Press(read);
    }

    /// <summary>Plays on as anybody would, until a piece is drawn.</summary>
    void GoOn()
    {
        var end = seconds + WaySeconds;
        while (!DrawsPiece())
        {
            if (seconds > end)
                throw new TimeoutException("No way leads into a stage");
            if (GlobalDataManager.UserData.userHeart == 0 && AtRest() && Host.Shows("BTN_Start"))
                Host.Pause(TimeSpan.FromHours(1));
            // Who doesn't get on tries everything else.
            var known = seconds < end - WaySeconds * 0.8 || random.Next(3) > 0;
            if ((known ? Host.Pressable().Where(LeadsOn).MinBy(static area => Array.IndexOf(way, area.Object.Name)) : curiosity.Choose(Host.Pressable())) is { } control)
            {
                Tell($"goes on with {control.Object.Name}");
                hand.Press(control);
            }
            else if (GameManager.instance is not { stage.gameState: GameState.GS_BURST })
            {
                PressBack();
            }
            Step(30);
        }
    }

    void EndStage()
    {
        var stage = GameManager.instance?.stage;
        var end = seconds + WaySeconds;
        while (stage != null && GameManager.instance?.stage == stage && !StageBot.IsOver(stage) && seconds < end)
            GoOn();
    }

    bool DrawsPiece()
    {
        if (GameManager.instance is not { stage: { gameState: GameState.GS_PLAY } stage } manager || PopupManager.instance.openPopups.Count > 0)
            return false;
        var turns = stage.statistics.UsedTurnCount;
        Tell("draws a piece");
        var drawing = manager.StartRoutine(PointerBot.PlayTurn());
        do
            Step(6);
        while (drawing is { Running: true });
        // Endless turns aren't counted. The first stage of all is only a lesson; the way leads on behind it.
        return stage.statistics.UsedTurnCount > turns || stage.statistics.RemainTurnCount >= IngameDefines.INFINITE_TURN && !Host.Shows(nameof(PrologueUI));
    }

    bool AtRest()
    {
        var popups = PopupManager.instance;
        var locks = SceneManager.instance.GetRunningSceneName() == "Title" ? 1 : 0;
        return popups.loading == null && popups.frontGuardCount == 0 && (popups.guardCount == 0 || popups.openPopups.Count > 0) && popups.disableEscapeKey <= locks
            && (GameManager.instance is { stage.gameState: GameState.GS_PLAY } || Host.Pressable().Any());
    }

    /// <summary>Snakes run on and on; they lead to no stage.</summary>
    bool LeadsOn(HitArea area) => way.Contains(area.Object.Name)
        && !(area.Object.Name is "BTN_Start" or "BTN_Continue" && (SceneManager.instance.GetRunningSceneName() == "Snake" || Host.Shows(nameof(PopupMiniGameSnakeEvent))));

    /// <summary>Nothing but the lobby shows.</summary>
    bool IsFreeInLobby => SceneManager.instance.GetRunningSceneName() == "Episode" && PopupManager.instance.openPopups.Count == 0 && UIManager.instance.isEndLoungePacket && AtRest();

    void TryOut(HitArea control)
    {
        Tell($"presses {control.Object.Name}");
        var (name, look) = (WalkLog.NameOf(control), WalkLog.LookOf(World));
        if (random.Next(4) == 0)
        {
            Assert.Equal([], hand.TapInARow(control));
            return;
        }
        hand.Press(control);
        // Some don't wait for the answer.
        if (random.Next(3) == 0)
        {
            Step(random.Next(AnswerFrames));
            if (random.Next(2) == 0)
                PressBack();
            return;
        }
        Step(AnswerFrames);
        if (control is Button)
            log.Pressed(name, answered: look != WalkLog.LookOf(World));
    }

    void PressBack()
    {
        Tell("presses the back key");
        hand.PressBack();
    }

    void Step(int frames)
    {
        Host.Step(frames);
        seconds += frames / 60.0;
        if (World.Quitting)
            StartAgain("has ended the game and starts it again");
    }

    void StartAgain(string story)
    {
        Tell(story);
        journey.Restart();
        Begin();
    }

    void Tell(string what)
    {
        done.Enqueue($"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss\\.ff} {SceneManager.instance.GetRunningSceneName()}: {what}");
        if (done.Count > 60)
            done.Dequeue();
    }
}
