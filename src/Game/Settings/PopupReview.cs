using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Asks happy players for stars.</summary>
public sealed class PopupReview : Popup
{
    Action? closeCallBack;

    public void SetCallBack(Action closed) => closeCallBack = closed;

    public void Clicked_Ok()
    {
        Close();
        LobbyPrompts.EndReviews();
        if (ZNBuildHelper.HelpPage($"stars/?lang={Localizer.instance.getCurrentLocale()}") is { } page)
            World.Services.OpenAddress(page);
    }

    public void Clicked_NotNow() => Close();

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closeCallBack)?.Invoke();
}
