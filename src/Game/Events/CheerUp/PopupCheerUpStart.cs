namespace Zuno.Game;

/// <summary>KAVU asks the player to cheer.</summary>
public sealed class PopupCheerUpStart : Invitation
{
    public static void Ask() => GameEvents.Current.Enter(CheerUpEvent.Row.Key);

    public void Init(long rmnTime, Action<bool> answered) => Show(rmnTime, answered);
}
