namespace Zuno.Game;

/// <summary>Tells guests what an account is good for.</summary>
public sealed class PopupLeadLogin : Popup
{
    Action? closeAction;

    public void setCloseAction(Action closed) => closeAction = closed;

    public void onOkay() => Close();

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closeAction)?.Invoke();
}
