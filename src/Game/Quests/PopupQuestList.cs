using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The quests of an episode, with a reward for each and one for all of them.</summary>
public sealed class PopupQuestList : Popup
{
    const int Taken = 3;

    public ZNLabel txt_Title, txt_TitleShadow, txt_Progress, txt_Tap, txt_Ruby;
    public GridLayout grid_Quests;
    public SceneObject obj_ScrollShadow, obj_AllGlow;
    public ProgressBar bar_All;
    public SpriteView img_Ruby;
    public ZNButton btn_Left, btn_Right, btn_AllClear;
    public SceneObject img_LeftDisable, img_RightDisable;
    /// <summary>A reward waits in an earlier episode.</summary>
    public BadgeEvent obj_LeftNew;

    readonly List<QuestItem> rows = [];
    QuestData questState = new();
    Action? closeCallBack;
    int currentEpisodeIdx;
    bool waitsElsewhere;

    static int LastEpisode => GlobalDataManager.UserData.userMaxEpisode + 1;

    int TakenCount => rows.Count(static row => row.Data.completeFlag == Taken);

    public static void Ask() => sendEpisodeQuest(Math.Max(1, LastEpisode));

    /// <param name="episodeNum">1 for the first one.</param>
    public static void sendEpisodeQuest(int episodeNum, Action? closeAction = null) =>
        Asking.AskInScene<ToC_episodequest>(new ToS_episodequest { episode = episodeNum }, reply =>
            PopupManager.instance.Open<PopupQuestList>().Init(episodeNum, $"{reply.questState?.rewardCount}", reply, closeAction));

    public void Init(int episodeNum, string epQuestRubyCount, ToC_episodequest res, Action? closeCallBack)
    {
        SoundManager.instance.PlaySound("popup_basic");
        (currentEpisodeIdx, this.closeCallBack) = (episodeNum, closeCallBack);
        txt_Title.SetKey("QUEST_EP_TITLE", episodeNum);
        txt_TitleShadow.SetKey("QUEST_EP_TITLE", episodeNum);
        GOHelper.destroyChildren(grid_Quests.Object);
        rows.Clear();
        if (res.quest == null)
            return;
        questState = res.questState ?? new();
        var template = World.Layouts.Load("item/QuestItem")!;
        foreach (var quest in res.quest)
        {
            var row = Put(template, grid_Quests.Object).Get<QuestItem>()!;
            row.Set_Quest(quest);
            row.btn_Receive.Clicks.Add(() => onReceiveBtn(row));
            rows.Add(row);
        }
        obj_ScrollShadow.Active = rows.Count > 0;
        grid_Quests.Reposition();
        txt_Ruby.SetLiteral(epQuestRubyCount);
        refreshProgress();
        waitsElsewhere = res.earlierRewardCount + res.laterRewardCount > 0;
        obj_LeftNew.Set_Badge(res.earlierRewardCount > 0 ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
        ShowArrows();
    }

    public void Clicked_Left() => Turn(-1);

    public void Clicked_Right() => Turn(1);

    public override void Clicked_Close() => Close(closeCallBack);

    public void onReceiveBtn(QuestItem row)
    {
        var reward = row.Data;
        var user = GlobalDataManager.UserData;
        if (reward.rewardType == "TICKET_CG" && user.userCoinGachaTicket + reward.rewardCount >= 100)
            Message.Tell("POP_ACCEPT_STR_11");
        else if (reward.rewardType != "HEART_FREE")
            sendEpisodeQuestReward(row);
        else if (user.checkAddUserInfHeartTime(reward.rewardCode))
            Message.Ask(() => sendEpisodeQuestReward(row), "POP_ACCEPT_STR_15", GOHelper.GetRewardText(reward.rewardType, reward.rewardCode));
        else
            Message.Tell("POP_ACCEPT_STR_16");
    }

    /// <summary>Takes the reward for all quests.</summary>
    public void onAllQuestRewardBtn() => this.Ask<ToC_episodequestreward>(new ToS_episodequestreward { questId = questState.questId }, reply =>
    {
        questState.completeFlag = Taken;
        Fly(reply.reward ?? questState, img_Ruby.Object);
        refreshProgress();
        ShowBadge();
    });

    void sendEpisodeQuestReward(QuestItem row) => this.Ask<ToC_episodequestreward>(new ToS_episodequestreward { questId = row.Data.questId }, reply =>
    {
        // The list may show another episode by now.
        if (reply.reward == null || !row.Alive())
            return;
        row.Set_Quest(reply.reward);
        Fly(reply.reward, row.img_RewardIcon);
        refreshProgress();
        ShowBadge();
    });

    static void Fly(QuestData quest, SceneObject from) => PopupManager.instance.panelUITop?.ShowFlyingIcon(quest.rewardType, from.WorldPosition, () =>
        Message.Received(new() { rewardType = quest.rewardType, rewardCode = quest.rewardCode, rewardCount = quest.rewardCount }, "POP_QUEST_RWDGET",
            quest.rewardType is "HEART_FREE" or "HEART" ? ATTACH_TYPE.AT_HEART : ATTACH_TYPE.AT_CHARACTER));

    void refreshProgress()
    {
        var isPaid = questState.completeFlag == Taken;
        var isReady = !isPaid && rows.Count > 0 && TakenCount == rows.Count;
        bar_All.Value = rows.Count > 0 ? (float)TakenCount / rows.Count : 0;
        bar_All.Object.Find("Fill")!.Get<SpriteView>()!.SpriteName = isPaid ? "img_gauge_fg_03" : "img_gauge_fg_01";
        txt_Ruby.Object.Active = !isPaid;
        txt_Progress.Object.Active = !isPaid && !isReady;
        txt_Progress.SetLiteral($"{TakenCount} / {rows.Count}");
        txt_Tap.Object.Active = isPaid || isReady;
        txt_Tap.SetKey(isPaid ? "QUEST_EP_DONE" : "QUEST_EP_BTN_TAP");
        img_Ruby.SpriteName = isPaid ? "icon_global_ruby_BW" : "icon_global_ruby";
        btn_AllClear.IsEnabled = obj_AllGlow.Active = isReady;
    }

    /// <summary>The lobby's button shows whether a reward still waits.</summary>
    void ShowBadge() => EpisodeManager.Find<PanelUILeft>()?
        .Set_Badge(waitsElsewhere || btn_AllClear.IsEnabled || rows.Exists(static row => row.Data.completeFlag == 1) ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);

    void ShowArrows()
    {
        btn_Left.Object.Active = currentEpisodeIdx > 1;
        btn_Right.Object.Active = currentEpisodeIdx < LastEpisode;
        img_LeftDisable.Active = !btn_Left.Object.Active;
        img_RightDisable.Active = !btn_Right.Object.Active;
    }

    void Turn(int by)
    {
        var episode = currentEpisodeIdx + by;
        if (episode >= 1 && episode <= LastEpisode)
            sendEpisodeQuest(episode, closeCallBack);
    }
}
