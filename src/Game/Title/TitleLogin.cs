using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Finds out who plays: the account of this device, or the one that the player chooses. Then it logs in.</summary>
public sealed class TitleLogin : Component
{
    const float PauseSeconds = 0.5f, AboveLogin = -346, BelowLogin = -512;

    /// <summary>Refusals that have nothing to do with the account: old content, an old program, maintenance, the server's own trouble.</summary>
    static readonly int[] passing = [20012, 20013, 20014, FailedRequest.ServerTrouble];

    public SceneObject obj_LoginBtns;
    public SceneObject obj_Others;
    public SceneObject btn_TryAgain;
    public SceneObject btn_ResetUserData;
    public ZNLabel txt_ResetUserData;

    bool b_SocialLogIn;
    bool failed;
    /// <summary>The player has chosen the account with a button.</summary>
    bool b_SnsForcedLogin;
    /// <summary>That of the game which the player goes on with, though this device doesn't know it any more.</summary>
    string foundKey = "";

    PopupTitle Title => Object.GetAbove<PopupTitle>()!;

    /// <summary>Another account takes the guest's place on this device. That may only happen while no game is lost with the guest: there is none,
    /// it can't be read, or it hasn't a character yet.</summary>
    static bool CanLeaveGuest => !AccountValues.Has(UIManager.guestPrefsKey) || IsGuestDamaged
        || GlobalDataManager.UserData.userID > 0 && GlobalDataManager.prologFlag == 0;

    /// <summary>The stored guest can't be read. The player decides whether a new one takes its place.</summary>
    static bool IsGuestDamaged => AccountValues.IsDamaged(UIManager.guestPrefsKey);

    /// <summary>Whom this device remembers, if that can be read.</summary>
    static LOGINTYPE Remembered =>
        SocialKind.All.FirstOrDefault(static kind => AccountValues.Read(kind.IdKey) != "")?.Login
        ?? (AccountValues.Read(UIManager.guestPrefsKey) != "" ? LOGINTYPE.GUEST : LOGINTYPE.UNKNOWN);

    /// <summary>Goes on with the stored account. Without one, or when its login failed, the player decides.</summary>
    public void Choose()
    {
        var refused = World.State<Refusal>().Account;
        var remembered = Remembered;
        b_SnsForcedLogin = remembered == LOGINTYPE.UNKNOWN || failed || refused;
        if (!b_SnsForcedLogin)
        {
            GoOn(remembered);
            return;
        }
        // Nobody is led from a linked game into a new one.
        var isLinked = SocialKind.Of(remembered) != null;
        btn_TryAgain.Active = isLinked;
        obj_LoginBtns.Active = !isLinked;
        obj_Others.Active = CanLeaveGuest;
        btn_ResetUserData.Active = isLinked || remembered == LOGINTYPE.GUEST && refused;
        txt_ResetUserData.SetKey(isLinked ? "TITLE_LEAVE" : "TITLE_RESET");
        btn_ResetUserData.Position = new(0, !isLinked && obj_Others.Active ? AboveLogin : BelowLogin);
    }

    /// <summary>Lets the player decide anew who plays.</summary>
    public void ChooseAgain()
    {
        b_SocialLogIn = false;
        failed = true;
        foundKey = "";
        UIManager.instance.loginType = LOGINTYPE.UNKNOWN;
        Title.setTitleState(PopupTitle.TitleState.LoginBtnShow);
    }

    public void HideButtons() => obj_LoginBtns.Active = btn_TryAgain.Active = btn_ResetUserData.Active = false;

    public void Clicked_TryAgain() => GoOn(Remembered);

    public void Clicked_GuestLogin()
    {
        if (AccountValues.Read(UIManager.guestPrefsKey) == "" && World.State<HomeServer>().LastPlayer() is { } last)
            AskToGoOn(last.Key, last.GameId, last.Stage);
        else
            AskToPlayAsGuest();
    }

    public void Clicked_WexaLogin() => Ask(LOGINTYPE.WEXA);

    public void Clicked_FacebookLogin() => Ask(LOGINTYPE.FACEBOOK);

    public void Clicked_GoogleLogin() => Ask(LOGINTYPE.GPGS);

    public void Clicked_AppleSignIn() => Ask(LOGINTYPE.APPLE_SIGNIN);

    /// <summary>Only a guest's game is lost with that.</summary>
    public void Clicked_ResetUserData() => Ask(SocialKind.Of(Remembered) == null ? "TITLE_RESET_DESC" : "TITLE_RESET_LINKED", () =>
    {
        AccountValues.onResetUserData();
        World.State<Refusal>().Account = false;
        Choose();
    });

    public void doLoginProcess()
    {
        if (b_SocialLogIn)
            return;
        b_SocialLogIn = true;
        StartRoutine(LogIn());
    }

    protected override void OnCreated() => NetworkManager.instance.onRequestError += NoteRefusal;

    protected override void OnDestroyed() => NetworkManager.peekInstance?.onRequestError -= NoteRefusal;

    /// <summary>A connection can come back by itself, a refused account can't: it isn't tried again without being asked for.</summary>
    void NoteRefusal(FailedRequest failed)
    {
        if (failed is { Request: ToS_guestlogin or ToS_login, Error.errCode: var code } && !passing.Contains(code))
            World.State<Refusal>().Account = true;
    }

    void GoOn(LOGINTYPE login)
    {
        UIManager.instance.loginType = login;
        Title.setTitleState(PopupTitle.TitleState.AgreeTerm);
    }

    void Ask(LOGINTYPE login) => Ask(SocialKind.Of(login)!.Question, () => GoOn(login));

    void AskToPlayAsGuest() => Ask(IsGuestDamaged ? "TITLE_ACCOUNT_LOST" : "POP_GUESTLOGIN_ING", () => GoOn(LOGINTYPE.GUEST));

    /// <summary>The back key declines the question.</summary>
    void Ask(string question, Action yes) => Message.Show(popup =>
    {
        Title.LockBackKey(false);
        popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE, closeCallback: LockAgain, okCallback: _ =>
        {
            LockAgain();
            yes();
        });
        popup.SetSystemText(question);
    }, unanswered: LockAgain);

    /// <summary>Only the button begins a new game; the back key leaves everything open.</summary>
    void AskToGoOn(string key, string gameId, int stage) => Message.Show(popup =>
    {
        var startsOver = false;
        Title.LockBackKey(false);
        popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL, closeButtonCallback: () => startsOver = true, closeCallback: () =>
        {
            LockAgain();
            if (startsOver)
                AskToPlayAsGuest();
        }, okCallback: _ =>
        {
            LockAgain();
            foundKey = key;
            GoOn(LOGINTYPE.GUEST);
        });
        popup.SetSystemText("TITLE_GO_ON", gameId, stage);
        popup.obj_System.NameButtons("PLAY_CONTINUE", "TITLE_RESET");
    }, unanswered: LockAgain);

    void LockAgain()
    {
        if (this.Alive())
            Title.LockBackKey(true);
    }

    IEnumerator<Wait> LogIn()
    {
        yield return Wait.NextFrame;
        yield return Wait.Seconds(PauseSeconds);
        Title.setTitleState(PopupTitle.TitleState.End);
        if (SocialKind.Of(UIManager.instance.loginType) is { } kind)
            SignIn(kind);
        else
            GameLogin.RequestGuestLogin(foundKey != "" ? foundKey : AccountValues.Read(UIManager.guestPrefsKey), Welcome, failed: ChooseAgain);
    }

    /// <summary>The service knows the player by the token of the last time, or asks. The back key declines that too.</summary>
    void SignIn(SocialKind kind)
    {
        Title.LockBackKey(false);
        kind.Service.SignIn(AccountValues.Read(kind.TokenKey), account =>
        {
            Title.LockBackKey(true);
            GameLogin.RequestSNSLogin(kind, account, device: null, b_SnsForcedLogin, () => SocialCircle.Load(kind, account, Welcome), failed: ChooseAgain);
        }, cancelled: Decline, failed: () =>
        {
            Message.Tell("ERROR_SOCIAL_LOGIN_FAIL");
            Decline();
        });
    }

    void Decline()
    {
        if (!this.Alive())
            return;
        Title.LockBackKey(true);
        ChooseAgain();
    }

    void Welcome()
    {
        if (!this.Alive())
            return;
        b_SocialLogIn = false;
        World.State<Refusal>().Account = false;
        UIManager.instance.b_TitleLogin = true;
        Title.setTitleState(PopupTitle.TitleState.SelectCharacter);
    }

    /// <summary>Remembers for the run that the server refused the stored account.</summary>
    sealed class Refusal
    {
        public bool Account { get; set; }
    }
}
