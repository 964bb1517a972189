using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A special quest and several normal ones, each for some time. What they bring is shown by the lobby as soon as they are finished.</summary>
public sealed class PopupMenuQuestList : Popup
{
    public SceneObject obj_SpecialLock, obj_SpecialUnlock, obj_SpecialComplete;
    public ZNButton btn_SpecialGo;
    public ZNLabel txt_SpecialDesc, txt_SpecialTime, txt_NormalTime;
    public SpriteView img_SpecialBox;
    public GridLayout grid_Quests;

    readonly List<MenuQuestItem> rows = [];
    Action? closeCallBack;
    SpecialQuestData? special;
    DBSpecialQuestData? specialRow;
    long adReadyAt;

    public enum MenuSpecialQuestState { LOCK, UNLOCK, COMPLETE }

    /// <summary>No quest can be changed for an ad yet.</summary>
    public bool IsAdCoolTime => adReadyAt > World.Time.UnixNow;

    public static void Ask() => sendMenuQuest();

    public static void sendMenuQuest(Action? closeCallBack = null) =>
        Asking.AskInScene<ToC_quest>(new ToS_quest(), reply => PopupManager.instance.Open<PopupMenuQuestList>().Init(reply, closeCallBack));

    /// <param name="costKey">"QUEST_NORMAL_CHANGE" for rubies, "AD" after an ad.</param>
    public static void sendChangeQuest(string questType, int groupNo, string costKey, Action? closeCallBack = null) =>
        Asking.AskInScene<ToC_changequest>(new ToS_changequest { questType = questType, groupNo = groupNo, costKey = costKey },
            reply => PopupManager.instance.Open<PopupMenuQuestList>().Init(reply, closeCallBack));

    public void Init(ToC_quest resQuest, Action? closeCallBack)
    {
        this.closeCallBack = closeCallBack;
        special = resQuest.specialQuests is [var first, ..] ? first : null;
        specialRow = MasterData.instance.specialQuestData.Find(row => row.quest_key == special?.questKey);
        if (special != null && specialRow != null)
            InitSpecialQuest(special, specialRow);
        // The player has seen what is new.
        EpisodeManager.SetQuestBadge(newFlag: false, specialTag: special != null && StateOf(special) == MenuSpecialQuestState.UNLOCK);
        CountDown(txt_SpecialTime, resQuest.sqRmnTime);

        adReadyAt = World.Time.UnixNow + resQuest.adCooltime;
        CountDown(txt_NormalTime, resQuest.nqRmnTime);
        InitQuestList(resQuest.normalQuests ?? []);
    }

    /// <summary>The row at this place; null beyond the last one.</summary>
    public MenuQuestItem? GetQuestItem(int index) => index < rows.Count ? rows[index] : null;

    public void Clicked_SpecialGo()
    {
        if (special == null || specialRow == null)
            return;
        GOHelper.QuestGo(special.questKey, specialRow.gotype, special.stage, isSpecial: true);
        Clicked_Close();
    }

    public override void Clicked_Close() => Close(closeCallBack);

    public override void onPopupClose(bool byBackKey) => EpisodeManager.Find<PanelEpisode>()?.QuestCheck();

    static MenuSpecialQuestState StateOf(SpecialQuestData quest) =>
        quest.curCount < quest.unlockCount ? MenuSpecialQuestState.LOCK : quest.IsFinished ? MenuSpecialQuestState.COMPLETE : MenuSpecialQuestState.UNLOCK;

    void InitSpecialQuest(SpecialQuestData quest, DBSpecialQuestData row)
    {
        var state = StateOf(quest);
        var isLocked = state == MenuSpecialQuestState.LOCK;
        var isDone = state == MenuSpecialQuestState.COMPLETE;
        obj_SpecialLock.Active = isLocked;
        obj_SpecialUnlock.Active = !isLocked;
        btn_SpecialGo.Object.Active = !isDone;
        obj_SpecialComplete.Active = isDone;
        var group = isLocked ? obj_SpecialLock : obj_SpecialUnlock;
        var gauge = new QuestGauge(group.GetBelow<ProgressBar>()!, group.FindBelow("TXT_Count")!.Get<ZNLabel>()!);
        if (isLocked)
        {
            gauge.Show(quest.curCount, quest.unlockCount, isDone: false);
            txt_SpecialDesc.SetKey(row.unlock_stringkey, quest.unlockCount);
            return;
        }
        gauge.Show(quest.curValue, quest.maxValue, isDone);
        img_SpecialBox.SpriteName = isDone ? "icon_btn_BOX_SPECIAL_BIG_BW" : "icon_btn_BOX_SPECIAL_BIG";
        MenuQuests.Describe(txt_SpecialDesc, row, quest);
    }

    void InitQuestList(List<NormalQuestData> quests)
    {
        GOHelper.destroyChildren(grid_Quests.Object);
        rows.Clear();
        var template = World.Layouts.Load("item/MenuQuestItem")!;
        var price = MasterData.instance.questConfigData.Find(static row => row.quest_key == MenuQuestItem.Change)?.costcount ?? 0;
        foreach (var quest in quests)
        {
            if (MasterData.instance.normalQuestData.Find(row => row.quest_key == quest.questKey) is not { } row)
            {
                Log.Warning($"There is no quest '{quest.questKey}'");
                continue;
            }
            var item = Put(template, grid_Quests.Object).Get<MenuQuestItem>()!;
            item.Init(this, row, quest, price);
            rows.Add(item);
        }
        grid_Quests.Reposition();
    }

    /// <summary>Asks for the new quests when the time is over.</summary>
    void CountDown(ZNLabel label, long seconds) => label.CountDown(seconds, () => sendMenuQuest(closeCallBack));
}
