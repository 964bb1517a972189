using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What a collection gives: more turns from the first slot, more points from the second.</summary>
public enum WaveDecoCollectionTab { TURN = 0, POINT = 1 }

/// <summary>Puts the player's collections into the two slots of the room makeover, the best ones first. Each choice is stored at once.</summary>
public sealed class PopupWaveDecoCollection : Popup
{
    static readonly Color chosenTab = new(0.9882f, 0.8588f, 0.2392f), otherTab = new(0.702f, 0.8235f, 0.9451f);

    public UITableView m_tableView;
    public SceneObject obj_Empty, obj_Buttons, obj_BadgeTurn, obj_BadgePoint;
    public SpriteView img_TabTurn, img_TabPoint;
    public ZNLabel txt_TabTurn, txt_TabPoint, txt_BadgeTurn, txt_BadgePoint;

    List<WaveDecoCollection> collections = [];
    WaveDecoCollectionTab tab;
    Action? closed;
    bool isWaiting;

    static MasterData Data => MasterData.instance;

    string Own => tab == WaveDecoCollectionTab.TURN ? MakeoverState.Now.m_wedCollectionSlot1 : MakeoverState.Now.m_wedCollectionSlot2;

    string Other => tab == WaveDecoCollectionTab.TURN ? MakeoverState.Now.m_wedCollectionSlot2 : MakeoverState.Now.m_wedCollectionSlot1;

    /// <param name="collections">Their levels rise here when a character grows.</param>
    /// <param name="closed">Runs when it has closed.</param>
    public void Init(WaveDecoCollectionTab tab, List<WaveDecoCollection> collections, Action closed)
    {
        (this.closed, isWaiting) = (closed, false);
        this.collections = [.. collections.Where(static collection => Data.getSetEffectData(collection.setId) is { settype: not 0 })];
        obj_Empty.Active = this.collections.Count == 0;
        obj_Buttons.Active = !obj_Empty.Active;
        SetTab(tab);
        m_tableView.m_scrollView.ResetPosition();
    }

    public void Clicked_TabTurn() => SetTab(WaveDecoCollectionTab.TURN);

    public void Clicked_TabPoint() => SetTab(WaveDecoCollectionTab.POINT);

    public void UpdateCellCollection(int index, SceneObject cell)
    {
        var collection = collections[index];
        cell.Get<WaveDecoCollectionItem>()!.Init(tab, collection, isChosen: collection.setId == Own, isInUse: collection.setId == Other);
    }

    /// <summary>Puts a collection into the slot of this tab, or takes it out again.</summary>
    public void Choose(WaveDecoCollection collection)
    {
        if (collection.setId == Own)
            Message.Ask(() => SendPacket("", Other), "WED_CONFIRM_EFFECT_CANCLE");
        else if (collection.setId == Other)
            Message.Ask(() => SendPacket(collection.setId, ""), "WED_CONFIRM_EFFECT_CHANGE");
        else
            SendPacket(collection.setId, Other);
    }

    /// <summary>Takes the best collection that isn't in the other slot.</summary>
    public void Clicked_Auto()
    {
        if (collections.Find(collection => collection.setId != Other) is not { } best)
            return;
        if (best.setId == Own)
            Message.Tell("WED_ALERT_BTN_AUTO");
        else
            Choose(best);
    }

    /// <summary>Opens the page of a character, where it can grow.</summary>
    public void ShowCharacter(WaveDecoCollection collection, CharInfoData character) => this.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene(), reply =>
    {
        var owned = (reply.myBuddy ?? []).ToDictionary(static buddy => buddy.charCode);
        var page = PopupManager.instance.Open<PopupCharacterDetail>();
        page.Init(owned, character, CharDetailParentPopup.WAVEDECO);
        // The record itself grows there.
        var level = owned.GetValueOrDefault(character.charcode)?.level ?? 0;
        page.SetLevelUpCallBack(grown =>
        {
            collection.totalLevel += grown.level - level;
            level = grown.level;
            Refresh();
        });
    });

    public void Clicked_GoCollection() => SceneManager.instance.ChangeScene("Character", new SeeCollection());

    public void Clicked_LevelUp() => Clicked_GoCollection();

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke();

    void SetTab(WaveDecoCollectionTab tab)
    {
        this.tab = tab;
        var isTurn = tab == WaveDecoCollectionTab.TURN;
        img_TabTurn.SpriteName = isTurn ? "tap_L_on" : "tap_L_off";
        img_TabPoint.SpriteName = isTurn ? "tap_R_off" : "tap_R_on";
        txt_TabTurn.Fill = isTurn ? chosenTab : otherTab;
        txt_TabPoint.Fill = isTurn ? otherTab : chosenTab;
        Refresh();
    }

    void Refresh()
    {
        collections = [.. collections.OrderByDescending(static collection => Data.getSetEffectData(collection.setId)!.tier).ThenByDescending(static collection => collection.totalLevel)];
        m_tableView.SetCellCount(collections.Count);
        var bonus = CollectionBonus.Of(Own, collections);
        obj_BadgeTurn.Active = bonus != null && tab == WaveDecoCollectionTab.TURN;
        obj_BadgePoint.Active = bonus != null && tab == WaveDecoCollectionTab.POINT;
        txt_BadgeTurn.SetKey("WED_EFFECT_TURN", bonus?.eff_turn);
        txt_BadgePoint.SetKey("WED_EFFECT_ACTIVEPT", bonus?.eff_activept);
    }

    /// <summary>The slots change with the reply only, so that nothing is lost when none comes.</summary>
    void SendPacket(string own, string other)
    {
        if (isWaiting)
            return;
        isWaiting = true;
        var (turns, points) = tab == WaveDecoCollectionTab.TURN ? (own, other) : (other, own);
        this.Ask<ToC_wedcollection>(new ToS_wedcollection { collectionSlot1 = turns, collectionSlot2 = points }, reply =>
        {
            isWaiting = false;
            (MakeoverState.Now.m_wedCollectionSlot1, MakeoverState.Now.m_wedCollectionSlot2) = (reply.collectionSlot1, reply.collectionSlot2);
            Refresh();
        }, onFailure: () => isWaiting = false);
    }
}
