using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What all popups before a stage share: the row of boosters, and a line that tells what the last chosen one does.</summary>
public abstract class GameStartBase : Popup
{
    public SceneObject obj_Inventory;
    public ZNLabel boostDesc;

    /// <summary>In the order in which they were chosen.</summary>
    protected readonly List<ItemSetting> prevItemSetting = [];

    List<ItemSetting> items = [];

    static List<ItemInfoPopup> Offered => PlayState.Now.list_Item;

    /// <summary>Shows the boosters that the stage offers.</summary>
    /// <param name="reset">Begins with none chosen.</param>
    public void UpdateInventory(bool reset)
    {
        if (reset)
            ChosenBoosters.Clear();
        if (items.Count == 0)
            items = obj_Inventory.GetAllBelow<ItemSetting>();
        var boosters = Offered.FindAll(static item => item.useFlag != 0 && ChosenBoosters.Knows(item.itemCode));
        boostDesc.SetKey(boosters.Count == 0 ? "POP_INTOGAME_NOBOOSTER" : "POP_INTOGAME_TAPBOOSTER");
        for (var i = 0; i < items.Count; i++)
        {
            if (i < boosters.Count)
                items[i].Init(boosters[i], this);
            else
                items[i].SetLock();
        }
    }

    /// <summary>Shows the boosters as they are now. One that was just bought is chosen already.</summary>
    public void ShowStock()
    {
        UpdateInventory(reset: false);
        prevItemSetting.AddRange(items.Where(static slot => slot.IsChosen).Except(prevItemSetting));
        TellLastChosen();
    }

    /// <summary>The slot of a booster in the row.</summary>
    public SceneObject? getBoosterBtnObj(string boosterCode) => items.Find(slot => slot.itemType.ToString() == boosterCode)?.Object;

    public void refreshBoosterDesc(ItemSetting slot) => boostDesc.SetKey($"{slot.itemType}_DESC");

    /// <summary>Leads to the shop, or to friends who may send some. Whoever asks them doesn't play now.</summary>
    protected void OfferHearts() => Purse.OfferMore("HEART", returns: true, askFriends: () =>
    {
        // After a stage they show in the scene that comes next.
        var isAfterPlay = SceneManager.instance.GetRunningSceneName() == "Ingame";
        AfterPlay.Now.AsksFriends = isAfterPlay;
        Clicked_Close();
        if (isAfterPlay)
            return;
        PopupManager.instance.closeAllPopup();
        PopupFriendRank.Ask();
    });

    internal void Chosen(ItemSetting slot)
    {
        prevItemSetting.Add(slot);
        refreshBoosterDesc(slot);
    }

    internal void GivenBack(ItemSetting slot)
    {
        prevItemSetting.Remove(slot);
        TellLastChosen();
    }

    void TellLastChosen()
    {
        if (prevItemSetting is [.., var last])
            refreshBoosterDesc(last);
        else
            boostDesc.SetKey("POP_INTOGAME_TAPBOOSTER");
    }

    /// <summary>The chosen boosters as a start request names them. What a lesson lends is free: its amount is 0.</summary>
    protected static List<ItemInfo> makeBoosterInfo() =>
    [
        .. from code in ChosenBoosters.All
           let itemCode = code.ToString()
           select new ItemInfo { itemCode = itemCode, itemAmount = TutorialManager.existHighlightObject(Type2AppearType.ENTERANCE_OPEN, itemCode) ? 0 : 1 },
    ];
}
