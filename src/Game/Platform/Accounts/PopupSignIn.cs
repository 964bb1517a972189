using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Asks for the name of an account. <see cref="HouseService"/> shows it in place of an outside service's own window.</summary>
public sealed class PopupSignIn : Popup
{
    public ZNLabel txt_Service;
    public SpriteView img_Badge;
    public InputField input_Name;
    public Button btn_Agree;

    Action<string>? signedIn;
    Action? cancelled;

    string Name => input_Name.Text.Trim();

    public void Init(SocialKind kind, Action<string> signedIn, Action cancelled)
    {
        (this.signedIn, this.cancelled) = (signedIn, cancelled);
        txt_Service.SetLiteral(kind.Name);
        img_Badge.SpriteName = "account_" + kind.Name.ToLowerInvariant();
        input_Name.Clear();
        Changed_Name();
    }

    public void Changed_Name() => btn_Agree.IsEnabled = Name != "";

    public void Clicked_Agree()
    {
        if (Name == "")
            return;
        cancelled = null;
        Close(() => OnceOnly.Take(ref signedIn)?.Invoke(Name));
    }

    public void Clicked_Cancel() => Close();

    /// <summary>Closed in any other way it is a no.</summary>
    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref cancelled)?.Invoke();
}
