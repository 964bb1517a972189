using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The gacha machine. Friends are drawn here, and everybody who is won elsewhere steps out of a capsule of it too:
/// <code>PopupGacha.Welcome(character, closed)</code></summary>
public sealed class PopupGacha : Popup, IBackKey
{
    public const int SpecialDraw = 1, LimitedDraw = 5;

    const int GoldenStars = 5;
    const float ArrivalSeconds = 0.5f;

    /// <summary>Until the last star of a friend has landed, for one of five stars and for those who pass with fewer.</summary>
    const float StarsSeconds = 1.1f, QuickStarsSeconds = 0.8f;

    public Animator ani_Idle;
    public GachaShop obj_IdleUI;
    public GachaStep ani_Start, ani_Wait, ani_GoldBall, ani_GrayBall;
    public GachaResult ani_Result;
    public GachaResultButtons obj_ResultBtn;
    public GachaOutcome obj_ChaMax;
    public GachaTopBar obj_TopBar;
    public SceneObject btn_Pass;

    readonly List<CharacterData> list_GachaChaData = [];
    string? musicBefore;
    /// <summary>The sets that somebody who came here has completed.</summary>
    readonly List<string> collectIds = [];
    Action? closeCallBack;
    Routine? showing;
    int indexOfGachaData, typeGacha;
    bool b_SendPacket, b_GiftBoxReward;

    public GachaAnimationType aniType { get; private set; }

    CharacterData Friend => list_GachaChaData[indexOfGachaData];

    bool HasNext => indexOfGachaData + 1 < list_GachaChaData.Count;

    /// <summary>Of several friends at once, those whom the player has already pass by themselves.</summary>
    bool IsPassing => list_GachaChaData.Count > 1 && GachaOutcome.Has(Friend);

    GachaStep Ball => Friend.tierNo >= GoldenStars ? ani_GoldBall : ani_GrayBall;

    /// <summary>Opens the machine.</summary>
    /// <param name="closed">Runs when the player has gone on, without a change of the scene.</param>
    public static void Open(Action? closed = null)
    {
        if (PopupManager.instance.FindOpenPopup<PopupGacha>() == null)
            Enter(closed).ShowMachine();
    }

    /// <summary>Lets a friend whom the player has won step out of a capsule. One that comes while another arrives waits for its turn.</summary>
    public static void Welcome(CharacterData friend, Action? closed = null) => Welcome([friend], closed);

    /// <summary>The same for all friends among these rewards. Without any, what follows runs at once.</summary>
    public static void WelcomeAll(IEnumerable<EventReward?> rewards, Action? closed)
    {
        if (rewards.Select(static reward => reward?.friend).OfType<CharacterData>().ToList() is { Count: > 0 } friends)
            Welcome(friends, closed);
        else
            closed?.Invoke();
    }

    /// <summary>Celebrates a limit break that the player has bought.</summary>
    public static void ShowBreak(CharacterData friend, Action? closed = null)
    {
        var gacha = Enter(closed);
        gacha.Show(gacha.Celebrate(friend));
    }

    /// <summary>Buys a draw.</summary>
    public void RequestGettingGacha(int buyType)
    {
        if (b_SendPacket || aniType is not (GachaAnimationType.IDLE or GachaAnimationType.END))
            return;
        b_SendPacket = true;
        this.Ask<ToC_gettinggacha>(new ToS_gettinggacha { purchaseType = buyType }, reply =>
        {
            b_SendPacket = false;
            typeGacha = buyType;
            if (reply.myBuddy is { Count: > 0 } friends)
                Reveal(friends);
        }, onFailure: () => b_SendPacket = false);
    }

    /// <summary>Jumps to the friend that is about to come, or past one who goes by itself.</summary>
    public void Clicked_Skip()
    {
        if (new[] { ani_Start, ani_Wait, ani_GoldBall, ani_GrayBall }.Any(static step => step.CanSkip))
        {
            SoundManager.instance.StopAllSound();
            Show(ShowResult());
        }
        else if (IsPassing && (obj_ChaMax.Object.Active || aniType == GachaAnimationType.RESULT && ani_Result.obj_ResultDesc.Active))
        {
            Show(Pass());
        }
    }

    /// <summary>The player has read what a friend has gained.</summary>
    public void Clicked_Grown()
    {
        if (IsPassing)
            Clicked_Skip();
        else
            obj_ChaMax.GoOn();
    }

    public void Clicked_Next()
    {
        indexOfGachaData++;
        Show(OpenCapsule(ani_Result.Object));
    }

    public void Clicked_OneMore() => TicketDraw.Of(typeGacha)?.Ask(RequestGettingGacha);

    public void Clicked_GoIdle() => ShowMachine();

    /// <summary>To the characters, among whom the new friend is.</summary>
    public void Clicked_OK() => SceneManager.instance.ChangeScene("Character");

    bool IBackKey.ClosesByBackKey()
    {
        if (aniType == GachaAnimationType.END && HasNext)
            Clicked_Next();
        else if (obj_ChaMax.Object.Active)
            Clicked_Grown();
        else if (aniType is not (GachaAnimationType.IDLE or GachaAnimationType.END))
            Clicked_Skip();
        else
            return true;
        return false;
    }

    public override void onPopupClose(bool byBackKey)
    {
        showing?.Stop();
        ani_Result.Clear();
        SoundManager.instance.StopBGM();
        SoundManager.instance.PlayBGM(musicBefore ?? "");
        EpisodeManager.Find<PanelEpisode>()?.QuestCheck();
        CharacterSceneManager.characterList?.Reload();
        collectIds.ForEach(PushBoard.TellSet);
        collectIds.Clear();
        // What follows may open the gacha again, so this popup has to be gone first.
        UIManager.instance.DelayOperation(0, closeCallBack);
        closeCallBack = null;
    }

    static void Welcome(List<CharacterData> friends, Action? closed)
    {
        var gacha = Enter(closed);
        gacha.Add(friends);
        gacha.b_GiftBoxReward = true;
        if (gacha.aniType == GachaAnimationType.IDLE)
            gacha.Show(gacha.OpenCapsule(gacha.ani_Idle.Object));
        else if (gacha.aniType == GachaAnimationType.END)
            gacha.ShowButtons();
    }

    static PopupGacha Enter(Action? closed)
    {
        var isNew = PopupManager.instance.FindOpenPopup<PopupGacha>() == null;
        var gacha = PopupManager.instance.Open<PopupGacha>();
        if (isNew)
            gacha.Begin();
        gacha.closeCallBack += closed;
        return gacha;
    }

    void Begin()
    {
        musicBefore = SoundManager.instance.currentBGM?.Clip.Name;
        b_SendPacket = false;
        Forget();
        ShowOnly(null);
    }

    void Forget()
    {
        aniType = GachaAnimationType.IDLE;
        list_GachaChaData.Clear();
        indexOfGachaData = 0;
        obj_TopBar.Clear();
        b_GiftBoxReward = false;
    }

    void ShowMachine()
    {
        Forget();
        Show(WaitForPlayer());
    }

    void Reveal(List<CharacterData> friends)
    {
        Forget();
        Add(friends);
        Show(Draw());
    }

    void Add(List<CharacterData> friends)
    {
        list_GachaChaData.AddRange(friends);
        obj_TopBar.Await(friends);
        collectIds.AddRange(friends.Where(static friend => friend.CompletesSet).Select(static friend => friend.setId));
        if (friends.Exists(static friend => friend.newFlag == 1))
            EpisodeManager.SetCharacterBadge(true);
    }

    /// <summary>Begins these steps in the place of those that are under way.</summary>
    void Show(IEnumerator<Wait> steps) => this.Restart(ref showing, steps);

    IEnumerator<Wait> WaitForPlayer()
    {
        HideIdleUI();
        SoundManager.instance.PlaySound("gacha_enter");
        SoundManager.instance.PlayBGM("bgm_gacha_home", ignoreSameName: true);
        ShowOnly(ani_Idle.Object);
        yield return ani_Idle.End;
        obj_IdleUI.Show();
        obj_TopBar.Show();
    }

    /// <summary>From the crank to the capsule.</summary>
    IEnumerator<Wait> Draw()
    {
        HideIdleUI();
        obj_ResultBtn.Object.Active = false;
        SoundManager.instance.StopBGM();
        SoundManager.instance.PlaySound("gacha_action");
        ani_Result.Object.Active = false;
        var guest = ani_Result.Prepare(Friend);
        aniType = GachaAnimationType.START;
        yield return Wait.Run(ani_Start.Play(ani_Idle.Object, guest));
        aniType = GachaAnimationType.WAIT;
        yield return Wait.Run(ani_Wait.Play(ani_Start.Object, guest));
        yield return Wait.Run(OpenCapsule(ani_Wait.Object, guest));
    }

    IEnumerator<Wait> OpenCapsule(SceneObject before, FigureView? guest = null)
    {
        var isGolden = Ball == ani_GoldBall;
        aniType = isGolden ? GachaAnimationType.GETGOLD : GachaAnimationType.GETGRAY;
        obj_ResultBtn.Object.Active = ani_Result.Object.Active = btn_Pass.Active = false;
        obj_TopBar.Hide();
        SoundManager.instance.PlaySound(isGolden ? "gacha_buddy_gold" : "gacha_buddy");
        SoundManager.instance.PlayBGM("bgm_gacha", ignoreSameName: true);
        yield return Wait.Run(Ball.Play(before, guest ?? ani_Result.Prepare(Friend)));
        yield return Wait.Run(ShowResult());
    }

    IEnumerator<Wait> ShowResult()
    {
        aniType = GachaAnimationType.RESULT;
        ShowOnly(ani_Result.Object);
        btn_Pass.Active = IsPassing;
        ani_Result.SetResultInfo(Friend);
        SoundManager.instance.PlayBGM("bgm_gacha", ignoreSameName: true);
        var isSpecial = Friend.tierNo >= GoldenStars;
        SoundManager.instance.PlaySound(isSpecial ? "fanfare_gacha_get_spacial" : "fanfare_gacha_get_nomal");
        SoundManager.instance.PlaySound(isSpecial ? "vc_ui_gacha_special" : "vc_ui_gacha_nomal");
        yield return Wait.Seconds(ArrivalSeconds);
        ani_Result.obj_ResultDesc.Active = true;
        obj_TopBar.Show();
        if (GachaOutcome.Has(Friend))
        {
            obj_TopBar.Fly(Friend);
            yield return Wait.Seconds(IsPassing && Friend.tierNo < GoldenStars ? QuickStarsSeconds : StarsSeconds);
            yield return Wait.Run(obj_ChaMax.Grow(Friend, IsPassing, step => aniType = step));
        }
        if (IsPassing)
            yield return Wait.Run(Pass());
        else
            Stay();
    }

    /// <summary>Makes room for the next friend. Only a new one takes the time to open a capsule.</summary>
    IEnumerator<Wait> Pass()
    {
        obj_ChaMax.Object.Active = false;
        if (!HasNext)
        {
            Stay();
            yield break;
        }
        indexOfGachaData++;
        SoundManager.instance.StopAllSound();
        if (IsPassing)
        {
            ani_Result.Prepare(Friend);
            ani_Result.Object.Active = false;
            yield return Wait.Run(ShowResult());
        }
        else
        {
            yield return Wait.Run(OpenCapsule(ani_Result.Object));
        }
    }

    /// <summary>The friend stays until the player goes on.</summary>
    void Stay()
    {
        aniType = GachaAnimationType.END;
        btn_Pass.Active = false;
        ShowButtons();
    }

    void HideIdleUI()
    {
        obj_IdleUI.Hide();
        obj_TopBar.Hide();
    }

    void ShowButtons() =>
        obj_ResultBtn.Show(indexOfGachaData + 1, list_GachaChaData.Count, b_GiftBoxReward, TicketDraw.Of(typeGacha));

    IEnumerator<Wait> Celebrate(CharacterData friend)
    {
        aniType = GachaAnimationType.BREAKCOIN;
        obj_TopBar.Hide();
        SoundManager.instance.PlayBGM("bgm_gacha", ignoreSameName: true);
        yield return Wait.Run(obj_ChaMax.ShowBreak(friend));
        Clicked_Close();
    }

    void ShowOnly(SceneObject? step)
    {
        foreach (var other in new[] { ani_Idle.Object, ani_Start.Object, ani_Wait.Object, ani_GoldBall.Object, ani_GrayBall.Object, ani_Result.Object, obj_ChaMax.Object })
            other.Active = other == step;
        obj_ResultBtn.Object.Active = false;
    }
}
