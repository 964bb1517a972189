using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The start popup of a season stage, with the season's badge and what the first clear brings.</summary>
public sealed class PopupSeasonEventStart : PopupGameStart
{
    public SpriteView img_SeasonBg, img_SeasonIcon;
    public ZNLabel txt_Season, txt_RewardCount;
    public SceneObject obj_ClearReward;
    public SpriteView img_RewardChar, img_RewardItem, img_RewardShadow;

    int seasonStage;

    /// <param name="stageNum">Its index on the season's map.</param>
    /// <param name="closed">Runs when it has closed without a start.</param>
    public static void Open(int stageNum, Action? opened = null, Action? closed = null)
    {
        PopupManager.instance.Open<PopupSeasonEventStart>().Init(stageNum, closed);
        opened?.Invoke();
    }

    public void Init(int stageNum, Action? closeCallBack)
    {
        seasonStage = stageNum;
        var season = SeasonState.Now;
        var stage = season.stages.ElementAtOrDefault(stageNum);
        InitEvent(INGAME_EVENT_TYPE.SEASON, stage?.items, new("SE_EVENT_NUM", stageNum + 1), closeCallBack);
        GlobalDataManager.UserData.userCurStage = stageNum;
        PlayState.Now.stageType = Enum.TryParse<STAGETYPE>(stage?.stageType, ignoreCase: true, out var type) ? type : STAGETYPE.NORMAL;
        if (season.Text("SE_MAP") is { } map)
            SetUIMapData(map, stageNum + 1);
        var skin = season.Skin("popup");
        skin.Dress(img_SeasonBg, "badge_bg", makePixelPerfect: true);
        skin.Dress(img_SeasonIcon, "badge_object", makePixelPerfect: true);
        if (season.Text("SE_TEXTCOLOR") is { } color)
            txt_Season.Outline = GOHelper.ConverterStrintToColor(color);
        ShowFirstClear(stage is { star: 0 });
    }

    public void Clicked_SeasonEventStart()
    {
        GlobalDataManager.UserData.userCurStage = seasonStage;
        Clicked_Start();
    }

    void ShowFirstClear(bool isNew)
    {
        var reward = isNew ? SeasonState.Now.FirstClear(seasonStage) : null;
        obj_ClearReward.Active = reward != null;
        if (reward == null)
            return;
        RewardPicture.Show(reward, img_RewardItem, img_RewardChar, img_RewardShadow);
        txt_RewardCount.SetLiteral(img_RewardChar.Object.Active ? "" : GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
    }
}
