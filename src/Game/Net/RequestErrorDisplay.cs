using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tells the player about a failed request, and what a tap on OK does.</summary>
static class RequestErrorDisplay
{
    const string UnknownError = "ERROR_UNKNOWN";
    const string NetworkError = "ERROR_NETWORK";

    /// <summary>A request that a broken line stopped so often leads back to the title.</summary>
    const int Attempts = 4;

    /// <summary>What is special about an error code of the server. The others show their own text with the code, and OK only closes it.</summary>
    static readonly Dictionary<int, Row> rows = new()
    {
        [20001] = new() { Ok = LogInAgain },
        [20002] = new() { Ok = LogInAgain },
        [20003] = new() { Ok = LogInAgain },
        [20004] = new() { Ok = LogInAgain },
        [20005] = new() { Ok = LogInAgain },
        [20012] = new() { Key = "ERROR_NEED_RESOURCE_UPDATE", Ok = LoadContentAgain },
        [20013] = new() { Key = "ERROR_NEED_APP_UPDATE", Ok = static error => LastMessage.OpenAndQuit(error.errMsgEx) },
        [20014] = new() { Instead = static error => LastMessage.ShowMaintenance(error.errMsgEx) },
        [20015] = new() { Instead = static _ => ForgetAccount() },
        [21006] = new() { ShowsCode = false },
        [21014] = new() { First = static _ => UIManager.instance.heartCountInGiftBox = 0 },
        [22102] = new() { ShowsCode = false, Ok = static _ => GoTo("Episode") },
        [24021] = new() { ShowsCode = false },
        // The goods are there, and that is what the player hears.
        [25009] = new() { Instead = static _ => { } },
        [26001] = new() { Key = "MG_ALERT_END", ShowsCode = false, Ok = static _ => GoTo("Episode") },
        [26004] = new() { ShowsCode = false, Ok = static _ => LeaveEvent() },
        [26102] = new() { Instead = static _ => Purse.OfferMore("RUBY") },
        [26502] = new() { ShowsCode = false },
        [30000] = new() { ShowsCode = false },
        [30001] = new() { ShowsCode = false, IsPlainText = true },
    };

    public static void Show(FailedRequest failed)
    {
        // Nobody is taken out of a stage for that, such as after the machine's sleep.
        if (failed is { IsSignOfLife: true } and ({ IsPassing: true } or { Reason: NetworkManager.ErrorReason.timeout }))
            return;
        var mayPass = failed.Attempt < Attempts && (failed.IsPassing || failed.Reason == NetworkManager.ErrorReason.timeout);
        if (!mayPass && (UnreportedPlay.Settles(failed) || Purchaser.instance.Settles(failed)))
            return;
        switch (failed.Reason)
        {
            case NetworkManager.ErrorReason.timeout:
                OfferRetry(failed, -2);
                break;
            case NetworkManager.ErrorReason.wwwError when failed.Attempt < Attempts:
                OfferRetry(failed, -4);
                break;
            case NetworkManager.ErrorReason.serverError when failed is { IsPassing: true, Request: ToS_UBase, Attempt: < Attempts }:
                OfferRetry(failed, FailedRequest.ServerTrouble, failed.Error!.errMsg);
                break;
            case NetworkManager.ErrorReason.packetParsingError:
                Show(TextOf(NetworkError, -3), BackToTitle);
                break;
            case NetworkManager.ErrorReason.wwwError:
                Show(TextOf(NetworkError, -4), BackToTitle);
                break;
            case NetworkManager.ErrorReason.serverError when failed.Error is { } error:
                Show(error, failed.Request);
                break;
            case NetworkManager.ErrorReason.serverError:
                Show(TextOf(UnknownError, -6));
                break;
            default:
                Show(TextOf(UnknownError, -5));
                break;
        }
    }

    static void Show(ToC_Error error, ToS_Base request)
    {
        var row = rows.GetValueOrDefault(error.errCode) ?? new();
        row.First?.Invoke(error);
        if (error.errCode == FailedRequest.ServerTrouble && request is ToS_zunoendpoint)
            NetworkManager.instance.sendErrorLogForEndPoint();
        if (row.Instead != null)
        {
            row.Instead(error);
            return;
        }
        var text = row.IsPlainText ? error.errMsg : TextOf(row.Key ?? error.errMsg, error.errCode, row.ShowsCode);
        Show(text, row.Ok == null ? null : () => row.Ok(error));
    }

    /// <summary>One answer counts for all requests that the line stopped meanwhile.</summary>
    static void OfferRetry(FailedRequest failed, int code, string key = NetworkError)
    {
        failed.Offered = true;
        var stopped = World.Current.State<StoppedRequests>();
        stopped.Add(failed);
        if (stopped.Count > 1)
            return;
        Message.Show(popup =>
        {
            popup.Init(okCallback: _ => stopped.Take().ForEach(static request => request.Retry()));
            popup.IgnoreSetSystemText(TextOf(key, code));
        }, unanswered: () => stopped.Take().ForEach(static request => request.GiveUp()), outlivesScene: true, isAwaited: true);
    }

    /// <summary>Whoever sent the request may leave the scene at once; the player reads why in the next one.</summary>
    static void Show(string text, Action? ok = null) => Message.Show(popup =>
    {
        popup.Init(okCallback: _ => ok?.Invoke());
        popup.IgnoreSetSystemText(text);
    }, outlivesScene: true);

    /// <summary>The text with the code behind it; the code alone when that text is missing. Before the texts are loaded the built-in one stands in.</summary>
    static string TextOf(string key, int code, bool showsCode = true)
    {
        var data = MasterData.instance;
        if (key == UnknownError || !data.isLoaded)
            return StringHelper.GetStringUnknownMsg(code);
        var text = data.getString(key) ?? "";
        return showsCode || text == "" ? $"{text}({code})" : text;
    }

    static void BackToTitle()
    {
        GlobalDataManager.ClearUserData();
        GoTo("Title");
    }

    static void LogInAgain(ToC_Error error) => BackToTitle();

    static void LoadContentAgain(ToC_Error error)
    {
        MasterData.instance.isLoaded = false;
        BackToTitle();
    }

    static void ForgetAccount()
    {
        AccountValues.onResetUserData();
        BackToTitle();
    }

    /// <summary>The event of the stage is over: back to its scene while that still shows prizes, or to the lobby.</summary>
    static void LeaveEvent()
    {
        // Under the loading screen it is that scene itself that can't open any more.
        if (StageMode.Now is { ShowsPrizesAfterEnd: true, Scene: var home } && PopupManager.instance.loading == null)
        {
            GoTo(home);
            return;
        }
        PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.NONE;
        GoTo("Episode");
    }

    static void GoTo(string scene) => SceneManager.instance.ChangeScene(scene);

    sealed class StoppedRequests : List<FailedRequest>
    {
        public List<FailedRequest> Take()
        {
            var taken = GetRange(0, Count);
            Clear();
            return taken;
        }
    }

    sealed record Row
    {
        /// <summary>The text, where it isn't the one that the server names.</summary>
        public string? Key { get; init; }

        public bool ShowsCode { get; init; } = true;

        /// <summary>The server sent the text itself.</summary>
        public bool IsPlainText { get; init; }

        public Action<ToC_Error>? First { get; init; }

        public Action<ToC_Error>? Ok { get; init; }

        /// <summary>Takes the place of the message.</summary>
        public Action<ToC_Error>? Instead { get; init; }
    }
}
