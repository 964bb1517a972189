using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the mask box of a league may hold.</summary>
public sealed class CheerUpMaskRewardItem : Component
{
    public SpriteView m_gradeSprite, m_gradeShadow;
    public ZNLabel m_gradeLabel;
    public GridLayout m_rewardTable;

    /// <param name="gradeGroup">The league, from 1 for the masters.</param>
    public void Init(int gradeGroup)
    {
        if (m_rewardTable.Object.Children.Count > 0)
            return;
        m_gradeLabel.SetKey($"CU_LEAGUE_GRADE_{gradeGroup:D2}");
        GOHelper.ShowGrade(m_gradeSprite, m_gradeShadow, gradeGroup, order: 1);
        foreach (var row in MasterData.instance.GetCheerUpKavuMaskData(gradeGroup).Where(static row => row.constant != 0))
            World.Layouts.Load("item/CheerUpMaskRewardItemItem")!.Instantiate(m_rewardTable.Object).Get<CheerUpMaskRewardItemItem>()!.Init(row);
        m_rewardTable.Reposition();
    }
}
