using Zuno.Engine;
using Zuno.Game;

namespace Zuno.Bench.Days;

/// <summary>Takes all that waits in the lobby for nothing, as somebody who knows where it is, and counts the presses. Ads aren't watched.</summary>
sealed class GiftRound(HeadlessHost host)
{
    /// <summary>What a person takes to see what has come. Windows that go by themselves are gone by then.</summary>
    const float LookSeconds = 3;

    /// <summary>What shows in the lobby while a gift waits, and the button that leads to it.</summary>
    static readonly (string Gift, string Button, string Sign)[] calls =
    [
        ("present", "TXT_Reward", "BubbleBtn"),
        ("GIMO", "GimoEventBtn", "OBJ_Finger"),
        ("wheel", "SpinEventBtn", "OpenEffect"),
        ("boxes", "TodayZNBtn", "OBJ_Particle"),
        ("pass", "ZNPassEventBtn", "OBJ_EventBadge"),
        ("goods", "BTN_Shop", "Badge"),
    ];

    /// <summary>In each window the first of them that can be pressed: what is won comes before the way out.</summary>
    static readonly string[] waysOn = ["BTN_GiftBox", "BTN_Free", "BTN_Go", "BTN_OK", "BTN_Ok", "BTN_Close"];

    /// <summary>The presses for each gift. Those for a quest that was finished by the way aren't among them.</summary>
    public Dictionary<string, int> Presses { get; } = [];

    static bool IsBusy => PopupManager.instance.FrontGuard.Up || World.Current.FindActive<PopupSpinEvent>() is { disableAction: true };

    public void Run()
    {
        Follow("");
        foreach (var (gift, button, sign) in calls)
        {
            if (host.World.FindActive(button) is not { } call || call.FindBelow(found => found.Name == sign && found.ActiveInHierarchy) is not { } shown)
                continue;
            // A friend with a present waits for the word.
            host.Until(() => call.Alpha > 0, seconds: 60);
            Press(gift, call.Get<Button>() == null ? shown : call);
            Follow(gift);
        }
    }

    /// <summary>Presses on until the lobby is free.</summary>
    void Follow(string gift)
    {
        host.Advance(LookSeconds);
        while (PopupManager.instance.openPopups is [.., var window])
        {
            host.Until(static () => !IsBusy, seconds: 60);
            if (PopupManager.instance.openPopups is not [.., var top] || top != window)
                continue;
            if (window.Get<PopupZnPass>() != null)
                gift = "pass";
            var buttons = window.GetAllBelow<Button>().Where(button => button.IsEnabled && host.World.Drawing.Hit(button.Middle) == button).Select(static button => button.Object).ToList();
            var next = waysOn.Select(name => buttons.Find(button => button.Name == name)).FirstOrDefault(static button => button != null) ?? buttons[0];
            var isQuest = window.GetBelow<PassGauge>() is { Object.ActiveInHierarchy: true };
            Press(isQuest ? "" : gift, next);
            host.Advance(LookSeconds);
        }
    }

    void Press(string gift, SceneObject button)
    {
        host.Press(button);
        if (gift != "")
            Presses[gift] = Presses.GetValueOrDefault(gift) + 1;
    }
}
