using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>League grades of the cheer-up event and places in a team battle.</summary>
public static partial class GOHelper
{
    const int LastShownRank = 100;

    /// <summary>By grade group, beginning with 1.</summary>
    static readonly string[] m_cheerUpGradeNameArr = ["Master", "Diamond", "Ruby", "Emerald", "Gold", "Silver", "Bronze", "none"];

    /// <summary>The grade that a score reaches.</summary>
    /// <param name="isNextGrade">Gives the one above it instead, if a score leads there.</param>
    public static DBCheerUpLeagueGradeData? GetCheerUpGradeDataFromScore(string leagueGradeCode, int score, bool isNextGrade = false)
    {
        var grades = MasterData.instance.GetCheerUpLeagueGradeData(leagueGradeCode);
        var reached = grades.FindIndex(grade => grade.score <= score && (grade.rate <= 0 || grade.score != 0));
        if (reached < 0)
            return null;
        if (!isNextGrade || reached == 0)
            return grades[reached];
        return grades[reached - 1].score >= 1 ? grades[reached - 1] : null;
    }

    /// <summary>The grade of a player by rank, by place among the masters, or by score. The highest one that fits counts.</summary>
    /// <param name="masterRank">Less than 0 for a player who isn't among the masters.</param>
    public static void GetCheerUpGrade(string leagueGradeCode, int rank, int masterRank, int score, int masterUserCnt, out int group, out int order)
    {
        var grade = MasterData.instance.GetCheerUpLeagueGradeData(leagueGradeCode).Of(rank, masterRank, score, masterUserCnt);
        (group, order) = (grade.group, grade.cu_order);
    }

    /// <summary>Draws the emblem of a grade, and the coloured outline behind it if there is one.</summary>
    public static void SetCheerUpGradeIcon(string leagueGradeCode, SpriteView _sprite, SpriteView? _outline, Color _outlineColor,
        int rank, int masterRank, int score, int masterUserCnt, bool enable)
    {
        GetCheerUpGrade(leagueGradeCode, rank, masterRank, score, masterUserCnt, out var group, out var order);
        ShowGrade(_sprite, _outline, group, order, enable);
        _outline?.Color = _outlineColor;
    }

    /// <summary>Draws the emblem of a known grade.</summary>
    /// <param name="group">Beginning with 1 for the masters.</param>
    public static void ShowGrade(SpriteView emblem, SpriteView? outline, int group, int order, bool enable = true)
    {
        var name = m_cheerUpGradeNameArr[group - 1];
        var isNone = name == "none";
        TakeCommonAtlas(emblem);
        emblem.SpriteName = isNone ? "icon_Tier_none_01" : $"icon_Tier_{name}_{order:D2}{(enable ? "" : "_BW")}";
        if (outline == null)
            return;
        TakeCommonAtlas(outline);
        outline.SpriteName = isNone ? "icon_Tier_none_01" : $"icon_Tier_{name}_01_bg";
    }

    /// <summary>Writes a place in a team battle: the first hundred as a rank, the others as a share of all.</summary>
    public static void SetTeamBattleRank(ZNLabel label, int rank, int invCnt, bool topUsingStringKey = true, bool rateUsingStringKey = true)
    {
        if (rank <= 0)
            label.SetLiteral("-");
        else if (rank <= LastShownRank)
            Show("TB_ICN_FLOATING_RANK", topUsingStringKey, rank, "{0}");
        else
            Show("TB_ICN_FLOATING_RATE", rateUsingStringKey, invCnt == 0 ? 99 : (int)MathF.Min(99, MathF.Ceiling(rank * 100f / invCnt)), "{0:N0}%");

        void Show(string key, bool usesKey, int number, string plain)
        {
            label.usingStrTable = usesKey;
            if (usesKey)
                label.Format(key, number);
            else
                label.text = StringHelper.Format(plain, number);
        }
    }
}
