using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The medals of a run, and how far the next fever time is.</summary>
public sealed class SnakeTopUI : Component
{
    public ZNLabel m_coinLabel;
    public ProgressBar m_gaugeProgress;
    public SceneObject m_buffObj;
    /// <summary>One for each friend.</summary>
    public List<SceneObject> m_gaugeAniObjArr;

    public void SetCoin(int coinCount) => m_coinLabel.SetLiteral($"{coinCount}");

    /// <param name="isFever">The fever time runs out, and its stars go out one by one; otherwise friends are counted.</param>
    public void SetGauge(float count, float maxCount, bool isFever)
    {
        m_gaugeProgress.Value = Math.Max(0, count / maxCount);
        if (count > 0 && !isFever)
            m_gaugeAniObjArr[(int)count - 1].Active = true;
        for (var i = 0; isFever && i < m_gaugeAniObjArr.Count; i++)
            m_gaugeAniObjArr[i].Active &= i < m_gaugeProgress.Value * m_gaugeAniObjArr.Count;
    }

    public void InitGauge()
    {
        foreach (var step in m_gaugeAniObjArr)
            step.Active = false;
        SetGauge(0, SnakeFever.FEVER_COUNT, isFever: false);
    }

    public void ShowBuff(bool isDouble) => m_buffObj.Active = isDouble;
}
