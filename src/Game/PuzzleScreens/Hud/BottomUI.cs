using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The items that may be used in a stage: it starts them, offers those that ran out, and books each use.</summary>
public sealed class BottomUI : Component, IStagePart
{
    const string Rainbow = nameof(ITEMCODE.IT_CLBOMB);
    const int TestAmount = 99;
    const float RestingAlpha = 0.45f, FadeSeconds = 0.15f;

    static readonly string[] testItems = [nameof(ITEMCODE.IT_SGLBLOCK), nameof(ITEMCODE.IT_MINIHAM), nameof(ITEMCODE.IT_CTPWR), nameof(ITEMCODE.IT_CHANGER)];

    public SceneObject obj_Items;
    public List<ItemButton> btns;

    readonly Dictionary<string, int> fakeItemCount = [];
    List<ItemInfoPopup> items = [];
    Stage stage = null!;

    /// <summary>An item has been explained; one per stage is enough.</summary>
    bool alreadyShow;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        Object.Active = !stage.start.IsTimed && stage.start.EventType != INGAME_EVENT_TYPE.WAVEDECO;
        setupBottomUIItems();
        foreach (var button in btns)
            button.Pressed += useItem;
        refreshItemBtn();
    }

    /// <summary>While blocks burst no item can be taken, and one sees it.</summary>
    public void StateChanged(GameState state)
    {
        if (Object.Active)
            obj_Items.FadeTo(state is GameState.GS_BURST or >= GameState.GS_LVLUP ? RestingAlpha : 1, FadeSeconds);
    }

    public void refreshItemBtn()
    {
        for (var i = 0; i < btns.Count; i++)
        {
            if (i >= items.Count || CountOf(items[i]) <= 0 && !IsSold(items[i]))
                btns[i].Lock();
            else
                btns[i].Show(items[i].itemCode, CountOf(items[i]), MasterData.instance.GetSaleValue(items[i].itemCode));
        }
    }

    /// <summary>The button of an item, for lessons that point at it.</summary>
    public SceneObject? getItemBtnObj(string itemCode) => btns.Find(button => button.Code == itemCode)?.Object;

    /// <summary>The rules refuse something; play goes on when the player has read why.</summary>
    public void ItemRefused(string message, Action read) => Message.Tell(read, message);

    /// <summary>An item took effect. One that a tutorial gave is free.</summary>
    public void ItemUsed(ITEMCODE used)
    {
        var code = used.ToString();
        if (fakeItemCount.Remove(code))
            Forget(code);
        else if (!PlayState.Now.isTestMode && items.Find(item => item.itemCode == code) is { } item)
            Book(item);
        refreshItemBtn();
        PlaySound(used);
        if (alreadyShow || MomentOf(used) is not { } moment)
            return;
        alreadyShow = true;
        if (TutorialManager.showTutorialPopup(moment, GameManager.instance!.highlightObj) is not { } lesson)
            return;
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        lesson.setTutorialEndAction(stage.pausing.AllowInput);
    }

    /// <summary>Boosters work by themselves. An item that a lesson points at can be tried for nothing.</summary>
    void setupBottomUIItems()
    {
        items = PlayState.Now.isTestMode
            ? [.. testItems.Select(static code => new ItemInfoPopup { itemCode = code })]
            : PlayState.Now.list_Item.FindAll(static item => item.useFlag != 0 && item.itemCode.StartsWith("IT_", StringComparison.Ordinal));
        foreach (var item in items.Where(static item => TutorialManager.existHighlightObject(Type2AppearType.AFTER_START, item.itemCode)))
            fakeItemCount[item.itemCode] = 1;
    }

    /// <summary>The first use of some items may be explained.</summary>
    static Type2AppearType? MomentOf(ITEMCODE item) => item switch
    {
        ITEMCODE.IT_SGLBLOCK => Type2AppearType.USE_IT_SGLBLOCK,
        ITEMCODE.IT_MINIHAM => Type2AppearType.USE_IT_MINIHAM,
        ITEMCODE.IT_CTPWR => Type2AppearType.USE_IT_CTPWR,
        ITEMCODE.IT_CHANGER => Type2AppearType.USE_IT_CHANGE,
        _ => null,
    };

    void useItem(ItemButton button)
    {
        if (!stage.items.MayChoose || items.Find(item => item.itemCode == button.Code) is not { } item)
            return;
        if (CountOf(item) > 0)
            onItemClick(item);
        else
            OfferToBuy(item);
    }

    void onItemClick(ItemInfoPopup chosen)
    {
        var item = Enum.Parse<ITEMCODE>(chosen.itemCode);
        if (stage.itemModes.Arm(item) is { } refusal)
            ItemRefused(refusal, stage.itemModes.RefusalRead);
        else
            BottomItemTipUI.Now.Show(item);
    }

    void OfferToBuy(ItemInfoPopup item)
    {
        stage.drawing.ResetDraw();
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        PopupBuyItem.Open(item.itemCode, closed: stage.pausing.AllowInput, bought: _ => ItemBuyAfterUseCallBack(item));
    }

    /// <summary>What was bought is used at once.</summary>
    void ItemBuyAfterUseCallBack(ItemInfoPopup item)
    {
        refreshItemBtn();
        if (stage.items.MayChoose)
            onItemClick(item);
    }

    static bool IsSold(ItemInfoPopup item) => item.itemCode != Rainbow;

    int CountOf(ItemInfoPopup item) => (PlayState.Now.isTestMode ? TestAmount : ItemStock.Of(item.itemCode)) + fakeItemCount.GetValueOrDefault(item.itemCode);

    /// <summary>Nobody waits for the reply: the next one tells what the player has.</summary>
    static void Book(ItemInfoPopup item)
    {
        ItemStock.Add(item.itemCode, -1);
        if (StageMode.Now.UseItem(new ItemInfo { itemCode = item.itemCode, itemAmount = 1 }) is { } request)
            NetworkManager.instance.sendPacket(request);
    }

    void Forget(string code)
    {
        if (--stage.statistics.ItemUsed[code] == 0)
            stage.statistics.ItemUsed.Remove(code);
    }

    static void PlaySound(ITEMCODE item)
    {
        var sounds = SoundManager.instance;
        switch (item)
        {
            case ITEMCODE.IT_SGLBLOCK:
                sounds.PlaySound("IT_SGLBLOCK_use");
                break;
            case ITEMCODE.IT_MINIHAM:
                sounds.PlaySound("IT_MINIHAM_use", delay: 0.13f);
                break;
            case ITEMCODE.IT_CTPWR:
                sounds.PlaySound("game_skill_thunder");
                EffectHelper.Replay("Item_Lightning_UI");
                break;
        }
    }
}
