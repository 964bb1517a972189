using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The first three places have medals of their own; the number stands on all of them.</summary>
static class TeamBattleMedal
{
    static readonly Color[] outlines = [Color.Parse("#A03100"), Color.Parse("#565656"), Color.Parse("#85330D")];

    static readonly Color plain = Color.Parse("#005591");

    public static string GetRankBgName(int rank) => $"icon_teambattle_medal_{(HasOwn(rank) ? rank : outlines.Length + 1):D2}";

    public static Color GetRankFontOutlineColor(int rank) => HasOwn(rank) ? outlines[rank - 1] : plain;

    /// <summary>Draws the medal of a place, with its number or the share of players.</summary>
    public static void Show(SpriteView medal, ZNLabel number, int rank, int count)
    {
        medal.SpriteName = GetRankBgName(rank);
        number.Outline = GetRankFontOutlineColor(rank);
        GOHelper.SetTeamBattleRank(number, rank, count, topUsingStringKey: false, rateUsingStringKey: false);
    }

    static bool HasOwn(int rank) => rank >= 1 && rank <= outlines.Length;
}
