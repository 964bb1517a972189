using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What floats above a stage on a map and waits for whoever clears it: a thing, a box, or a character who talks when it is tapped.</summary>
public sealed class StageReward : Component
{
    const int FigureOrder = 105;
    const float FigureScale = 0.24f;
    const float LateSeconds = 0.4f;

    public SceneObject obj_ClearRewardBoxBtn, img_ClearRewardChar, obj_Count, obj_CharSpeechBubble;
    public SpriteView img_ClearRewardItem;
    public ZNLabel txt_ClearRewardCnt, txt_CharSpeechBubble;

    List<EventReward> m_episodeRewardList = [];
    string m_episodeRewardCharStringKey = "";
    bool isClearReward;

    StageIcon Icon => Object.GetAbove<StageIcon>()!;

    /// <param name="repreIndex">The one to show, from 1; 0 for none.</param>
    /// <param name="boxImg">The sprite of a box that hides them; may be empty.</param>
    /// <param name="stringkey">What is said when it is tapped.</param>
    public void Set_ClearReward(List<EventReward> rewardList, int repreIndex, string boxImg, string stringkey)
    {
        m_episodeRewardList = rewardList;
        m_episodeRewardCharStringKey = stringkey;
        Set_ClearReward(repreIndex == 0 ? null : rewardList[repreIndex - 1], boxImg);
    }

    public void Set_ClearReward(EventReward? data, string boxImg)
    {
        GOHelper.destroyChildren(img_ClearRewardChar);
        isClearReward = data != null || boxImg != "";
        // Above the stage to play next nothing floats.
        Object.Active = isClearReward && Icon.index != GlobalDataManager.UserData.userMaxStage;
        if (!isClearReward)
            return;
        // Neighbours float in turn.
        var floating = this.Get<PositionTween>()!;
        floating.Delay = Icon.index % 2 == 0 ? LateSeconds : 0;
        floating.Restart();
        obj_CharSpeechBubble.Active = false;
        var isCharacter = boxImg == "" && data!.rewardType == "CHAR";
        img_ClearRewardChar.Active = isCharacter;
        img_ClearRewardItem.Object.Active = !isCharacter;
        obj_Count.Active = boxImg == "" && !isCharacter;
        obj_ClearRewardBoxBtn.Active = boxImg != "" || isCharacter;
        if (boxImg != "")
        {
            GOHelper.SetIcon(img_ClearRewardItem, boxImg);
        }
        else if (isCharacter)
        {
            ShowCharacter(data!.rewardCode);
        }
        else
        {
            GOHelper.SetRewardIcon(img_ClearRewardItem, data!.rewardType, data.rewardCode);
            txt_ClearRewardCnt.SetLiteral(GOHelper.GetRewardCnt(data.rewardType, data.rewardCode, data.rewardCount));
        }
    }

    public void ShowClearRewardIcon()
    {
        if (isClearReward)
            Object.Active = true;
    }

    public void Clicked_RewardBox()
    {
        if (m_episodeRewardList.Count == 0 || m_episodeRewardCharStringKey == "" || IsInvoking(nameof(InvokeSpeechDisable)))
            return;
        obj_CharSpeechBubble.Active = true;
        txt_CharSpeechBubble.SetKey(m_episodeRewardCharStringKey, Icon.index + 1);
        Invoke(nameof(InvokeSpeechDisable), 1 + World.LooksRandom.NextSingle());
    }

    void InvokeSpeechDisable() => obj_CharSpeechBubble.Active = false;

    void ShowCharacter(string code)
    {
        // NIBBET's ears need room.
        obj_CharSpeechBubble.Position = new(0, code.Contains("QF") ? -30 : 0);
        _ = new IdlingFigure(code, img_ClearRewardChar, new Vector2(0, -40), FigureScale, FigureOrder);
    }
}
