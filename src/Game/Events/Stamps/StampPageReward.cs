using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The gift for a full page, and how many stamps it has.</summary>
public sealed class StampPageReward : Component
{
    const float FillSeconds = 0.4f;

    static readonly Color edge = Color.Parse("#143050");

    public SceneObject obj_PageRewardItem, obj_PageDone;
    public SpriteView img_PageRewardChar, img_PageRewardLine, img_PageRewardItem;
    public ZNLabel txt_PageReward, txt_PageRewardCount, txt_PageCount;
    public ProgressBar prg_Page;

    int most = 1;

    /// <param name="missing">Stamps that will be printed in a moment.</param>
    public void Show(EventPageData? page, StampQuestData? quest, int missing = 0)
    {
        Object.Active = page != null && quest != null;
        if (page == null || quest == null)
            return;
        most = Math.Max(1, quest.targetvalue);
        txt_PageReward.SetKey("EVENT_ST_SPECIALRWD_DESC", page.csPage, GOHelper.GetRewardText(quest.rewardtype, quest.rewardcode));
        var isCharacter = quest.rewardtype == "CHAR";
        obj_PageRewardItem.Active = !isCharacter;
        img_PageRewardLine.Color = edge;
        RewardPicture.Show(new() { rewardType = quest.rewardtype, rewardCode = quest.rewardcode }, img_PageRewardItem, img_PageRewardChar, img_PageRewardLine);
        txt_PageRewardCount.SetLiteral(GOHelper.GetRewardCnt(quest.rewardtype, quest.rewardcode, quest.rewardcount));
        var isFull = page.oldCompFlag == StampMark.Seen && missing == 0;
        obj_PageDone.Active = isFull;
        prg_Page.Object.Active = txt_PageCount.Object.Active = !isFull;
        SetCount(page.curValue - missing);
    }

    public IEnumerator<Wait> Fill(int from, int to)
    {
        yield return Object.Count(from, to, FillSeconds, SetCount).With(Ease.Linear);
    }

    void SetCount(float count)
    {
        txt_PageCount.SetLiteral($"{(int)count}/{most}");
        prg_Page.Value = Math.Clamp(count / most, 0, 1);
    }
}
