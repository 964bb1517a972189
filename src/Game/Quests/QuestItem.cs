using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A quest of an episode. Its button shows the reward and takes it.</summary>
public sealed class QuestItem : Component
{
    const string StageQuest = "CLEARSTAGE_NUM";
    const int Taken = 3;

    /// <summary>The icons of the rewards; rubies stand for everything else.</summary>
    static readonly Dictionary<string, string> icons = new() { ["COIN"] = "IMG_RewardCoin", ["HEART_FREE"] = "IMG_RewardHeartfree", ["TICKET_CG"] = "IMG_RewardTicket" };

    public SpriteView img_Bg, img_Icon, img_ReceiveBg;
    public ZNLabel txt_Desc;
    public List<ZNLabel> txt_Stage;
    public SceneObject obj_Stage, obj_ProgressOpen, obj_ProgressDone, obj_Open, obj_Done, img_Done, obj_RewardOn, obj_RewardOff, img_RewardIcon;
    public ZNButton btn_Receive;

    public QuestData Data { get; private set; } = new();

    public void Set_Quest(QuestData data)
    {
        Data = data;
        var row = MasterData.instance.dic_EpQuestData.GetValueOrDefault(data.questId);
        var isTaken = data.completeFlag == Taken;
        obj_Open.Active = !isTaken;
        obj_Done.Active = img_Done.Active = isTaken;
        ShowIcon(data.questType == StageQuest, row?.value2 ?? 0, row?.icon ?? "");
        txt_Desc.SetKey(data.questType, data.questType == StageQuest ? row?.value2 : data.maxValue);
        ShowProgress(isTaken);
        if (!isTaken)
            ShowReward(isReady: data.completeFlag != 0);
    }

    void ShowIcon(bool isStage, int stage, string icon)
    {
        obj_Stage.Active = isStage;
        img_Icon.Object.Active = !isStage;
        foreach (var number in txt_Stage)
            number.SetLiteral($"{stage}");
        if (isStage)
            return;
        if (img_Icon.Atlas?.Find(icon) == null)
            GOHelper.changeAtlas(img_Icon, "uicommon");
        img_Icon.SpriteName = icon;
    }

    void ShowProgress(bool isTaken)
    {
        obj_ProgressDone.Active = isTaken;
        obj_ProgressOpen.Active = !isTaken;
        var group = isTaken ? obj_ProgressDone : obj_ProgressOpen;
        group.GetBelow<ProgressBar>()!.Value = Data.maxValue > 0 ? (float)Data.curValue / Data.maxValue : 1;
        group.Find("TXT_count")!.Get<ZNLabel>()!.SetLiteral($"{Data.curValue}/{Data.maxValue}");
    }

    void ShowReward(bool isReady)
    {
        obj_RewardOn.Active = isReady;
        obj_RewardOff.Active = !isReady;
        btn_Receive.IsEnabled = isReady;
        btn_Receive.Get<ScaleTween>()!.Enabled = isReady;
        img_ReceiveBg.SpriteName = isReady ? "btn_global_01" : "btn_global_06";
        var group = isReady ? obj_RewardOn : obj_RewardOff;
        var shown = icons.GetValueOrDefault(Data.rewardType, "IMG_RewardRuby");
        foreach (var child in group.Children)
            child.Active = child.Name == shown || child.Name == "TXT_RewardAmount";
        group.Find("TXT_RewardAmount")!.Get<ZNLabel>()!.SetLiteral(GOHelper.GetRewardCnt(Data.rewardType, Data.rewardCode, Data.rewardCount, monetary: true));
    }
}
