using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A line of the road with up to three stages.</summary>
public sealed class StageSelectLineItem : Component
{
    public const int Places = 3;

    const float StageDistance = 110, CurveReach = 36, ShiftOfPair = 15;

    public List<StageSelectItem> m_stageItemList;
    public SceneObject m_lineSprite, m_leftCurveLineObj, m_rightCurveLineObj, m_leftLineObj, m_rightLineObj;

    /// <param name="index">From the top.</param>
    /// <param name="stageList">As the road passes them.</param>
    /// <param name="isDirLeft">The road runs to the left, and begins at the right end.</param>
    public void Init(int index, List<StageListData> stageList, bool isDirLeft, int curStage)
    {
        var shift = index / 2 % 2 == 0 ? -ShiftOfPair : 0;
        var step = isDirLeft ? -StageDistance : StageDistance;
        for (var i = 0; i < Places; i++)
        {
            var item = m_stageItemList[i];
            item.Object.Active = i < stageList.Count;
            item.Object.Position = new(shift + (i - 1) * step, 0);
            if (i < stageList.Count)
                item.Init(stageList[i], curStage);
        }
        m_lineSprite.Position = new(shift, m_lineSprite.Position.Y);
        var isFull = stageList.Count == Places;
        m_leftLineObj.Active = index == 0 && isDirLeft;
        m_rightLineObj.Active = index == 0 && !isDirLeft;
        m_leftCurveLineObj.Active = index > 0 && isFull && isDirLeft;
        m_rightCurveLineObj.Active = index > 0 && isFull && !isDirLeft;
        m_leftCurveLineObj.Position = new(shift - StageDistance - CurveReach, m_leftCurveLineObj.Position.Y);
        m_rightCurveLineObj.Position = new(shift + StageDistance + CurveReach, m_rightCurveLineObj.Position.Y);
    }
}
