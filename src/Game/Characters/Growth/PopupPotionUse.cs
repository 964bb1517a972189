using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Lets a character grow with potions, and with coins up to its next level. What they will do shows before they are used.</summary>
public sealed class PopupPotionUse : Popup
{
    const float SecondsForWholeBar = 0.3f;
    const float PunchSeconds = 0.25f, PunchFrom = 0.5f, JumpScale = 1.2f;

    static readonly (Color Fill, Color Outline) priced = (Color.White, Color.Parse("#062135")), free = (Color.Parse("#BFBFBF"), Color.Parse("#525252"));

    public PeekingFriend friend;
    public ZNLabel txt_Grade, txt_Name;
    /// <summary>Its bar is green and shows what will be reached; the yellow one above it shows what is.</summary>
    public LevelBar m_level;
    public ProgressBar pb_CurExp;
    public List<PotionUseItem> list_PotionItem;
    public ZNButton btn_Coin, btn_Reset, btn_Use;
    public SceneObject obj_CoinEnable, obj_CoinDisable, obj_CoinCheck, obj_ResetEnable, obj_ResetDisable, obj_UseEnable, obj_UseDisable;
    public ZNLabel txt_btnCoin, txt_CoinDesc, txt_Coin;
    public SpriteView img_Coin;
    public ZNLabel txt_Use;
    public SceneObject obj_LvUpEffect;

    CharacterData charData = new();
    Action<CharacterData>? useCallBack;
    Routine? corExp;
    int m_useCoin;
    bool m_isUsePotion;

    /// <summary>The character's experience with all that is chosen.</summary>
    public int PreviewExperience => charData.CutExperience(Taught);

    public bool CanLearnMore => Taught < charData.MostExperience;

    static int CoinsForExperience => MasterData.instance.Settings.Value("char_exp_coin_cost");

    bool PaysCoins => obj_CoinCheck.Active;

    int Taught => charData.exp + list_PotionItem.Sum(static potion => potion.Experience) + (PaysCoins ? m_useCoin / CoinsForExperience : 0);

    /// <param name="charData">The caller's own record: it grows here.</param>
    /// <param name="useCallBack">Gets the character when the popup closes after some potions were used.</param>
    public void Init(CharacterData charData, Action<CharacterData> useCallBack)
    {
        (this.charData, this.useCallBack) = (charData, useCallBack);
        m_isUsePotion = obj_LvUpEffect.Active = false;
        m_level.SecondsForWhole = SecondsForWholeBar;
        friend.Come(MasterData.instance.GetCharType(charData.charCode));
        txt_Grade.SetLiteral($"{charData.tierNo}");
        txt_Name.SetKey(charData.charCode);
        InitUI();
    }

    /// <summary>The character may have broken a limit in a draw meanwhile.</summary>
    /// <param name="owned">The newest records by their codes.</param>
    public void Follow(Dictionary<string, CharacterData> owned)
    {
        charData = owned.GetValueOrDefault(charData.charCode, charData);
        InitUI();
    }

    public void Clicked_Coin()
    {
        if (m_useCoin <= 0)
            return;
        var before = PreviewExperience;
        obj_CoinCheck.Active = !PaysCoins;
        ShowChange(before);
    }

    public void Clicked_Reset() => InitUI();

    /// <summary>Uses what is chosen. Whoever has reached its limit can break it here.</summary>
    public void Clicked_Use()
    {
        if (charData.IsBreakDue)
        {
            LimitBreakOffer.Show(charData, broken =>
            {
                Take(broken);
                PopupGacha.ShowBreak(broken);
            });
            return;
        }
        var coins = PaysCoins ? m_useCoin : 0;
        if (coins == 0 && list_PotionItem.TrueForAll(static potion => potion.selectCnt == 0))
        {
            PointOut();
            return;
        }
        if (!Purse.Has("COIN", coins))
            return;
        var request = new ToS_buddylevelup { charCode = charData.charCode, useItems = [.. list_PotionItem.Select(static potion => potion.Chosen)], useCoin = coins };
        this.Ask<ToC_buddylevelup>(request, Grow);
    }

    public override void onPopupClose(bool byBackKey)
    {
        if (m_isUsePotion)
            useCallBack?.Invoke(charData);
    }

    /// <summary>Moves the bar to what is chosen now.</summary>
    /// <param name="before">What the preview was until now.</param>
    public void ShowChange(int before)
    {
        pb_CurExp.Object.Active = IsInPresentLevel(before);
        this.Restart(ref corExp, m_level.Preview(charData, before, PreviewExperience, PassLevel));
        SetCoin();
        foreach (var potion in list_PotionItem)
            potion.Refresh();
    }

    /// <summary>Nothing is chosen yet: what can be chosen jumps.</summary>
    void PointOut()
    {
        list_PotionItem.ForEach(static potion => Jump(potion.obj_PlusEnable));
        if (btn_Coin.IsEnabled)
            Jump(img_Coin.Object);
    }

    static void Jump(SceneObject part)
    {
        part.CompleteTweens();
        part.ScaleTo(new Vector2(JumpScale), PunchSeconds).With(Ease.Jump);
    }

    /// <summary>Begins anew with nothing chosen.</summary>
    void InitUI()
    {
        corExp?.Stop();
        obj_CoinCheck.Active = false;
        foreach (var (potion, code) in list_PotionItem.Zip(MasterData.instance.expPotionData.Keys))
            potion.SetInfo(code, isUsable: !charData.IsAtLimit);
        foreach (var potion in list_PotionItem)
            potion.Refresh();
        m_level.Show(charData);
        pb_CurExp.Object.Active = true;
        pb_CurExp.Value = m_level.bar_Exp.Value;
        SetCoin();
        btn_Reset.IsEnabled = obj_ResetEnable.Active = !charData.IsAtLimit;
        obj_ResetDisable.Active = charData.IsAtLimit;
        btn_Use.IsEnabled = obj_UseEnable.Active = !charData.IsFullyGrown;
        obj_UseDisable.Active = charData.IsFullyGrown;
        txt_Use.SetKey(charData.IsBreakDue ? "CHAR_LIMIT_BREAK" : "CHAR_LEVEL_UP");
    }

    /// <summary>The price of what is missing to the next level. It stays while the player wants to pay it.</summary>
    void SetCoin()
    {
        if (PaysCoins)
            return;
        var tier = charData.tierNo;
        var next = MasterData.instance.getMinExpByLevel(GOHelper.GetShownLevel(PreviewExperience, tier) + 1, tier);
        m_useCoin = CoinsForExperience * Math.Max(0, Math.Min(next, charData.MostExperience) - PreviewExperience);
        var price = StringHelper.toMonetaryString(m_useCoin);
        txt_Coin.SetLiteral(price);
        txt_btnCoin.Format("CHAR_POP_LVUP_BTN_COIN", price);
        txt_CoinDesc.Format("CHAR_POP_LVUP_BTN_COIN", price);
        SetEnableCoinBtn(m_useCoin > 0);
    }

    void SetEnableCoinBtn(bool isOffered)
    {
        (txt_Coin.Fill, txt_Coin.Outline) = isOffered ? priced : free;
        img_Coin.SpriteName = isOffered ? "icon_btn_COIN" : "icon_btn_COIN_BW";
        btn_Coin.IsEnabled = obj_CoinEnable.Active = isOffered;
        obj_CoinDisable.Active = !isOffered;
    }

    void PassLevel()
    {
        pb_CurExp.Object.Active = IsInPresentLevel(PreviewExperience);
        var level = m_level.txt_Level.Object;
        level.StopTweens();
        level.Scale = new Vector2(PunchFrom);
        level.ScaleTo(1, PunchSeconds).With(Ease.OutBack);
    }

    bool IsInPresentLevel(int experience) => GOHelper.GetShownLevel(experience, charData.tierNo) == GOHelper.GetShownLevel(charData.exp, charData.tierNo);

    void Grow(ToC_buddylevelup reply)
    {
        if (reply.myBuddy is not { } grown)
            return;
        foreach (var used in list_PotionItem.ConvertAll(static potion => potion.Chosen))
            ItemStock.Count(reply, used.itemCode, -used.itemAmount);
        Take(grown);
        // Celebrated here, it needn't be shown again where the player came from.
        charData.prevExp = charData.exp;
        Jump(friend.Object);
        if (grown.levelUpFlag == 0)
        {
            SoundManager.instance.PlaySound("item_add");
            return;
        }
        GOHelper.PlayLevelUp();
        obj_LvUpEffect.ShowAnew();
    }

    void Take(CharacterData grown)
    {
        (charData.level, charData.prevExp, charData.exp, charData.breakCount) = (grown.level, grown.prevExp, grown.exp, grown.breakCount);
        (charData.levelUpFlag, charData.newFlag, charData.newBreakFlag, charData.acqTime) = (grown.levelUpFlag, grown.newFlag, grown.newBreakFlag, grown.acqTime);
        m_isUsePotion = true;
        InitUI();
    }
}
