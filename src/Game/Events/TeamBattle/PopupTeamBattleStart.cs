using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The popup before a battle: its time, the quest of the event, the team and the boosters. The first battles of a day are free.</summary>
public sealed class PopupTeamBattleStart : PopupGameStart
{
    const int NotForSale = -1;

    public SceneObject obj_quest, obj_StartBtn, obj_BattleCnt;
    public ZNLabel txt_QuestDesc, txt_QuestCnt, txt_RewardCnt, txt_BattleCnt;
    public SpriteView img_RewardChar, img_RewardItem;
    public PictureAndText obj_BattleCost;

    static EventTeamBattleData Battle => TeamBattleEvent.Record.Now!;

    static int Price => Config("TB_ENTER_COST") ?? NotForSale;

    static string Currency => Config("TB_ENTER_COST_TYPE") switch { 1 => "RUBY", 2 => "HEART", _ => "COIN" };

    protected override StartMode? Mode => TeamBattleStages.Mode.Start;

    /// <summary>Opens it for one more battle, as long as the event runs.</summary>
    public static void Again(Action? opened, Action closed)
    {
        if (TeamBattleEvent.Record.Now is not { } battle || !battle.IsOn())
        {
            closed();
            return;
        }
        AskForState(() =>
        {
            PopupManager.instance.Open<PopupTeamBattleStart>().Init(closed);
            opened?.Invoke();
        }, closed);
    }

    /// <param name="closed">Runs when the player has closed it without a start.</param>
    public void Init(Action? closed = null)
    {
        InitCommon(INGAME_EVENT_TYPE.NONE, closed);
        PlayState.Now.stageType = STAGETYPE.TEAMBATTLE;
        team.SetCharacter();
        SetUIMapData(Battle.eventCode);
        SetQuestInfo(Battle.quest);
        SetStartBtn();
        UpdateInventory(reset: true);
    }

    /// <summary>The popup may have been open since yesterday: the server tells whether a battle is free now.</summary>
    protected override void Pay() => AskForState(PayOrStart);

    void PayOrStart()
    {
        SetStartBtn();
        if (Battle.leftCnt > 0)
            StartPacket(isUseGiftHeart: false);
        else if (Purse.Has(Currency, Price))
            Message.Show(popup =>
            {
                popup.Init(SYSTEMPOPUP_TYPE.SYSTEM_COST, okCallback: _ => StartPacket(isUseGiftHeart: false));
                popup.SetSystemCost(Currency, Price, "TB_ENTER_COUNT_NONE", Price);
            });
    }

    /// <summary>The last battle may have brought the quest forward, and a booster with it.</summary>
    static void AskForState(Action told, Action? failed = null) =>
        Asking.AskInScene<ToC_teambattlescene>(new ToS_teambattlescene { slotCharCodes = TeamSlots.All() }, reply =>
        {
            (Battle.leftCnt, Battle.quest) = (reply.left, reply.quest);
            PlayState.Now.list_Item = reply.items ?? [];
            told();
        }, failed);

    void SetUIMapData(string eventCode)
    {
        SetUIMapData(MasterData.instance.Settings.EventText(eventCode, "TB_MAP"), place: 1);
        mission.missionCount.SetLiteral($"{Config("TB_PLAYTIME_SEC")}s");
    }

    void SetQuestInfo(TeamBattleQuest? present)
    {
        var data = MasterData.instance;
        var quests = data.GetTeamBattleQuest(data.Settings.EventText(Battle.eventCode, "TB_QUEST_CODE"));
        var quest = present == null ? null : quests.GetValueOrDefault($"{present.tbOrder}");
        obj_quest.Active = quest != null;
        if (quest == null)
            return;
        if (quest.targetvalue > 0)
            txt_QuestDesc.SetKey(quest.stringkey, quest.targetvalue);
        else
            txt_QuestDesc.SetKey(quest.stringkey);
        txt_QuestCnt.SetLiteral($"({present!.curValue}/{quest.targetvalue})");
        RewardPicture.Show(new() { rewardType = quest.rewardtype, rewardCode = quest.rewardcode }, img_RewardItem, img_RewardChar);
        txt_RewardCnt.SetLiteral(GOHelper.GetRewardCnt(quest.rewardtype, quest.rewardcode, quest.rewardcount));
    }

    /// <summary>The button tells how many free battles are left, or what the next one costs.</summary>
    void SetStartBtn()
    {
        var isFree = Battle.leftCnt > 0;
        obj_StartBtn.Active = isFree || Price != NotForSale;
        obj_BattleCnt.Active = isFree;
        txt_BattleCnt.SetKey("TB_POP_START_FREE", Battle.leftCnt);
        obj_BattleCost.Object.Active = !isFree;
        obj_BattleCost.ShowPrice(Currency, Price);
    }

    static int? Config(string key) => MasterData.instance.teamBattleConfig.GetValueOrDefault(key)?.tb_value;
}
