using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets the player choose between the game of an account and that of this device. The one that is further is chosen at first.</summary>
public sealed class PopupUserAccount : Popup
{
    public SceneObject obj_BeforeNormal, obj_BeforeSelected, obj_BeforeEffect;
    public SceneObject obj_CurrentNormal, obj_CurrentSelected, obj_CurrentEffect;
    public ZNLabel txt_BeforeEpisode, txt_BeforeStage, txt_CurrentEpisode, txt_CurrentStage;

    Action<bool>? okCallback;
    int beforeStage;
    bool b_SelectBefore;

    static int CurrentStage => GlobalDataManager.UserData.userMaxStage + 1;

    /// <summary>A game that has an account of its own can be found again there.</summary>
    bool EndsOther => !b_SelectBefore || UIManager.instance.loginType == LOGINTYPE.GUEST;

    /// <param name="beforeEp">How far the account's own game is, from 1.</param>
    /// <param name="chosen">Gets true for the account's own game. Closing the popup leaves everything as it is.</param>
    public void Init(int beforeEp, int beforeSt, Action<bool> chosen)
    {
        (okCallback, beforeStage) = (chosen, beforeSt);
        txt_BeforeEpisode.Format("COM_EPISODENUM", beforeEp);
        txt_BeforeStage.Format("COM_STAGENUM", beforeSt);
        txt_CurrentEpisode.Format("COM_EPISODENUM", GlobalDataManager.UserData.userMaxEpisode + 1);
        txt_CurrentStage.Format("COM_STAGENUM", CurrentStage);
        Choose(before: beforeSt >= CurrentStage);
    }

    public void Clicked_Before() => Choose(before: true);

    public void Clicked_Current() => Choose(before: false);

    public void Clicked_OK()
    {
        if (!EndsOther)
            Agree();
        else if (b_SelectBefore)
            AskToEnd("ACCOUNT_CURRENT", CurrentStage);
        else
            AskToEnd("ACCOUNT_BEFORE", beforeStage);
    }

    void AskToEnd(string game, int stage) => Message.Ask(Agree, "ACCOUNT_END", MasterData.instance.getString(game), stage);

    void Agree() => Close(() => okCallback?.Invoke(b_SelectBefore));

    void Choose(bool before)
    {
        b_SelectBefore = before;
        obj_BeforeSelected.Active = obj_BeforeEffect.Active = before;
        obj_CurrentSelected.Active = obj_CurrentEffect.Active = !before;
        obj_BeforeNormal.Active = !before;
        obj_CurrentNormal.Active = before;
    }
}
