using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>A booster in the row of a start popup. A tap reserves one of those that the player has, the next one gives it back.</summary>
public sealed class ItemSetting : Component
{
    public SpriteView img_BG, img_Icon;
    public ZNLabel txt_Count;
    public SceneObject img_Count_BG, img_lock, img_check, plusIcon, obj_Chosen;
    public SaleBadge obj_Sale;

    GameStartBase row = null!;
    bool forceClick;

    public ITEMCODE itemType { get; private set; } = ITEMCODE.LOCK;

    /// <summary>How many are left to take.</summary>
    public int itemCount { get; private set; }

    public bool IsChosen => itemType != ITEMCODE.LOCK && ChosenBoosters.Has(itemType);

    public void Init(ItemInfoPopup item, GameStartBase popup)
    {
        row = popup;
        itemType = Enum.Parse<ITEMCODE>(item.itemCode);
        var isLent = TutorialManager.existHighlightObject(Type2AppearType.ENTERANCE_OPEN, item.itemCode);
        itemCount = ItemStock.Of(item.itemCode) + (isLent ? 1 : 0);
        ShowLocked(false);
        img_Icon.SpriteName = IconOf(itemType);
        SetSaleUI();
        if (IsChosen)
            itemCount--;
        ShowState();
        forceClick = false;
        if (isLent && !IsChosen)
            Clicked_Item();
        forceClick = isLent;
    }

    public void SetLock()
    {
        itemType = ITEMCODE.LOCK;
        ShowLocked(true);
        obj_Chosen.Active = img_check.Active = plusIcon.Active = img_Count_BG.Active = obj_Sale.Object.Active = false;
    }

    public void Clicked_Item()
    {
        if (itemType == ITEMCODE.LOCK || forceClick || StageMode.Now.IsOver)
            return;
        if (IsChosen)
        {
            SoundManager.instance.PlaySound("booster_tap_cancel");
            itemCount++;
            ChosenBoosters.Set(itemType, false);
            row.GivenBack(this);
        }
        else
        {
            SoundManager.instance.PlaySound("booster_tap");
            if (itemCount <= 0)
            {
                PopupBuyItem.Open(itemType.ToString(), bought: _ => row.ShowStock());
                return;
            }
            itemCount--;
            ChosenBoosters.Set(itemType, true);
            row.Chosen(this);
        }
        ShowState();
    }

    void ShowLocked(bool isLocked)
    {
        img_BG.SpriteName = isLocked ? "bg_list_map_01" : "btn_close";
        img_lock.Active = isLocked;
        img_Icon.Object.Active = !isLocked;
    }

    void ShowState()
    {
        obj_Chosen.Active = img_check.Active = IsChosen;
        plusIcon.Active = !IsChosen && itemCount <= 0;
        img_Count_BG.Active = !IsChosen && !plusIcon.Active;
        txt_Count.SetLiteral($"{itemCount}");
    }

    void SetSaleUI() => obj_Sale.Show(MasterData.instance.GetSaleValue(itemType.ToString()));

    static string IconOf(ITEMCODE code) => code == ITEMCODE.BS_ADDTURN ? "bs_icon_turn" : code.ToString().ToLowerInvariant().Replace("bs_", "bs_icon_");
}
