using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Churros to find in all stages, with a league.</summary>
static class ChurrosEvent
{
    const float BadgeAngle = 45;

    public static readonly LobbyRecord<FindingChurrosEvent> Record = new(static reply => Newest(reply.findingChurrosEvent));

    public static readonly GameEvent Row = new("EV_CHURROS", Record)
    {
        IsNew = static () => Record.Now is { newParticipation: true },
        Invite = static answered => PopupManager.instance.Open<PopupChurrosStart>().Init(Record.Now!, answered),
        Enter = EventGreeting.Ask<ToC_fcscene>(static () => new ToS_fcscene(), static (reply, visit) => Open(Newest(reply.findingChurrosEvent)!, visit.Closed)),
        Greet = Greet,
        Sign = new("ChurrosEventBtn")
        {
            Text = static () => "FC_EVENT_NM_COM",
            EndText = "FC_ICN_EVENT_END",
            Afterwards = static () => Record.Now!.rankRewardPeriod,
            Icon = static () => (SkinOf(Record.Now!.eventCode), "icon_churros_deco"),
        },
    };

    /// <summary>The lobby's reply has brought some. No later one tells of them again.</summary>
    public static bool HasGifts => Record.Now is { rewards: [_, ..] };

    /// <summary>Marks the stages in which churros can be found.</summary>
    public static StartBadge.Look? Badge => Record.Now is { eventCode: var code }
        ? new("FC_EVENT_NM_COM", SkinOf(code), "churros_badge_bg", "icon_churros_s", code, "FC_TEXTCOLOR", Angle: BadgeAngle) : null;

    public static Prize Found(int churros) => new("FC_EVENT_NM_COM", churros, "icon_churros_s", SkinOf(Record.Now?.eventCode ?? ""));

    /// <summary>The prize of the league is told once, and may still wait to be seen.</summary>
    static FindingChurrosEvent? Newest(FindingChurrosEvent? told) =>
        Record.Now is { getRankReward: false, rankReward: not null } last && last.eventCode == told?.eventCode ? last : told;

    static BundlePath SkinOf(string eventCode) => EventAtlas.Of(eventCode, "FC_ATLAS", "churros", "main");

    static void Greet(GameEvent row, EventVisit visit)
    {
        var churros = Record.Now!;
        if (churros.newParticipation)
            EventGreeting.InviteOrReturn(row, visit);
        else if (churros is { rmnTime: <= 0, getRankReward: false, rank: >= 1 })
            Show();
        else if (churros.gettingChurros > 0)
            ShowChurrosGetAnimation(churros, visit, Show);
        else
            visit.Closed?.Invoke(false);

        // With the record that the lobby brought: only that one knows what is new.
        void Show()
        {
            visit.Opened?.Invoke();
            Open(churros, visit.Closed);
        }
    }

    /// <summary>The churros found since the last visit fly to the event's button. It opens when they were worth something.</summary>
    static void ShowChurrosGetAnimation(FindingChurrosEvent churros, EventVisit visit, Action show) =>
        EventFlight.Start(new(SkinOf(churros.eventCode), "icon_churros_l", churros.gettingChurros, "ChurrosEventBtn"), () =>
        {
            if (churros.rewards is { Count: > 0 } || churros.rank < churros.oldRank)
                show();
            else
                visit.Closed?.Invoke(false);
        });

    static void Open(FindingChurrosEvent churros, Action<bool>? closed)
    {
        Record.Now = churros;
        PopupManager.instance.Open<PopupChurrosEvent>().Init(churros, closed);
    }
}
