using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The room makeover: each wave of stages wins the next decoration, and two collections of the player help.</summary>
public sealed class PopupWaveDecoEvent : EventPopup
{
    public MakeoverRoom room;
    public SpriteView img_TimeBg;
    public ZNLabel txt_Time, txt_Turn, txt_TurnCollection, txt_ActivePoint, txt_PointCollection, txt_Start, txt_Cost, txt_Stage;
    public SpriteView img_Cost;
    public SceneObject btn_Start, obj_StartOff, obj_Stage;

    ToC_wedscene makeover = new();
    List<WaveDecoCollection> collections = [];

    static UIManager Lobby => UIManager.instance;

    static MasterData Data => MasterData.instance;

    public static void Ask() => RoomMakeoverEvent.Row.Enter!(new());

    /// <param name="closed">Runs when it has closed: with true when the player has gone on to a stage.</param>
    public void Init(ToC_wedscene makeover, Action<bool>? closed = null)
    {
        Begin(closed);
        this.makeover = makeover;
        collections = makeover.collectionList ?? [];
        (MakeoverState.Now.m_wedCollectionSlot1, MakeoverState.Now.m_wedCollectionSlot2) = (makeover.collectionSlot1, makeover.collectionSlot2);
        RoomMakeoverEvent.Record.Now?.waveOrder = makeover.waveOrder;
        RoomMakeoverEvent.Record.Now?.newParticipation = false;
        Lobby.heartCountInGiftBox = makeover.heartInGiftbox;

        var skin = RoomMakeoverEvent.SkinOf(makeover.eventCode);
        skin.Dress(img_TimeBg, "time_bg");
        txt_Time.Outline = RoomMakeoverEvent.ColorOf(makeover.eventCode);
        txt_Time.CountDown(makeover.rmnTime, over: () => EventEnd.Leave(this));
        room.InitRoom(makeover.eventCode, makeover.waveOrder, skin);
        ShowBonuses();
        InitStartBtn();
    }

    public void Clicked_SelectCollection() => Choose(WaveDecoCollectionTab.TURN);

    public void Clicked_ActivePoint() => Choose(WaveDecoCollectionTab.POINT);

    public void Clicked_Tip() => PopupManager.instance.Open<PopupWaveDecoTip>();

    public void Clicked_Start()
    {
        if (isClickStart)
            return;
        PlayState.Begin(INGAME_EVENT_TYPE.WAVEDECO, makeover.stageInfo);
        var price = Data.Settings["WED_ENTER_COST"];
        if (price.CostType == "RUBY" ? Purse.Has("RUBY", price.CostCount) : EntryPrice.CanPay)
            StartPacket(isUseGiftHeart: false);
        else if (price.CostType == "HEART" && Lobby.isHeartInGiftbox)
            Message.Ask(() => StartPacket(isUseGiftHeart: true), "POP_USEHEART_GIFTBOX");
        else if (price.CostType == "HEART")
            Purse.OfferMore("HEART", returns: true, askFriends: () =>
            {
                Clicked_Close();
                PopupFriendRank.Ask();
            });
    }

    void Choose(WaveDecoCollectionTab tab) => PopupManager.instance.Open<PopupWaveDecoCollection>().Init(tab, collections, ShowBonuses);

    /// <summary>What the chosen collections add goes along into the stages.</summary>
    void ShowBonuses()
    {
        InitTurn(MakeoverState.Now.m_wedCollectionSlot1);
        InitActivePoint(MakeoverState.Now.m_wedCollectionSlot2);
    }

    void InitTurn(string setId)
    {
        var turns = CollectionBonus.Of(setId, collections);
        MakeoverState.Now.waveDecoIngamePlusTurnCount = turns?.eff_turn ?? 0;
        txt_Turn.SetKey("WED_BONUS_TURN", turns?.eff_turn ?? 0);
        txt_TurnCollection.SetKey(turns == null ? "WED_COLLECTION_SELECT" : Data.getSetEffectData(setId)!.stringkey);
    }

    void InitActivePoint(string setId)
    {
        var points = CollectionBonus.Of(setId, collections);
        var sum = Data.Settings.Value("WED_ACTIVE_POINT") + (points?.Points ?? 0);
        MakeoverState.Now.waveDecoIngameActivePoint = sum;
        txt_ActivePoint.SetKey("WED_BONUS_ACTIVEPT", sum, points?.Points ?? 0);
        txt_PointCollection.SetKey(points == null ? "WED_COLLECTION_SELECT" : Data.getSetEffectData(setId)!.stringkey);
    }

    void InitStartBtn()
    {
        var stage = makeover.stageInfo;
        var level = stage == null ? null : GOHelper.GetLevelData(stage);
        btn_Start.Active = stage != null;
        obj_StartOff.Active = stage == null;
        // A file that is missing is fetched at the start.
        obj_Stage.Active = level != null;
        if (stage == null)
            return;
        var price = Data.Settings["WED_ENTER_COST"];
        GOHelper.SetIcon(img_Cost, price.CostType);
        txt_Cost.SetLiteral($"{price.CostCount}");
        txt_Start.SetKey("WED_BTN_START", makeover.waveOrder, makeover.waveOrderMax);
        txt_Stage.SetKey("WED_STAGE_DESC", level?.turnCount, stage.stage_count);
    }

    void StartPacket(bool isUseGiftHeart)
    {
        isClickStart = true;
        PlayState.Now.list_Item = [.. makeover.stageInfo!.items ?? []];
        MakeoverState.Now.waveDecoOrder = makeover.waveOrder;
        var request = new ToS_wedstagestart { waveOrder = makeover.waveOrder, useGiftHeart = isUseGiftHeart ? 1 : 0 };
        StartRoutine(StageFileRepair.Ensure(() => this.Ask<ToC_wedstagestart>(request, Enter, onFailure: Free), failed: Free));

        void Free() => isClickStart = false;
    }

    static void Enter(ToC_wedstagestart reply) => new StartedStage(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
    {
        heartInGiftbox = reply.heartInGiftbox,
    }.Enter(GlobalDataManager.UserData.userCharCode);
}
