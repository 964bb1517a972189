using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Follows a map of popups: opens each with real presses from its place, looks at it, closes it, and goes on from there.
/// <code>
/// Episode                               a scene, or "Lost" for a play that was lost
///     PopupSetting: BTN_Menu BTN_Setting    what opens over it: its name, and what is pressed for it
///         PopupCoupon: BTN_Support BTN_Coupon
/// </code>
/// "Slot1/BTN_Potion" is a button in another object, "EV_WAVE" what the button of an event does, "new:EV_WAVE" its invitation.
/// What the game opens by itself, and what the player lacks, are words of <see cref="words"/>.</summary>
sealed class PopupWalk(PlayedGame game)
{
    const int Indent = 4;
    const float Patience = 8;

    static readonly string[] closeButtons = ["BTN_Close", "BTN_Back", "BTN_Cancel", "BTN_Ok", "BTN_OK", "BTN_Take", "BTN_NotNow", "BTN_Start"];

    /// <summary>What leads through messages and the welcome of a friend.</summary>
    static readonly string[] waysOn = ["BTN_OK", "BTN_Skip", "BTN_OkSpecial", "BTN_GiftBox", "BTN_ExpOk"];

    static readonly Dictionary<string, Action> words = new()
    {
        ["cleared"] = static () => PopupGameStart.sendStagePopup(3),
        ["party"] = static () => ShopTrial.Open("party"),
        ["ticket"] = static () => ShopTrial.Open("ticket"),
        ["shop"] = static () => PopupGoods.Open(GoodsTableType.HEART),
        ["hearts"] = static () => ShopTrial.Open("hearts"),
        ["reward"] = static () => RewardTrial.Open("COIN booked"),
        ["gift"] = static () => RewardTrial.Open("COIN gift"),
        ["quest"] = static () => RewardTrial.Open("COIN quest"),
        ["review"] = static () => Popups.Open<PopupReview>(),
        ["login"] = static () => Popups.Open<PopupLeadLogin>(),
        ["guest"] = static () => Popups.Open<PopupGetCharacter>().Init(new() { gimo = new() { charCode = "C_QJ02_004" } }, static () => { }),
        ["stamps"] = static () => Popups.Open<PopupStampReward>().Init([.. MasterData.instance.GetStampQuestList("STAMP_01").Values.Take(2)], static () => { }),
        ["boxes"] = static () => Popups.Open<PopupZnBoxComplete>(),
        ["rounds"] = static () => Popups.Open<PopupCheerUpComplete>().Init(PanelCheerUpMain.instance.CheerSceneData),
        ["photo"] = static () => World.Current.FindActive<PanelWave2Event>()!.Clicked_Photo(),
        ["friends"] = PopupWexaInvite.Ask,
        ["poor"] = static () => (User.userFreeCoin, User.userFreeRuby, User.userHeart) = (0, 0, 0),
        ["without"] = static () =>
        {
            ItemStock.Tell(PlayState.Now.list_Item.ConvertAll(static item => new ItemInfo { itemCode = item.itemCode }));
            World.Current.FindActive<BottomUI>()?.refreshItemBtn();
        },
    };

    int visits;

    public List<string> Problems { get; } = [];

    HeadlessHost Host => game.Host;

    static PopupManager Popups => PopupManager.instance;

    static UserData User => GlobalDataManager.UserData;

    static SceneObject? Top => Popups.openPopups is [.., var top] ? top : null;

    static (int, int, int) Locks => (Popups.guardCount, Popups.frontGuardCount, Popups.disableEscapeKey);

    public void Follow(string map)
    {
        var lines = map.Split('\n').AsSpan();
        for (var i = 0; i < lines.Length;)
        {
            var scene = lines[i++];
            var inside = Inside(lines[i..], 0);
            Enter(scene);
            Look(scene, Host.World.Scenes.Root!);
            Visit(inside, scene, () => Enter(scene));
            i += inside.Length;
        }
    }

    /// <summary>The lines that follow and stand deeper.</summary>
    static Span<string> Inside(Span<string> lines, int indent)
    {
        var count = 0;
        while (count < lines.Length && lines[count].AsSpan().IndexOfAnyExcept(' ') > indent)
            count++;
        return lines[..count];
    }

    /// <summary>Goes to a scene, where nothing else is open.</summary>
    public void Enter(string scene)
    {
        // The cheer-up scene explains nothing.
        CheerUpState.Now.m_cheerUpTutoGroup = "CU_END";
        if (scene == "Episode")
            game.EnterLobby();
        else if (scene == "Ingame")
            _ = new ServedStage(game, ServedStage.Easy, PlayMode.Normal, "IT_MINIHAM");
        else if (scene == "Lost")
            new ServedStage(game, ServedStage.Short, PlayMode.Normal).Lose();
        else
            game.GoTo(scene);
        Host.Advance(2);
        Popups.closeAllPopup();
        Host.Advance(0.5f);
    }

    /// <summary>Opens one popup after the other over the same place.</summary>
    /// <param name="comeBack">Leads there again after a problem.</param>
    void Visit(Span<string> lines, string place, Action comeBack)
    {
        OpenShop(place, comeBack);
        for (var i = 0; i < lines.Length;)
        {
            var inside = Inside(lines[(i + 1)..], lines[i].AsSpan().IndexOfAnyExcept(' '));
            var (popup, presses) = lines[i].Trim().Split(": ") is [var name, var ways] ? (name, ways.Split(' ')) : throw new FormatException(lines[i]);
            var way = $"{place} > {popup}";
            var (below, locks) = (Top?.Name, Locks);
            try
            {
                Open();
                Look(way, Top!);
                Visit(inside, way, () =>
                {
                    comeBack();
                    Open();
                });
                Close();
                Until(() => IsBack(below, locks) && StaysSo(), () => $"{below ?? "the scene"} isn't free: {Top?.Name} is open, locks {Locks} in place of {locks}");
            }
            catch (Exception error) when (error is TimeoutException or InvalidOperationException)
            {
                Problems.Add($"{way}: {error.Message}");
                comeBack();
            }
            i += 1 + inside.Length;

            void Open()
            {
                foreach (var press in presses)
                    Press(press);
                Until(() => Top?.Name == popup, () => $"doesn't open; {Top?.Name ?? "nothing"} is there");
                Host.Advance(0.5f);
            }
        }
    }

    /// <summary>The top bar leads to the shop from wherever it shows.</summary>
    void OpenShop(string place, Action comeBack)
    {
        if (Popups.panelUITop?.Object.GetAllBelow<Button>().Where(Host.Reaches).ToList() is not { Count: > 0 } ways || Top?.Name == nameof(PopupGoods))
            return;
        var below = Top;
        Host.Press(ways[visits % ways.Count].Object);
        Until(() => Top?.Name == nameof(PopupGoods), () => $"{place}: the top bar doesn't lead to the shop");
        Close();
        Until(() => !Host.Shows(nameof(PopupGoods)), () => $"{place}: the shop doesn't close");
        // Some popups go at the next press, wherever it is.
        if (Top != below)
            comeBack();
    }

    void Look(string place, SceneObject shown) =>
        Problems.AddRange(shown.GetAllBelow<Label>().Where(static label => label.Object.ActiveInHierarchy).SelectMany(LayoutTests.ProblemsOf).Select(problem => $"{place}: {problem}"));

    /// <summary>By its button or by the back key, in turns. Some have only one of the two.</summary>
    void Close()
    {
        Until(static () => !Popups.FrontGuard.Up, () => $"{Top?.Name} keeps the player away");
        var top = Top!;
        var button = closeButtons.Select(name => top.FindBelow(found => found.Name == name && found.ActiveInHierarchy)).FirstOrDefault(static found => found != null);
        if (button == null || visits++ % 2 == 0)
            Host.PressKey(Key.Escape);
        Host.Step(10);
        if (Top == top && button != null)
            Host.Press(button);
    }

    /// <summary>The place below can be used as before. What has just happened may be told or shown first.</summary>
    bool IsBack(string? below, (int, int, int) locks)
    {
        if (Top?.Name != below && Top?.Name is nameof(PopupSystem) or nameof(PopupGacha) && waysOn.Select(Find).FirstOrDefault(static found => found != null) is { } on)
            Host.Press(on);
        return Top?.Name == below && Locks == locks && Host.Pressable().Any();
    }

    bool StaysSo()
    {
        var top = Top;
        Host.Step(3);
        return Top == top;
    }

    /// <summary>Does what a word of a map says.</summary>
    public void Press(string word)
    {
        if (words.TryGetValue(word, out var act))
            act();
        else if (word.StartsWith("EV_"))
            GameEvents.Current.Find(word)!.Enter!(new());
        else if (word.StartsWith("new:"))
            GameEvents.Current.Find(word["new:".Length..])!.Invite!(static _ => { });
        else
        {
            SceneObject? control = null;
            Until(() => (control = Find(word)) != null, () => $"there is no {word}");
            Host.Press(control!);
        }
    }

    /// <summary>A control that can be pressed now. One outside of the window of its list is brought there first.</summary>
    SceneObject? Find(string path)
    {
        foreach (var area in (Top ?? Host.World.Scenes.Root!).GetAllBelow<HitArea>())
        {
            if (!area.Object.ActiveInHierarchy || !Host.World.Input.IsFor(area, area.Middle) || area is Button { IsEnabled: false } || !LiesOn(area.Object, path.Split('/')))
                continue;
            if (Host.Reaches(area))
                return area.Object;
            if (area.Object.GetAbove<ScrollView>() is { Moving: false } list)
                list.ScrollTo(list.Offset + System.Numerics.Vector2.Transform(list.Panel.ClipCenter, list.Object.ToWorld) - area.Middle);
        }
        return null;
    }

    /// <summary>Whether it has these names, or lies in what has them, from the outside to the inside.</summary>
    public static bool LiesOn(SceneObject? control, ReadOnlySpan<string> names)
    {
        for (; control != null && names.Length > 0; control = control.Parent)
        {
            if (control.Name == names[^1])
                names = names[..^1];
        }
        return names.Length == 0;
    }

    void Until(Func<bool> condition, Func<string> otherwise)
    {
        for (var frames = 0; !condition(); frames++)
        {
            if (frames > Patience * 60)
                throw new TimeoutException(otherwise());
            Host.Step();
        }
    }
}
