namespace Zuno.Game;

/// <summary>KAVU asks the player to cheer.</summary>
public sealed class PopupCheerUpStart : Invitation
{
    bool joins;

    public static void Ask() => CheerUpEvent.Invite(new());

    /// <param name="closeCallBack">Runs when it has closed: with true when the player wants to go there.</param>
    public void Init(long rmnTime, Action<bool> closeCallBack)
    {
        joins = false;
        HoldBackKey();
        Show(rmnTime, () => closeCallBack(joins));
    }

    public void Clicked_Start()
    {
        joins = true;
        Close();
    }
}
