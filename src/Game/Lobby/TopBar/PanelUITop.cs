using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The bar with the player's currencies above most screens. It follows the user's state by itself.</summary>
public sealed class PanelUITop : Component
{
    const float CounterHeight = -48, SecondRow = -110, LoanSeconds = 1.2f;
    const int MostOfFew = 99_999, MostOfMany = 99_999_999;

    /// <summary>Where each layout has its counters, left to right across the screen; null hides one.</summary>
    static readonly Dictionary<PanelTopType, (float? Heart, float? Medal, float? Ruby, float? Coin, float? Deco, float? Amethyst)> layouts = new()
    {
        [PanelTopType.NORMAL] = (-230, null, -75, 100, null, 280),
        [PanelTopType.GACHA] = (null, null, -210, -37, null, 150),
        [PanelTopType.MINIGAME] = (null, -220, -75, 100, null, 280),
        [PanelTopType.STAGE_CLEAR] = (null, null, null, null, -210, null),
        [PanelTopType.NO_AMETHYST] = (-210, null, -48, 132, null, null),
    };

    public SceneObject obj_Heart, obj_Coin, obj_Ruby, obj_Medal, obj_Deco, obj_Amethyst;
    public ZNLabel txt_Coin, txt_Ruby, txt_Medal, txt_Deco, txt_Amethyst;
    public SceneObject obj_PosHeart, obj_PosRuby, obj_PosCoin, obj_PosAmethyst, obj_PosDeco;
    public HeartCounter hearts;
    public SaleMark sale_Heart, sale_Ruby, sale_Coin;
    public FlyingIcon obj_FlyingIcon;

    Routine? corCooltime, decoLoan;
    Panel panel = null!;
    FlyingAmounts flying = null!;

    public PanelTopType type { get; private set; }

    public int beforePanelDepth { get; private set; }

    /// <summary>Amethysts that the player owns, and is to see later.</summary>
    public int AmethystsToCome
    {
        get;
        set
        {
            field = value;
            ShowAmethysts();
        }
    }

    static UserData User => GlobalDataManager.UserData;

    /// <summary>Raised when a sale of "RUBY" or "COIN" is over, for an open shop.</summary>
    public event Action<string>? SaleEnded;

    /// <summary>Shows everything as it is now.</summary>
    public void SetTopUI()
    {
        StopCoolTime();
        SetCoinTextFromFlyingIcon(flying.Landed("COIN"), flying.Landed("RUBY"));
        Write(txt_Medal, User.userMedal, MostOfMany);
        Write(txt_Deco, flying.Landed("DECO"), MostOfMany);
        ShowAmethysts();
        SetBadge();
        SetEventBubble();
    }

    /// <summary>Leaves the hearts as they show, until the next refresh.</summary>
    public void StopCoolTime()
    {
        corCooltime?.Stop();
        corCooltime = null;
    }

    /// <summary>Shows these coins and rubies, whatever the player owns by now.</summary>
    public void SetCoinTextFromFlyingIcon(int coin, int ruby)
    {
        Write(txt_Coin, coin, MostOfMany);
        Write(txt_Ruby, ruby, MostOfFew);
        hearts.Show();
        if (Object.ActiveInHierarchy)
            this.Restart(ref corCooltime, hearts.CorCoolTime(SetTopUI));
    }

    public void SetAmethystTextFromFlyingIcon(int amethyst) => Write(txt_Amethyst, amethyst, MostOfFew);

    public void SetBadge()
    {
        sale_Heart.SetBadge();
        sale_Ruby.SetBadge();
        sale_Coin.SetBadge();
    }

    public void SetEventBubble()
    {
        var lobby = UIManager.instance;
        sale_Ruby.SetEventBubble(this, lobby.rubyBonusEvent, PassEvent.Record.Now is { znpassType: 1 } ? "SHOP_PREMIUM_RUBY" : null, () =>
        {
            lobby.rubyBonusEvent = null;
            SaleEnded?.Invoke("RUBY");
        });
        sale_Coin.SetEventBubble(this, lobby.coinBonusEvent, null, () =>
        {
            lobby.coinBonusEvent = null;
            SaleEnded?.Invoke("COIN");
        });
    }

    public int GetPanelDepth() => panel.Depth;

    /// <summary>Moves the bar among the popups. A hidden one stays where it is.</summary>
    public void SetPanelDepth(int depth)
    {
        if (!Object.ActiveInHierarchy)
            return;
        beforePanelDepth = panel.Depth;
        GOHelper.addPanelDepthRecursive(Object, depth - panel.Depth);
    }

    /// <param name="depth">0 takes the one before the last change.</param>
    public void RestorePanelDepth(int depth = 0) => SetPanelDepth(depth <= 0 ? beforePanelDepth : depth);

    public void setPanelTopType(PanelTopType topType)
    {
        type = topType;
        if (!layouts.TryGetValue(topType, out var places))
            return;
        Place(obj_Heart, places.Heart);
        Place(obj_Medal, places.Medal);
        Place(obj_Ruby, places.Ruby);
        Place(obj_Coin, places.Coin);
        Place(obj_Deco, places.Deco);
        Place(obj_Amethyst, places.Amethyst);
        if (decoLoan is { Running: true } && places.Deco == null)
            ShowLentDeco();
    }

    public void Show(bool show)
    {
        Object.Active = show;
        setPanelTopType(type);
        if (show)
            SetTopUI();
    }

    /// <summary>Flies an icon of a currency to its counter. What a reply has just brought is counted when it lands.
    /// When the counter doesn't show, a message tells instead.</summary>
    /// <param name="start">A place on the screen.</param>
    /// <param name="endCallBack">Runs when the icon has landed or the message was confirmed.</param>
    public void ShowFlyingIcon(string type, Vector2 start, Action? endCallBack = null, float delay = 0)
    {
        var (counter, landing) = type switch
        {
            "HEART" or "HEART_FREE" or "HEART_FREE_APPLY" => (obj_Heart, obj_PosHeart),
            "RUBY" => (obj_Ruby, obj_PosRuby),
            "COIN" => (obj_Coin, obj_PosCoin),
            "AMETHYST" => (obj_Amethyst, obj_PosAmethyst),
            "MEDAL" => (obj_Medal, null),
            "DECO" => (obj_Deco, obj_PosDeco),
            _ => (Object, null),
        };
        if (type == "DECO" && Object.ActiveInHierarchy)
            LendDeco(delay);
        if (!counter.ActiveInHierarchy)
        {
            Message.Tell(() => endCallBack?.Invoke(), "POP_BUY_COMPLETE");
            return;
        }
        var brought = flying.Start(type);
        if (brought > 0)
            SetTopUI();
        StopCoolTime();
        obj_FlyingIcon.ShowIcon(type, start, landing?.WorldPosition, () =>
        {
            flying.Land(type, brought);
            SetTopUI();
            endCallBack?.Invoke();
        }, delay);
    }

    /// <summary>Flies something won to where the player has it: currencies to their counters, things to the middle of the bar.</summary>
    public void ShowFlyingGift(EventReward gift, Vector2 start, float delay = 0)
    {
        if (gift.rewardType is "HEART" or "RUBY" or "COIN" or "AMETHYST" or "DECO")
            ShowFlyingIcon(gift.rewardType, start, delay: delay);
        else
            obj_FlyingIcon.ShowIcon(gift.rewardCode, start, Object.WorldPosition + new Vector2(0, CounterHeight), null, delay);
    }

    /// <summary>Flies points of the pass between two places on the screen.</summary>
    /// <param name="goal">What stands at the end and may close meanwhile.</param>
    public void ShowFlyingIconZnPoint(string type, Vector2 start, Vector2 end, Action? endCallBack = null, float delay = 0, SceneObject? goal = null)
    {
        if (Object.ActiveInHierarchy && type == "ZNPOINT")
            obj_FlyingIcon.ShowIcon(type, start, end, endCallBack, delay, goal);
    }

    public void SetFlyingIconAmethystCount(int count) => obj_FlyingIcon.SetCount("AMETHYST", count);

    public void SetFlyingIconZnPointCount(int count) => obj_FlyingIcon.SetCount("ZNPOINT", count);

    public void Clicked_Heart() => Purse.OpenShop("HEART");

    public void Clicked_Coin() => Purse.OpenShop("COIN");

    public void Clicked_Ruby() => Purse.OpenShop("RUBY");

    protected override void OnCreated()
    {
        panel = this.Get<Panel>()!;
        flying = new(World.Time);
        beforePanelDepth = panel.Depth;
        setPanelTopType(PanelTopType.NORMAL);
        User.Changed += Follow;
    }

    protected override void OnShown() => SetTopUI();

    protected override void OnDestroyed() => User.Changed -= Follow;

    void Follow(bool unlimitedHeartsBegan)
    {
        flying.Follow();
        if (unlimitedHeartsBegan)
            StopCoolTime();
        else
            SetTopUI();
    }

    void ShowAmethysts() => SetAmethystTextFromFlyingIcon(flying.Landed("AMETHYST") - AmethystsToCome);

    /// <summary>Deco points have a counter only where they are spent. Elsewhere one shows below the hearts while some arrive.</summary>
    void LendDeco(float delay)
    {
        if (layouts.TryGetValue(type, out var places) && places.Deco == null)
            this.Restart(ref decoLoan, Lend(delay + FlyingIcon.Seconds + LoanSeconds));
    }

    IEnumerator<Wait> Lend(float seconds)
    {
        ShowLentDeco();
        yield return Wait.Seconds(seconds);
        decoLoan = null;
        setPanelTopType(type);
    }

    void ShowLentDeco()
    {
        obj_Deco.Active = true;
        obj_Deco.Position = new(layouts[PanelTopType.STAGE_CLEAR].Deco!.Value, SecondRow);
    }

    static void Place(SceneObject counter, float? x)
    {
        counter.Active = x != null;
        if (x != null)
            counter.Position = new(x.Value, CounterHeight);
    }

    static void Write(ZNLabel label, int amount, int most) =>
        label.SetLiteral((amount > most ? "+" : "") + StringHelper.toMonetaryString(Math.Min(amount, most)));
}
