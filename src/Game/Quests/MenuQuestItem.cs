using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A normal quest: it leads to where it is done, or gives way to another one for rubies or an ad.</summary>
public sealed class MenuQuestItem : Component
{
    /// <summary>The price of a change.</summary>
    internal const string Change = "QUEST_NORMAL_CHANGE";

    const string Normal = "NQ", Ad = "AD";

    public SpriteView img_Box;
    public ZNLabel txt_Desc, txt_Count;
    public ProgressBar bar_Quest;
    public SceneObject obj_Go, obj_Complete;
    public ZNButton btn_Change;

    PopupMenuQuestList? popupMenuQuestList;
    DBQuestData dbData = new();
    NormalQuestData questData = new();
    int changeRuby;

    public void Init(PopupMenuQuestList popupMenuQuestList, DBQuestData dbData, NormalQuestData questData, int changeRuby)
    {
        (this.popupMenuQuestList, this.dbData, this.questData, this.changeRuby) = (popupMenuQuestList, dbData, questData, changeRuby);
        var isDone = questData.IsFinished;
        MenuQuests.Describe(txt_Desc, dbData, questData);
        new QuestGauge(bar_Quest, txt_Count).Show(questData.curValue, questData.maxValue, isDone);
        img_Box.SpriteName = isDone ? "icon_btn_BOX_NORMAL_BIG_BW" : "icon_btn_BOX_NORMAL_BIG";
        obj_Go.Active = btn_Change.Object.Active = !isDone;
        obj_Complete.Active = isDone;
    }

    public void Clicked_Go()
    {
        if (popupMenuQuestList == null)
            return;
        GOHelper.QuestGo(questData.questKey, dbData.gotype, questData.stage);
        popupMenuQuestList.Clicked_Close();
    }

    public void Clicked_Change() => Message.Show(popup =>
    {
        popup.Init(SYSTEMPOPUP_TYPE.QUEST_CHANGE, okCallback: _ => PayRubies());
        popup.SetQuestChange(popupMenuQuestList?.IsAdCoolTime == false, $"{changeRuby}", _ => WatchAd());
    });

    void WatchAd()
    {
        if (this.Alive())
            AdsManager.instance.ShowAd(FiveRewardType.MAILBOX, () => Swap(Ad));
    }

    void PayRubies()
    {
        if (this.Alive() && Purse.Has("RUBY", changeRuby))
            Swap(Change);
    }

    /// <summary>New quests may have come while the question was open, or during the ad; nobody wanted to change those.</summary>
    void Swap(string costKey)
    {
        if (this.Alive())
            PopupMenuQuestList.sendChangeQuest(Normal, questData.questGroup, costKey);
    }
}
