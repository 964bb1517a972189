/*
 * Keeps a book of tasks in which stamps form lines and lines form pages. Count adds a deed to the
 * matching stamps of the chosen page, and Fill pays a stamp that reached its target and then
 * checks its line and page. StampState.Done holds the keys of full stamps, lines and pages alike,
 * and Seen holds those already shown to the player. stampscene shows a page through Show and Tell,
 * and this marks what is full on it as seen.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The stamp book: each stamp is something to do, a full line and a full page bring gifts of their own. Only the chosen page is filled.</summary>
static class Stamps
{
    const string Event = "EV_STAMP", Tap = "TAP_", Stamp = "STAMP", Line = "LINE", Page = "PAGE";
    /// <summary>
    /// Values of oldCompFlag, chosen in Tell.
    /// </summary>
    const int Open = 0, New = 1, Seen = 2;

    public static void Count(Player player, Deed deed, int count)
    {
        if (player.Running(Event) is not { } run)
            return;
        var book = player.Get<StampState>(run.Id);
        foreach (var stamp in player.StampsFor(run.Code, book.Page, deed))
        {
            book.Values[stamp.cs_key] = Counting.Add(deed, book.Values.GetValueOrDefault(stamp.cs_key), count, stamp.targetvalue);
            // A stamp that is already full gets here again with later deeds; Fill then returns at
            // once and pays nothing.
            if (book.Values[stamp.cs_key] >= stamp.targetvalue)
                player.Fill(book, run.Code, stamp);
        }
    }

    /// <summary>A tap on something that a stamp asks to look at.</summary>
    public static ToC_eventclick eventclick(Player player, ToS_eventclick request)
    {
        var run = player.MustRun(Event);
        Refusal.Unless(request.questCode.StartsWith(Tap, StringComparison.Ordinal), $"{request.questCode} is no tap");
        var deed = Counting.DeedOf(request.questCode) ?? throw new Refusal(Refusal.General, $"nobody counts {request.questCode}");
        // Has to come before the answer is built: that reads book.Values by key and needs the
        // entry that Count writes for the stamp.
        player.Did(deed);
        var book = player.Get<StampState>(run.Id);
        // Without a stamp for it, one tap is all that the client needs to tell.
        return player.StampsFor(run.Code, book.Page, deed).LastOrDefault() is { } shown
            ? new() { csKey = $"{shown.cs_key}", questCode = request.questCode, curValue = book.Values[shown.cs_key], maxValue = shown.targetvalue }
            : new() { questCode = request.questCode, curValue = 1, maxValue = 1 };
    }

    public static ToC_stampscene stampscene(Player player, ToS_stampscene request)
    {
        var run = player.MustRun(Event);
        var book = player.Get<StampState>(run.Id);
        var pages = player.Rows(run.Code, Page);
        // Page 0 asks for the chosen page. Another number shows that page without choosing it,
        // unless selectFlag is 1.
        var page = request.page == 0 ? book.Page : request.page;
        // Checked before the choice is stored, so book.Page can't be set to a page that the event
        // doesn't have.
        Refusal.Unless(pages.Exists(row => row.cs_page == page), $"there is no page {page}");
        if (request.selectFlag == 1)
            book.Page = page;
        return new()
        {
            rmnTime = run.End - player.Now,
            eventCode = run.Code,
            curPage = page,
            selPage = book.Page,
            pageCount = pages.Count,
            allClearFlag = pages.TrueForAll(row => book.Done.Contains(row.cs_key)) ? 1 : 0,
            pageInfos = pages.ConvertAll(row => book.Done.Contains(row.cs_key) ? 1 : 0),
            page = player.Show(book, run.Code, pages.Find(row => row.cs_page == page)!),
        };
    }

    extension(Player player)
    {
        public EventCollectStamp? StampsInLobby()
        {
            if (player.Running(Event) is not { } run)
                return null;
            var book = player.Get<StampState>(run.Id);
            var pages = player.Rows(run.Code, Page);
            // completeFlag is 1 while something full hasn't been shown yet. Comparing the two
            // counts is enough, because Tell puts a key into Seen just when Done has it.
            return new()
            {
                curPage = book.Page,
                completeCount = pages.Count(row => book.Done.Contains(row.cs_key)),
                maxCount = pages.Count,
                rmnTime = run.End - player.Now,
                stampFlag = pages.TrueForAll(row => book.Done.Contains(row.cs_key)) ? 1 : 0,
                completeFlag = book.Done.Count > book.Seen.Count ? 1 : 0,
            };
        }

        List<StampQuestData> Rows(string code, string kind) => player.Tables.stampQuestData.FindAll(row => row.eventcode == code && row.cs_type == kind);

        List<StampQuestData> StampsFor(string code, int page, Deed deed) =>
            player.Rows(code, Stamp).FindAll(row => row.cs_page == page && Counting.DeedOf(row.questcode) == deed);

        /// <summary>Pays what is full, and with it perhaps the line and the page.</summary>
        void Fill(StampState book, string code, StampQuestData row)
        {
            // Add returns false for a key that is already there. This prevents a second payment
            // and also ends the recursion, since a line or page finds itself again in the checks
            // below.
            if (!book.Done.Add(row.cs_key))
                return;
            player.News.StampDone = true;
            if (row.rewardtype != "")
                player.Give(row.rewardtype, row.rewardcode, row.rewardcount);
            // Done already holds this stamp, so Stamped includes it. If it is the last of its
            // line, the line is paid by the inner call, which may pay the page too; the page check
            // of the outer call then finds it done.
            var line = player.Rows(code, Line).Find(other => other.cs_page == row.cs_page && other.cs_line == row.cs_line);
            if (line != null && player.Stamped(book, code, line) >= line.targetvalue)
                player.Fill(book, code, line);
            // Every page with stamps needs a PAGE row, while a line may go without a LINE row.
            var page = player.Rows(code, Page).Find(other => other.cs_page == row.cs_page)!;
            if (player.Stamped(book, code, page) >= page.targetvalue)
                player.Fill(book, code, page);
        }

        /// <summary>The full stamps of a line or a page.</summary>
        int Stamped(StampState book, string code, StampQuestData row) => player.Rows(code, Stamp)
            .Count(stamp => stamp.cs_page == row.cs_page && (row.cs_type == Page || stamp.cs_line == row.cs_line) && book.Done.Contains(stamp.cs_key));

        // Lines and the page show how many of their stamps are full, whereas a stamp shows its own
        // counted value. Calling this changes the book, as Tell marks full entries as seen.
        EventPageData Show(StampState book, string code, StampQuestData page) => Tell(book, page, player.Stamped(book, code, page), new EventPageData
        {
            lines = [.. player.Rows(code, Line).Where(line => line.cs_page == page.cs_page).Select(line => Tell(book, line, player.Stamped(book, code, line), new EventLineData
            {
                quests = [.. player.Rows(code, Stamp).Where(stamp => stamp.cs_page == page.cs_page && stamp.cs_line == line.cs_line)
                    .Select(stamp => Tell(book, stamp, book.Values.GetValueOrDefault(stamp.cs_key), new EventStampData()))],
            }))],
        });
    }

    /// <summary>What became full is told as new once.</summary>
    static T Tell<T>(StampState book, StampQuestData row, int value, T record) where T : EventStampData
    {
        (record.csKey, record.csPage, record.csLine, record.csNum) = (row.cs_key, row.cs_page, row.cs_line, row.cs_num);
        (record.questCode, record.curValue) = (row.questcode, value);
        // Seen.Add both asks and records: the first time a full row is told it returns true and
        // gives New, and from then on Seen. A row that isn't full stays out of the set, so it can
        // still be told as new later.
        record.oldCompFlag = !book.Done.Contains(row.cs_key) ? Open : book.Seen.Add(row.cs_key) ? New : Seen;
        return record;
    }
}
