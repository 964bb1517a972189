using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Leads through the start of the game: logo, language, addresses, content, terms, login. Every fatal error leads back here.</summary>
public sealed class PopupTitle : Component
{
    const string LanguageChosen = "langSelect";
    const string TermsAgreed = "isTermShow";
    const float ContentShownSeconds = 1.5f;
    const string Platform = "e";

    public SceneObject logoPanel;
    public SceneObject obj_splash;
    public SceneObject img_Tap;
    public SpriteView img_SubTitle;
    public ZNLabel version;
    public TitleBg m_titleBg;
    public ContentLoading loading;
    public TitleLogin login;

    InputGuard.Hold? backKey;

    public enum TitleState
    {
        DVLogo,
        DevScreen,
        GatewayServer,
        DataLoading,
        SelectLanguage,
        SelectCharacter,
        Intro,
        Animation,
        LoginBtnShow,
        AgreeTerm,
        LoginProcess,
        TapScreen,
        End,
    }

    public TitleState titleState { get; private set; } = TitleState.Animation;

    /// <summary>Begins with the gateway.</summary>
    public bool skipLogo { get; set; }

    /// <summary>What requests call this system: 1 and 2 are phones.</summary>
    public static int getOsCode => 3;

    static Preferences Preferences => World.Current.Services.Preferences;

    public void setTitleState(TitleState state)
    {
        if (!Enum.IsDefined(state))
            return;
        if (titleState == TitleState.DVLogo)
            SoundManager.instance.PlayBGM("bgm_home");
        // An entry may go on to the next state at once.
        titleState = state;
        switch (state)
        {
            case TitleState.DVLogo:
                Show(logoPanel);
                Invoke(nameof(onLogoEnd), 0);
                break;
            case TitleState.SelectLanguage:
                Show(obj_splash);
                PopupManager.instance.Open<PopupSettingLang>().Init(LanguageSelectComplete, LanguageSelectComplete, isTitle: true);
                break;
            case TitleState.GatewayServer:
                Show(obj_splash);
                AskGateway();
                break;
            case TitleState.DataLoading:
                StartRoutine(loading.Load(() => Invoke(nameof(showLoginBtn), ContentShownSeconds)));
                break;
            case TitleState.LoginBtnShow:
                Show(obj_splash);
                login.Choose();
                break;
            case TitleState.AgreeTerm:
                login.HideButtons();
                AgreeToTerms();
                break;
            case TitleState.LoginProcess:
                login.doLoginProcess();
                break;
            case TitleState.SelectCharacter:
                Show(null);
                EnterGame();
                break;
            case TitleState.Intro:
                Show(null);
                Leave(TitleFilm.Play);
                break;
            case TitleState.TapScreen:
                loading.Hide();
                img_Tap.Active = true;
                break;
        }
    }

    /// <summary>Told by everything that ends the logo; only the first counts.</summary>
    public void onLogoEnd()
    {
        if (titleState == TitleState.DVLogo)
            setTitleState(Preferences.Has(LanguageChosen) ? TitleState.GatewayServer : TitleState.SelectLanguage);
    }

    public void LanguageSelectComplete()
    {
        Preferences.SetInt(LanguageChosen, 1);
        setTitleState(TitleState.GatewayServer);
    }

    /// <summary>The back key does nothing while nobody is logged in, but for questions that can be declined.</summary>
    public void LockBackKey(bool locked)
    {
        backKey?.Dispose();
        backKey = locked ? PopupManager.instance.EscapeLock.Take() : null;
    }

    public void showLoginBtn() => setTitleState(TitleState.LoginBtnShow);

    protected override void OnCreated()
    {
        NetworkManager.instance.alreadySent = false;
        version.Object.Active = false;
        StartRoutine(ClientVersion.getClientVersion(ShowVersion));
        // The game's own server doesn't start when it can't open the player's progress.
        if (!CanStore() || ZNBuildHelper.gatewayUrl == "")
        {
            Show(null);
            Message.TellText(StringHelper.GetStringCantSave(), World.RequestQuit);
            return;
        }
        SetQualitySelectType.ReadChoice();
        SoundManager.instance.readVolumePreset();
        SoundManager.instance.importTitleScene();
        PicturePace.Apply();
        setTitleState(skipLogo ? TitleState.GatewayServer : TitleState.DVLogo);
        LockBackKey(true);
    }

    protected override void OnStarted()
    {
        PopupManager.instance.cleanupGuardCount();
        SceneManager.instance.closeLoadingPopup();
    }

    protected override void OnDestroyed() => LockBackKey(false);

    /// <summary>Whether the game may write into the player's folder, and read what it has left there.</summary>
    bool CanStore()
    {
        var folder = World.Services.DataFolder;
        try
        {
            Directory.CreateDirectory(folder);
            File.Create(Path.Combine(folder, "storage.test"), 1, FileOptions.DeleteOnClose).Dispose();
            return !Preferences.AreBarred && Directory.GetFiles(folder).All(MayRead);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static bool MayRead(string file)
    {
        try
        {
            File.OpenRead(file).Dispose();
            return true;
        }
        catch (IOException)
        {
            // Somebody is writing it.
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            return false;
        }
    }

    void ShowVersion(string number)
    {
        NetworkManager.instance.clientVersion = number;
        version.SetLiteral($"ver {number}.{(ZNBuildHelper.buildType == "REAL" ? Platform : $"{Platform}.{ZNBuildHelper.buildType}")}");
        version.Object.Active = true;
    }

    /// <summary>Shows one of the two pictures and hides everything that belongs to a single state.</summary>
    void Show(SceneObject? picture)
    {
        logoPanel.Active = logoPanel == picture;
        obj_splash.Active = obj_splash == picture;
        loading.Hide();
        login.HideButtons();
    }

    void AskGateway()
    {
        m_titleBg.SetTitleBg();
        img_SubTitle.SpriteName = $"text_splash_morrelux_{Localizer.instance.getCurrentLocale().ToString().ToLowerInvariant()}";
        img_SubTitle.MakePixelPerfect();
        var request = new ToS_zunoendpoint { buildType = ZNBuildHelper.buildType, osType = getOsCode };
        NetworkManager.instance.sendPacket<ToC_zunoendpoint>(request, TakeAddresses, onFailure: () => StartRoutine(AskAgain()));
    }

    /// <summary>Most messages about a failure lead to a new title. After one that only closes, the gateway is asked once more.</summary>
    IEnumerator<Wait> AskAgain()
    {
        yield return Wait.Until(static () => PopupManager.instance.openPopups.Count == 0 && !SceneManager.instance.b_SceneLoading);
        setTitleState(TitleState.GatewayServer);
    }

    void TakeAddresses(ToC_zunoendpoint reply)
    {
        if (reply.versionUpdate == 1)
        {
            Message.TellText(StringHelper.GetStringNeedAppUpdate(), () => LastMessage.OpenAndQuit(reply.marketUrl));
            return;
        }
        if (reply.serverState == 0)
        {
            LastMessage.ShowMaintenance(reply.noticeUrl);
            return;
        }
        ZNBuildHelper.serverUrl = reply.serverUrl;
        ZNBuildHelper.dataLoaderUrl = reply.dataLoaderUrl;
        ZNBuildHelper.infoFilePath = reply.infoFilePath;
        setTitleState(TitleState.DataLoading);
    }

    void AgreeToTerms()
    {
        if (Preferences.Has(TermsAgreed))
        {
            setTitleState(TitleState.LoginProcess);
            return;
        }
        PopupManager.instance.Open<PopupTermsOfUse>().init(() =>
        {
            setTitleState(TitleState.LoginProcess);
            Preferences.SetInt(TermsAgreed, 1);
        });
    }

    /// <summary>To the lobby. A new player first chooses a character, and then sees how the game is played, with that character also when
    /// the game was closed in between. Whoever doesn't choose is back at the login.</summary>
    void EnterGame()
    {
        if (GlobalDataManager.prologFlag == 0)
            PopupManager.instance.Open<PopupFirstCharacterSelect>().Init(chosen: () => Leave(PrologueUI.Enter), declined: login.ChooseAgain);
        else if (PrologueUI.IsUnfinished)
            this.Ask<ToC_prologend>(new ToS_prologend(), reply =>
            {
                GlobalDataManager.UserData.userCharCode = reply.myBuddy!.charCode;
                Leave(PrologueUI.Enter);
            }, login.ChooseAgain);
        else
            Leave(static () => SceneManager.instance.ChangeScene("Episode"));
    }

    void Leave(Action enter)
    {
        LockBackKey(false);
        enter();
    }
}
