using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A banner with good news slides down over the lobby, stays a while and goes. The next one follows. A tap leads to what it tells of.</summary>
public sealed class PushBoard : Component
{
    const float ShownSeconds = 4;

    static readonly string[] shownRewards = ["IMG_RewardCoin", "IMG_RewardHeartfree", "IMG_RewardRuby"];

    public PositionTween tp;
    public SceneObject content, questIcon, _2Line, _3Line, receiveAvailable;
    public SpriteView nibbetMysteryBoxIcon;

    readonly List<PushData> pushList = [];
    Routine? showing;
    bool isRead, turnOffReserved;

    static bool IsGachaOpen => PopupManager.instance.FindOpenPopup<PopupGacha>() != null;

    /// <summary>Makes the board of the lobby, above its top bar.</summary>
    public static PushBoard Create()
    {
        var popups = PopupManager.instance;
        var board = World.Current.Layouts.Load("lobby/PushBoard")!.Instantiate(popups.Object);
        var shown = board.Get<PushBoard>()!;
        shown.setToFrontPanel(false);
        return shown;
    }

    /// <param name="toFront">Above everything that a popup may show, else only above the top bar.</param>
    public void setToFrontPanel(bool toFront)
    {
        var popups = PopupManager.instance;
        GOHelper.setLayerRecursive(Object, toFront ? RenderLayer.Front : RenderLayer.PopupLayer);
        GOHelper.setPanelDepth(Object, (toFront ? popups.frontPanel.Get<Panel>()!.Depth : popups.panelUITop?.GetPanelDepth() ?? 0) + 1);
    }

    /// <summary>Tells that the player has everybody of a set.</summary>
    public static void TellSet(string setId)
    {
        if (MasterData.instance.setEffectData.GetValueOrDefault(setId) is { } set)
            EpisodeManager.pushBoard?.addPush(PushData.CollectChar(MasterData.instance.getString(set.stringkey) ?? ""));
    }

    /// <summary>Queues a banner. What comes while the gacha is open is lost.</summary>
    internal void addPush(PushData data, bool autoOpen = true)
    {
        if (IsGachaOpen)
            return;
        pushList.Add(data);
        if (autoOpen)
            startOpen();
    }

    public void startOpen()
    {
        if (pushList.Count > 0 && showing is not { Running: true })
            StartRoutine(ref showing, ShowAll());
    }

    /// <summary>Puts the board away at once and forgets what waits.</summary>
    public void turnOff()
    {
        showing?.Stop();
        pushList.Clear();
        tp.Enabled = false;
        tp.Object.Position = tp.From;
        content.Active = false;
    }

    /// <summary>Puts the board away after the banner that shows.</summary>
    public void reserveTurnOff()
    {
        if (showing is { Running: true })
            isRead = turnOffReserved = true;
    }

    public void Clicked_Close() => isRead = true;

    public void onClick()
    {
        if (isRead || pushList.Count == 0 || pushList[0].IsThere())
            return;
        isRead = true;
        pushList[0].Go();
    }

    protected override void OnCreated() => PopupManager.instance.StackChanged += Follow;

    protected override void OnDestroyed() => PopupManager.instance.StackChanged -= Follow;

    /// <summary>Nothing slides over the gacha, nor over the start of a stage.</summary>
    void Follow()
    {
        if (IsGachaOpen)
            turnOff();
        else if (PopupManager.instance.FindOpenPopup<PopupGameStart>() != null)
            reserveTurnOff();
    }

    IEnumerator<Wait> ShowAll()
    {
        turnOffReserved = false;
        while (pushList.Count > 0 && !turnOffReserved)
        {
            setupUI(pushList[0]);
            content.Active = true;
            isRead = false;
            tp.Restart();
            yield return Wait.Until(() => !tp.Enabled);
            // It has its time while it can be read, not behind a window.
            for (var left = ShownSeconds; !isRead && left > 0; left -= PopupManager.instance.openPopups.Count == 0 ? World.Time.Step : 0)
                yield return Wait.NextFrame;
            tp.PlayReverse();
            yield return Wait.Until(() => !tp.Enabled);
            content.Active = false;
            pushList.RemoveAt(0);
        }
        pushList.Clear();
    }

    void setupUI(PushData data)
    {
        questIcon.Active = data.Icon == null;
        nibbetMysteryBoxIcon.Object.Active = data.Icon != null;
        if (data.Icon != null)
            nibbetMysteryBoxIcon.SpriteName = data.Icon;
        ShowReward(data.RewardType);
        var isLong = data.Description.Contains('\n');
        _2Line.Active = !isLong;
        _3Line.Active = isLong;
        var text = isLong ? _3Line : _2Line;
        text.Find("TXT_Episode")!.Get<ZNLabel>()!.SetLiteral(data.Title);
        text.Find("TXT_PushContent")!.Get<ZNLabel>()!.SetLiteral(data.Description);
    }

    void ShowReward(string? type)
    {
        var shown = type switch { null => null, "COIN" => shownRewards[0], "HEART_FREE" => shownRewards[1], _ => shownRewards[2] };
        foreach (var icon in receiveAvailable.Children)
            icon.Active = icon.Name == shown;
        if (shown != shownRewards[2])
            return;
        var picture = receiveAvailable.Find(shown)!.Get<SpriteView>()!;
        var isTicket = type == "TICKET_CG";
        (picture.SpriteName, picture.Size) = (isTicket ? "icon_TICKET_CG" : "icon_RUBY", new(isTicket ? 80 : 66));
    }
}
