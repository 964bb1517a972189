using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Asks once for the agreement to the terms of use and to the privacy notice.</summary>
public sealed class PopupTermsOfUse : Popup
{
    const float LookSeconds = 0.5f;

    public SceneObject agreeBtn0;
    public SceneObject agreeBtn1;

    bool agree0, agree1;
    bool doingEnd;
    Action? agreeEnd;

    /// <param name="agreed">Runs once both are agreed to.</param>
    public void init(Action agreed)
    {
        agreeEnd = agreed;
        agree0 = agree1 = doingEnd = false;
        refreshBtns();
    }

    public void onAgree0Btn() => Turn(ref agree0);

    public void onAgree1Btn() => Turn(ref agree1);

    /// <summary>The player sees both ticked before the popup goes.</summary>
    public void onAgreeAllBtn()
    {
        if (doingEnd)
            return;
        doingEnd = true;
        if (agree0 && agree1)
        {
            doEnd();
            return;
        }
        agree0 = agree1 = true;
        refreshBtns();
        Invoke(nameof(doEnd), LookSeconds);
    }

    public void doEnd()
    {
        agreeEnd?.Invoke();
        Close();
    }

    public void viewMore0() => View("01");

    public void viewMore1() => View("02");

    void Turn(ref bool agreement)
    {
        if (doingEnd)
            return;
        agreement = !agreement;
        refreshBtns();
    }

    void refreshBtns() => (agreeBtn0.Active, agreeBtn1.Active) = (agree0, agree1);

    void View(string paper)
    {
        if (ZNBuildHelper.HelpPage($"terms/?lang={Localizer.instance.getCurrentLocale()}&open={paper}") is { } page)
            World.Services.OpenAddress(page);
    }
}
