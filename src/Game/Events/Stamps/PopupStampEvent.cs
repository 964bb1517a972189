using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>DRAMP's stamp book. New stamps are printed before the player's eyes, and after a full page the next unfinished one begins.</summary>
public sealed class PopupStampEvent : Popup
{
    const float SlideWidth = 420, SlideSeconds = 0.6f;
    const float BeforeStampsSeconds = 0.2f, AfterStampsSeconds = 0.7f, BeforeStartSeconds = 0.2f;

    static readonly Vector2 pageSize = new(520, 700);

    public StampPageReward pageReward;
    public StampQuestBox questBox;
    public Panel pages;
    public StampPageItem mainPage, movePage;
    public ZNLabel txt_Page, txt_Timer;
    public SceneObject btn_Prev, btn_PrevOff, btn_Next, btn_NextOff, obj_GuidePrev, obj_GuideNext;

    Dictionary<int, StampQuestData> dic_StampQuest = [];
    ToC_stampscene book = new();
    StampQuestItem? selectedStamp;
    bool isBusy, isOver;

    /// <summary>The page that shows, from 1.</summary>
    int Page => book.curPage;

    public static void Ask() => Send<ToC_stampscene>(new ToS_stampscene(), static reply => PopupManager.instance.Open<PopupStampEvent>().Init(reply));

    public void Init(ToC_stampscene reply)
    {
        dic_StampQuest = MasterData.instance.GetStampQuestList(reply.eventCode);
        isBusy = isOver = false;
        EndSlide();
        txt_Timer.CountDown(reply.rmnTime, over: () =>
        {
            isOver = true;
            EventEnd.Leave(this, seen: Wait.Until(() => !isBusy && PopupManager.instance.FindOpenPopup<PopupStampReward>() == null));
        });
        Take(reply);
        ShowPage();
        StartRoutine(Run(Stamp()));
    }

    public void Clicked_Prev() => TurnTo(Page - 1);

    public void Clicked_Next() => TurnTo(Page + 1);

    /// <summary>Another page is filled from now on.</summary>
    public void Start(StampPageItem page)
    {
        if (page.Data is not { } wanted || wanted.csPage == book.selPage || isBusy)
            return;
        Message.Ask(() => this.Ask<ToC_stampscene>(new ToS_stampscene { page = wanted.csPage, selectFlag = 1 }, reply =>
        {
            StampsEvent.ForgetTaps();
            Take(reply);
            ShowPage();
        }), "EVENT_ST_BTN_START_CONFIRM", book.selPage, wanted.csPage);
    }

    /// <summary>Whether a quest brings something. No screen asks yet.</summary>
    public bool CheckGetReward(int csKey) => dic_StampQuest.GetValueOrDefault(csKey) is { rewardtype: not "" };

    public void Select(StampQuestItem stamp)
    {
        SoundManager.instance.PlaySound("event_bingo_check");
        if (selectedStamp.Alive())
            selectedStamp.Choose(false);
        selectedStamp = stamp;
        stamp.Choose(true);
        questBox.Show(stamp.Data!, dic_StampQuest.GetValueOrDefault(stamp.Data!.csKey));
    }

    void Take(ToC_stampscene reply)
    {
        book = reply;
        if (StampsEvent.Record.Now is { } record)
        {
            record.completeFlag = 0;
            record.stampFlag = reply.allClearFlag;
            EpisodeManager.Find<StampsButton>()?.showStempBtn(record);
        }
        txt_Page.SetLiteral($"{Page} / {book.pageCount}");
        btn_Prev.Active = Page > 1;
        btn_Next.Active = Page < book.pageCount;
        btn_PrevOff.Active = !btn_Prev.Active;
        btn_NextOff.Active = !btn_Next.Active;
    }

    void ShowPage()
    {
        mainPage.SetInfo(book.page, isSelected: Page == book.selPage, dic_StampQuest);
        ShowAround();
    }

    void ShowAround()
    {
        selectedStamp = null;
        obj_GuidePrev.Active = obj_GuideNext.Active = false;
        pageReward.Show(book.page, RowOf(book.page));
        Advise();
    }

    /// <summary>A page is called full when the player has seen its last stamp.</summary>
    void Advise()
    {
        if (book.page is { oldCompFlag: StampMark.Seen })
            questBox.Say(book.allClearFlag == 1 ? "EVENT_ST_DONE_ALL_DESC" : "EVENT_ST_DONE_PAGE_DESC");
        else if (Page == book.selPage)
            questBox.Say("EVENT_ST_OPEN_DESC");
        else
            questBox.AskToStart(Page);
    }

    StampQuestData? RowOf(EventStampData? entry) => entry == null ? null : dic_StampQuest.GetValueOrDefault(entry.csKey);

    void TurnTo(int page)
    {
        if (isBusy || page < 1 || page > book.pageCount)
            return;
        isBusy = true;
        var direction = page > Page ? 1 : -1;
        this.Ask<ToC_stampscene>(new ToS_stampscene { page = page }, reply =>
        {
            Take(reply);
            StartRoutine(Run(TurnAndStamp(direction)));
        }, onFailure: () => isBusy = false);
    }

    IEnumerator<Wait> TurnAndStamp(int direction)
    {
        yield return Wait.Run(Slide(book.page, direction, isSelected: Page == book.selPage));
        ShowAround();
        yield return Wait.Run(Stamp());
    }

    /// <summary>Keeps touches away while something moves.</summary>
    IEnumerator<Wait> Run(IEnumerator<Wait> steps)
    {
        isBusy = true;
        using (HoldFrontGuard())
            yield return Wait.Run(steps);
        isBusy = false;
    }

    /// <summary>The new page pushes the old one out.</summary>
    IEnumerator<Wait> Slide(EventPageData? page, int direction, bool isSelected)
    {
        pages.ClipSize = pageSize;
        movePage.SetInfo(mainPage.Data, mainPage.IsSelected, dic_StampQuest);
        mainPage.SetInfo(page, isSelected, dic_StampQuest);
        movePage.Object.Active = true;
        (movePage.Object.Position, movePage.Object.Alpha) = (new(0, 0), 1);
        (mainPage.Object.Position, mainPage.Object.Alpha) = (new(SlideWidth * direction, 0), 0);
        mainPage.Object.MoveTo(new(0, 0), SlideSeconds);
        mainPage.Object.FadeTo(1, SlideSeconds);
        movePage.Object.MoveTo(new(-SlideWidth * direction, 0), SlideSeconds);
        movePage.Object.FadeTo(0, SlideSeconds);
        yield return Wait.Seconds(SlideSeconds);
        EndSlide();
    }

    /// <summary>The page lies still. Nothing cuts off the prints that come down on it.</summary>
    void EndSlide()
    {
        movePage.Object.Active = false;
        (mainPage.Object.Position, mainPage.Object.Alpha) = (new(0, 0), 1);
        pages.ClipSize = Vector2.Zero;
    }

    /// <summary>Prints what became full since the last visit: each line's stamps, then the line, at last the page.</summary>
    IEnumerator<Wait> Stamp()
    {
        if (book.page is not { } page)
            yield break;
        var stamped = New(page).ToList();
        if (stamped.Count == 0)
            yield break;
        var newStamps = stamped.Count(static entry => entry is not (EventLineData or EventPageData));
        pageReward.Show(page, RowOf(page), missing: newStamps);
        yield return Wait.Seconds(BeforeStampsSeconds);
        foreach (var line in mainPage.Lines)
        {
            line.Object.SetSiblingIndex(int.MaxValue);
            foreach (var stamp in line.list_Stamps)
            {
                if (stamp.Data is { oldCompFlag: StampMark.New })
                    yield return Wait.Run(stamp.Stamp());
            }
            if (line.Data.oldCompFlag == StampMark.New)
                yield return Wait.Run(line.Stamp());
        }
        if (page.oldCompFlag == StampMark.New)
            mainPage.Stamp();
        Advise();
        yield return Wait.Run(pageReward.Fill(page.curValue - newStamps, page.curValue));
        pageReward.Show(page, RowOf(page));
        yield return Wait.Seconds(AfterStampsSeconds);
        var rows = stamped.Select(RowOf).OfType<StampQuestData>().ToList();
        PopupManager.instance.Open<PopupStampReward>().Init(rows, () =>
        {
            if (this.Alive() && !isOver && page.oldCompFlag == StampMark.Seen && Next() is { } next)
                StartRoutine(Run(GoOn(next)));
        });
    }

    static IEnumerable<EventStampData> New(EventPageData page) =>
        (page.lines ?? []).SelectMany(static line => (line.quests ?? []).Append(line)).Append(page).Where(static entry => entry.oldCompFlag == StampMark.New);

    /// <summary>The first unfinished page after this one, else the nearest before it.</summary>
    int? Next()
    {
        var full = book.pageInfos ?? [];
        var after = full.FindIndex(Math.Min(Page, full.Count), static info => info == 0);
        var found = after >= 0 ? after : full.FindLastIndex(static info => info == 0);
        return found < 0 ? null : found + 1;
    }

    /// <summary>Slides on over full pages, and begins the unfinished one.</summary>
    IEnumerator<Wait> GoOn(int target)
    {
        var direction = target > Page ? 1 : -1;
        for (var page = Page + direction; page != target; page += direction)
            yield return Wait.Run(Slide(new() { csPage = page, oldCompFlag = StampMark.Seen }, direction, isSelected: true));
        yield return Wait.Over(answered => this.Ask<ToC_stampscene>(new ToS_stampscene { page = target, selectFlag = 1 }, reply =>
        {
            Take(reply);
            answered();
        }, onFailure: answered));
        if (Page != target)
        {
            ShowPage();
            yield break;
        }
        StampsEvent.ForgetTaps();
        yield return Wait.Run(Slide(book.page, direction, isSelected: false));
        yield return Wait.Seconds(BeforeStartSeconds);
        ShowPage();
        yield return Wait.Run(Stamp());
    }
}
