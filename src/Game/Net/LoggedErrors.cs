using Zuno.Engine;

namespace Zuno.Game;

/// <summary>An error in the engine's log means that the game can't go on: it is reported, and the player is told that the game closes.</summary>
public sealed class LoggedErrors
{
    const string Other = "Failed to load data.\nZUNO is now closing.\nPlease try again.";

    static readonly BuiltinTexts.Five closing = new(
        "데이터 로드에 실패했어요.\n게임 종료 후 다시 접속해 주세요.", Other,
        "データの読み込みに失敗しました。\nゲームを終了してから\n再アクセスしてください。", "資料載入失敗\n請關閉遊戲之後，重新啟動遊戲", Other);

    bool handling;

    /// <summary>The message is on show; what goes wrong behind it changes nothing any more.</summary>
    bool telling;

    public void HandleLog(LogLevel level, string message, string stack)
    {
        // An error on the way to the message must not come back here.
        if (handling || telling || level is not (LogLevel.Error or LogLevel.Exception))
            return;
        handling = true;
        try
        {
            var text = $"logType : {level}\n{message}\n{stack}";
            NetworkManager.instance.sendErrorLog("client error", text);
            Log.Info(text);
            if (PopupManager.instance.debugPanel is { } panel)
            {
                panel.setDebugText(text);
                if (ZNBuildHelper.buildType is "DEV_ALPHA" or "DEV_BETA")
                    panel.showDebugPanel(true);
            }
            telling = true;
            Message.Show(popup =>
            {
                popup.Init(okCallback: static _ =>
                {
                    GlobalDataManager.ClearUserData();
                    World.Current.RequestQuit();
                });
                popup.IgnoreSetSystemText(closing.Now);
            }, unanswered: () => telling = false, replaces: true, outlivesScene: true);
        }
        finally
        {
            handling = false;
        }
    }
}
