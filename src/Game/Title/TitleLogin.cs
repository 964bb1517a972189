using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Finds out who plays: the account of this device, or the one that the player chooses. Then it logs in.</summary>
public sealed class TitleLogin : Component
{
    const float PauseSeconds = 0.5f;

    /// <summary>Refusals that have nothing to do with the account: old content, an old program, maintenance, the server's own trouble.</summary>
    static readonly int[] passing = [20012, 20013, 20014, FailedRequest.ServerTrouble];

    /// <summary>What a guest login makes void.</summary>
    static readonly string[] otherAccounts =
        [UIManager.snsFacebookIDPrefsKey, UIManager.snsGoogleIDPrefsKey, UIManager.snsAppleSignInIdPrefsKey, UIManager.snsAppleSignInTokenPrefsKey];

    public SceneObject obj_LoginBtns;
    public SceneObject btn_ResetUserData;

    bool b_SocialLogIn;
    bool failed;

    PopupTitle Title => Object.GetAbove<PopupTitle>()!;

    /// <summary>The stored account can't be read. The player decides whether a new one takes its place.</summary>
    static bool IsDamaged => AccountValues.IsDamaged(UIManager.guestPrefsKey);

    static bool IsStored => AccountValues.Has(UIManager.guestPrefsKey);

    /// <summary>Goes on with the stored account. Without one, or when its login failed, the player decides.</summary>
    public void Choose()
    {
        var refused = World.State<Refusal>().Account;
        if (IsStored && !IsDamaged && !failed && !refused)
        {
            GoOnAsGuest();
            return;
        }
        obj_LoginBtns.Active = true;
        btn_ResetUserData.Active = IsStored && refused;
    }

    /// <summary>Lets the player decide anew who plays.</summary>
    public void ChooseAgain()
    {
        b_SocialLogIn = false;
        failed = true;
        UIManager.instance.loginType = LOGINTYPE.UNKNOWN;
        Title.setTitleState(PopupTitle.TitleState.LoginBtnShow);
    }

    public void HideButtons() => obj_LoginBtns.Active = btn_ResetUserData.Active = false;

    public void Clicked_GuestLogin() => Ask(IsDamaged ? "TITLE_ACCOUNT_LOST" : "POP_GUESTLOGIN_ING", GoOnAsGuest);

    public void Clicked_ResetUserData() => Ask("TITLE_RESET_DESC", () =>
    {
        PopupTitle.onResetUserData();
        World.State<Refusal>().Account = false;
        btn_ResetUserData.Active = false;
    });

    public void doLoginProcess()
    {
        if (b_SocialLogIn)
            return;
        b_SocialLogIn = true;
        StartRoutine(LogIn());
    }

    protected override void OnCreated() => NetworkManager.instance.onRequestError += NoteRefusal;

    protected override void OnDestroyed()
    {
        if (NetworkManager.peekInstance is { } network)
            network.onRequestError -= NoteRefusal;
    }

    /// <summary>A connection can come back by itself, a refused account can't: it isn't tried again without being asked for.</summary>
    void NoteRefusal(FailedRequest failed)
    {
        if (failed is { Request: ToS_guestlogin, Error.errCode: var code } && !passing.Contains(code))
            World.State<Refusal>().Account = true;
    }

    void GoOnAsGuest()
    {
        UIManager.instance.loginType = LOGINTYPE.GUEST;
        Title.setTitleState(PopupTitle.TitleState.AgreeTerm);
    }

    /// <summary>The back key declines the question.</summary>
    void Ask(string question, Action yes)
    {
        Message.Show(popup =>
        {
            Title.LockBackKey(false);
            popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, closeCallback: Lock, okCallback: _ =>
            {
                Lock();
                yes();
            });
            popup.SetSystemText(question);
        }, unanswered: Lock);

        void Lock()
        {
            if (this.Alive())
                Title.LockBackKey(true);
        }
    }

    IEnumerator<Wait> LogIn()
    {
        yield return Wait.NextFrame;
        yield return Wait.Seconds(PauseSeconds);
        Title.setTitleState(PopupTitle.TitleState.End);
        var request = new ToS_guestlogin
        {
            mid = AccountValues.Read(UIManager.guestPrefsKey),
            osType = PopupTitle.getOsCode,
            region = World.Services.Country ?? "",
            language = Localizer.instance.getCurrentLocale().ToString(),
            isSub = World.Services.Preferences.GetInt("pushEvent", 1) == 1,
        };
        NetworkManager.instance.sendPacket<ToC_guestlogin>(request, Welcome, onFailure: ChooseAgain);
    }

    void Welcome(ToC_guestlogin reply)
    {
        b_SocialLogIn = false;
        World.State<Refusal>().Account = false;
        GlobalDataManager.prologFlag = reply.prologFlag;
        var user = GlobalDataManager.UserData;
        (user.userID, user.accessToken, user.mid, user.gameId) = (reply.userId, reply.accessToken, reply.mid, reply.gameId);
        if (MasterData.instance.tutorialPlayData.TryGetValue(reply.tutorialFirst + 1, out var tutorial))
            GlobalDataManager.tutorialPlayKey = tutorial.exit_start;
        NetworkManager.instance.BeginSession(reply.hmacKey, reply.utcTimeStamp);

        AccountValues.Write(UIManager.guestPrefsKey, reply.mid);
        foreach (var account in otherAccounts)
            AccountValues.Delete(account);
        UIManager.instance.b_TitleLogin = true;
        Title.setTitleState(PopupTitle.TitleState.SelectCharacter);
    }

    /// <summary>Remembers for the run that the server refused the stored account.</summary>
    sealed class Refusal
    {
        public bool Account { get; set; }
    }
}
