using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A character that cheers, and what its cheer power is made of.</summary>
public sealed class CheerPowerView : Component
{
    const int FigureOrder = 10;

    /// <summary>The figure has its size from here.</summary>
    public SceneObject m_charPos;
    public ZNLabel m_charTypeLabel, m_charPercentLabel, m_costumePercentLabel, m_episodePercentLabel, m_totalPercentLabel;
    public SceneObject m_leaderBadge;
    public ZNLabel m_leaderBadgeLabel;

    /// <summary>What the captain adds, and by how much it is stronger than another; not everywhere.</summary>
    public ZNLabel? m_leaderBonusLabel, m_gainLabel;

    FigureView? figure;

    public void Show(CheerUpRoundChar friend)
    {
        figure?.Object.Destroy();
        figure = GOHelper.InstantiateCharacter(friend.charCode, m_charPos, Vector2.Zero, Vector2.One, Object.GetAbove<Panel>()!.SortingOrder + FigureOrder);
        figure.Play("JOY", loop: true);

        m_charTypeLabel.SetKey("CU_POP_CHEERING_SCORE_CHAR", FamilyName(friend.charCode));
        m_charPercentLabel.SetLiteral(Percent(friend.charPercent));
        m_costumePercentLabel.SetLiteral(Percent(friend.costumPercent));
        m_episodePercentLabel.SetLiteral(Percent(friend.episodePercent));
        m_totalPercentLabel.SetLiteral(Percent(friend.totalPercent));

        m_leaderBadge.Active = CheerTeam.IsOfCaptain(friend.charCode);
        m_leaderBadgeLabel.SetLiteral($"x{CheerTeam.CaptainMultiple}");
        m_leaderBonusLabel?.Object.Parent!.Active = m_leaderBadge.Active;
        m_leaderBonusLabel?.SetLiteral("+" + Percent(friend.charPercent - friend.charPercent / CheerTeam.CaptainMultiple));
    }

    /// <summary>Shows by how much it is ahead, if it is.</summary>
    public void ShowGain(float percent)
    {
        m_gainLabel!.Object.Parent!.Active = percent > 0;
        m_gainLabel.SetLiteral("+" + Percent(percent));
    }

    /// <summary>"C_QX01_001" belongs to PUMO's family.</summary>
    public static string FamilyName(string charCode) => MasterData.instance.getString("COM_" + GOHelper.ParseCharacterType(charCode)[^2..]) ?? "";

    public static string Percent(float percent) => StringHelper.Format("{0:F1}%", percent);
}
