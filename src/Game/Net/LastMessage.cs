using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Messages after which the game ends.</summary>
static class LastMessage
{
    /// <param name="noticeUrl">The page that tells more; the player may open it.</param>
    public static void ShowMaintenance(string noticeUrl)
    {
        var language = Localizer.instance.getCurrentLocale().ToString().ToLowerInvariant();
        Message.Show(popup => popup.Init(SYSTEMPOPUP_TYPE.SERVER_MAINTAINANCE,
            closeCallback: () => OpenAndQuit($"{noticeUrl}?lang={language}"),
            okCallback: static _ => World.Current.RequestQuit()), replaces: true);
    }

    public static void OpenAndQuit(string address)
    {
        if (Http.WebAddress(address) is { } page)
            World.Current.Services.OpenAddress(page);
        World.Current.RequestQuit();
    }
}
