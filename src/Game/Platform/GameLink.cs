namespace Zuno.Game;

/// <summary>An invitation to the game that the player can paste wherever friends are: a desktop has no list of programs to share with.</summary>
static class GameLink
{
    public static void Share()
    {
        Clipboard.copyTextToClipboard($"{MasterData.instance.getString("SHARE_TEXT")} {BuildSettings.Current.shareURL}".TrimEnd());
        Message.Tell("SHARE_COPIED");
    }
}
