using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells before a prize stage what its first clear brings.</summary>
public sealed class StagePrize : Component
{
    const float Height = 40, ShadowHeight = 42, Border = 1;
    const float Margin = 10, PictureWidth = 46;
    /// <summary>The letters are drawn at twice their size.</summary>
    const float TextScale = 0.5f;

    public ZNLabel txt_EventStageClearTitle, txt_EventStageClearRewardCnt;
    public SpriteView img_EventStageClearRewardIcon, img_EventStageClearRewardChar;
    public SpriteView img_EventStageClearBg, img_EventStageClearOutline, img_EventStageClearShadow;

    /// <param name="stageNum">From 1. Hides it when there is no prize, or the player has it.</param>
    public void SetEventStageClearInfo(int stageNum)
    {
        var prize = UIManager.instance.list_EventStageClearData.Find(data => data.stage == stageNum);
        Object.Active = prize is { clearFlag: 0, noteFlag: 1 };
        if (!Object.Active)
            return;
        txt_EventStageClearRewardCnt.SetLiteral(GOHelper.GetRewardCnt(prize!.rewardType, prize.rewardCode, prize.rewardCount));
        RewardPicture.Show(new() { rewardType = prize.rewardType, rewardCode = prize.rewardCode, rewardCount = prize.rewardCount },
            img_EventStageClearRewardIcon, img_EventStageClearRewardChar);
        LayOut();
    }

    void LayOut()
    {
        var title = txt_EventStageClearTitle.PrintedArea.Width * TextScale;
        var width = title + txt_EventStageClearRewardCnt.PrintedArea.Width * TextScale + PictureWidth + 3 * Margin;
        img_EventStageClearBg.Size = new(width, Height);
        img_EventStageClearOutline.Size = new(width + 2 * Border, Height + 2 * Border);
        img_EventStageClearShadow.Size = new(width, ShadowHeight);
        var left = Margin - width / 2;
        Put(txt_EventStageClearTitle, left);
        left += title + Margin;
        Put(img_EventStageClearRewardIcon, left);
        Put(img_EventStageClearRewardChar, left);
        Put(txt_EventStageClearRewardCnt, left + PictureWidth);
    }

    static void Put(Component part, float x) => part.Object.Position = new Vector2(x, 0);
}
